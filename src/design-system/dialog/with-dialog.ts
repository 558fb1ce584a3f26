import {
  Directive,
  model,
  output,
  type OutputRef,
  type Signal,
  type ViewContainerRef,
  type WritableSignal,
} from '@angular/core';
import type { Constructor, MixinBase } from '#base/mixin-base';

/** The injection token under which the dialog frames provide themselves, for a dialog host to open. */
export abstract class DialogElement {
  declare readonly hideBackdrop?: WritableSignal<boolean>;
  declare readonly navigationButtonPressed?: OutputRef<void>;
  /** A place between title and content, which stays in view. */
  declare readonly notices?: Signal<ViewContainerRef>;
  abstract open(): void;
  abstract close(): void;
}

/**
 * Makes a component a dialog: it shows the dialog element of its own template, which it names
 * `dialog`. Results are emitted before `close`, since closing can destroy the component at once.
 */
export function withDialog<T extends Constructor<MixinBase>>(Base: T) {
  @Directive()
  abstract class DialogHost extends Base {
    /** Set when another backdrop already darkens the page. */
    readonly hideBackdrop = model(false);

    readonly onClose = output();

    abstract readonly dialog: Signal<DialogElement | undefined>;

    override ngAfterViewInit(): void {
      super.ngAfterViewInit();
      this.dialog()?.navigationButtonPressed?.subscribe(() => this.navigate());
    }

    open(): void {
      const dialog = this.dialog();
      dialog?.hideBackdrop?.set(this.hideBackdrop());
      dialog?.open();
    }

    /** Follows the navigation button and the Escape key. */
    navigate(): void {
      this.close();
    }

    close(): void {
      if (this.destroyRef.destroyed) return;
      this.dialog()?.close();
      // The dialog element may have reported its end already, which destroys the host.
      if (!this.destroyRef.destroyed) this.onClose.emit();
    }
  }
  return DialogHost;
}
