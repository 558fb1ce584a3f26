import { Service } from '@angular/core';

/** A layer over the page. */
export interface OpenModal {
  readonly element: HTMLElement;
  /** The element that had the focus before the layer opened and gets it back, then its ancestors. */
  openerPath: readonly HTMLElement[];
  takeFocus(): void;
}

/** The layers that are open over the page, the topmost last. */
@Service()
export class OpenModals {
  private readonly modals: OpenModal[] = [];

  isAnyOpen(): boolean {
    return this.modals.length > 0;
  }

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
      if (other.openerPath.includes(modal.element)) other.openerPath = modal.openerPath;
    }
  }

  /**
   * Returns the focus to the topmost layer. A press outside it, or the removal of a focused button, leaves
   * the focus on an ancestor, from where Tab would reach the page or dialog below.
   */
  keepFocus(): void {
    setTimeout(() => {
      const topmost = this.modals.at(-1);
      if (topmost && document.activeElement?.contains(topmost.element)) topmost.takeFocus();
    });
  }
}
