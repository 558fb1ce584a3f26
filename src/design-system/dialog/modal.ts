import { FocusTrapFactory } from '@angular/cdk/a11y';
import {
  afterNextRender,
  afterRenderEffect,
  Directive,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  output,
} from '@angular/core';
import { DialogWork } from '#core/models/dialog-work';
import { BackButton } from './back-button';
import { focusNearest, pathToBody } from './focus-nearest';
import { type OpenModal, OpenModals } from './open-modals';

/**
 * A layer over the page. While it is open it traps the focus; when it closes, the focus returns to where it
 * came from and nothing inside can be reached.
 */
@Directive({
  selector: '[kuiModal]',
  host: {
    role: 'dialog',
    'aria-modal': 'true',
    tabindex: '-1',
    '[attr.inert]': "kuiModal() ? null : ''",
  },
})
export class ModalDirective implements OpenModal {
  readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly focusTraps = inject(FocusTrapFactory);
  private readonly openModals = inject(OpenModals);
  private readonly backButton = inject(BackButton);
  private readonly work = inject(DialogWork, { optional: true });

  openerPath: readonly HTMLElement[] = [];

  /** Whether the layer is open. */
  readonly kuiModal = input.required<boolean>();

  /** Emits on Escape while this is the topmost layer. */
  readonly escaped = output();

  constructor() {
    effect((onCleanup) => {
      if (this.kuiModal()) onCleanup(this.trapFocus());
    });
    afterRenderEffect({
      write: (onCleanup) => {
        if (this.work?.isRunning()) onCleanup(this.block());
      },
    });
  }

  /** The layer itself stays within reach, or a press would go through to what is below it. */
  private block(): () => void {
    const parts = [...this.element.children];
    const focused = this.document.activeElement;
    const hasFocus = focused !== this.element && this.element.contains(focused);
    for (const part of parts) part.toggleAttribute('inert', true);
    if (hasFocus) this.takeFocus();
    return () => {
      for (const part of parts) part.toggleAttribute('inert', false);
      const isUnused = this.document.activeElement === this.element;
      if (hasFocus && isUnused) (focused as HTMLElement).focus({ preventScroll: true });
    };
  }

  private trapFocus(): () => void {
    const trap = this.focusTraps.create(this.element);
    const listening = new AbortController();
    this.openModals.add(this);
    const ignoreBack = this.backButton.follow(() => this.goBack());
    this.document.addEventListener('keydown', (event) => this.keyPressed(event), listening);
    this.element.addEventListener('focusout', () => this.openModals.keepFocus(), listening);
    afterNextRender(() => this.opened(), { injector: this.injector });
    return () => {
      listening.abort();
      ignoreBack();
      this.openModals.remove(this);
      trap.destroy();
      this.returnFocus();
      this.openModals.keepFocus();
    };
  }

  /** Runs after rendering, when a closed layer or a re-enabled button has already restored the focus. */
  private opened(): void {
    this.openerPath = pathToBody(this.document.activeElement);
    const subject = subjectOf(this.document.activeElement);
    // Older phones lack the property `ariaDescription`, and the attribute does the same.
    if (subject) this.element.setAttribute('aria-description', subject);
    else this.element.removeAttribute('aria-description');
    this.takeFocus();
  }

  private keyPressed(event: KeyboardEvent): void {
    // Menus and calendars inside the layer handle Escape themselves and prevent its default.
    if (event.key !== 'Escape' || event.defaultPrevented || !this.openModals.isTopmost(this))
      return;
    // A payment provider's own question closes by itself.
    if (this.document.querySelector('dialog:modal')) return;
    // Browsers that report Back to the application report Escape likewise, which would close a second layer.
    event.preventDefault();
    if (!this.work?.isRunning()) this.escaped.emit();
  }

  /** Does what the layer's own Back or No button does, if it has one, or else what Escape does. */
  private goBack(): void {
    if (this.work?.isRunning()) return;
    const button = this.element.querySelector<HTMLElement>('[data-goes-back] button');
    if (button) button.click();
    else this.escaped.emit();
  }

  /** The layer itself takes the focus: on a phone a focused field would open the keyboard. */
  takeFocus(): void {
    this.element.focus({ preventScroll: true });
  }

  private returnFocus(): void {
    const focused = this.document.activeElement;
    const isElsewhere = focused !== this.document.body && !this.element.contains(focused);
    if (isElsewhere) return;
    // The opener can be gone, as "Pay now" is after a payment. A layer below then takes the focus itself;
    // on the page the nearest ancestor does.
    if (this.openModals.isAnyOpen()) this.openerPath.at(0)?.focus({ preventScroll: true });
    else focusNearest(this.openerPath);
  }
}

/** What a dialog is about: the card or other group that it was opened from, or the subject of the dialog below. */
function subjectOf(opener: Element | null): string | null {
  const subject = opener?.closest('[role=group][aria-label], [aria-description]');
  return subject?.getAttribute('aria-description') || subject?.ariaLabel || null;
}
