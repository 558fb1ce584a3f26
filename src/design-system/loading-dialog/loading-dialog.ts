/*
 * Lays a dimmed backdrop over the page with a spinner and text, or a custom template, in the
 * middle. The two inner layers let pointer events through, so the host, which fills the window, is
 * what catches them. It also cancels Tab, so that the key cannot move the focus, while
 * `ModalDirective` is bound to the inner layer and reports Escape.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output, type TemplateRef } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ModalDirective } from '../dialog/modal';
import { KuiSpinnerComponent } from '../spinner/spinner';
import { KuiTextComponent } from '../text/text';

/** Covers the page while something runs that must not be disturbed; it shows as long as it exists. */
@Component({
  selector: 'kui-loading-dialog',
  imports: [KuiSpinnerComponent, KuiTextComponent, ModalDirective, NgTemplateOutlet, TranslatePipe],
  template: `
    <div
      class="pointer-events-none fixed top-0 left-0 z-[1000] h-full w-full bg-backdrop/50 opacity-30 dark:bg-backdrop-dark/80"
    ></div>
    <div
      class="pointer-events-none fixed top-0 left-0 z-[1000] flex h-full w-full items-center justify-center focus-visible:outline-0"
      [kuiModal]="true"
      [attr.aria-label]="text() | translate"
      (escaped)="escaped.emit()"
    >
      @if (template(); as custom) {
        <ng-container [ngTemplateOutlet]="custom" />
      } @else {
        <div
          class="flex min-h-12 min-w-40 items-center justify-center gap-2 rounded-md bg-elevated px-4 text-primary shadow-md dark:bg-elevated-dark dark:text-primary-dark"
        >
          <kui-spinner class="w-6 shrink-0" />
          <kui-text>{{ text() | translate }}</kui-text>
        </div>
      }
    </div>
  `,
  host: {
    class: 'fixed top-0 left-0 z-[1000] h-full w-full',
    '(keydown.tab)': '$event.preventDefault()',
  },
})
export class KuiLoadingDialogComponent {
  /**
   * Replaces the spinner and the visible text, but the dialog is still named by `label`, so a
   * custom template needs a fitting label too.
   */
  readonly template = input<TemplateRef<unknown> | null>();
  readonly label = input<string | null>();

  /**
   * Escape is merely passed on; the layer stays until its owner removes it.
   */
  readonly escaped = output();
  readonly onClose = output();

  /**
   * `||` makes an empty label fall back to the default as well, so the dialog is not left without
   * a name.
   */
  protected readonly text = computed(() => this.label() || 'kalmio.ui.loading');

  /** `DialogService` calls this on every dialog; this one is already showing. */
  open(): void {
    return;
  }

  /**
   * Hides nothing by itself: the owner has to listen and remove the component.
   */
  close(): void {
    this.onClose.emit();
  }
}
