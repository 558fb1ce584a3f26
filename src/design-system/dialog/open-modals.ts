import { Service } from '@angular/core';

/** The layers that are open over the page, the topmost last. */
@Service()
export class OpenModals {
  private readonly modals: object[] = [];

  isTopmost(modal: object): boolean {
    return this.modals.at(-1) === modal;
  }

  add(modal: object): void {
    this.modals.push(modal);
  }

  remove(modal: object): void {
    this.modals.splice(this.modals.indexOf(modal), 1);
  }
}
