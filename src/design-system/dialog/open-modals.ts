import { Service } from '@angular/core';

/** A layer over the page. */
export interface OpenModal {
  readonly element: HTMLElement;
  /** What had the focus before the layer opened, and gets it back. */
  opener: Element | null;
  takeFocus(): void;
}

/** The layers that are open over the page, the topmost last. */
@Service()
export class OpenModals {
  private readonly modals: OpenModal[] = [];

  isTopmost(modal: OpenModal): boolean {
    return this.modals.at(-1) === modal;
  }

  add(modal: OpenModal): void {
    this.modals.push(modal);
  }

  remove(modal: OpenModal): void {
    this.modals.splice(this.modals.indexOf(modal), 1);
    // Layers that were opened from this one now give the focus back to where this one came from.
    for (const other of this.modals) {
      if (modal.element.contains(other.opener)) other.opener = modal.opener;
    }
  }

  /**
   * A press beside the topmost layer, or a focused button that vanishes, leaves the focus on what lies
   * around that layer, and Tab would lead into the page or dialog below.
   */
  keepFocus(): void {
    setTimeout(() => {
      const topmost = this.modals.at(-1);
      if (topmost && document.activeElement?.contains(topmost.element)) topmost.takeFocus();
    });
  }
}
