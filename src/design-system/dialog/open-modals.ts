import { Service } from '@angular/core';

/** A layer over the page. */
export interface OpenModal {
  readonly element: HTMLElement;
  /** What had the focus before the layer opened, and gets it back. */
  opener: Element | null;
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
}
