import {
  Component,
  contentChildren,
  effect,
  forwardRef,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { KuiTabButtonComponent, TabSelection } from './tab-button';

/** Means that no tab is selected. Undefined cannot mean that, since a tab's index may be undefined. */
const NO_TAB = Symbol('no tab');

/** A row of tabs of which one is selected. */
@Component({
  selector: 'kui-tab-button-group',
  template: '<ng-content select="kui-tab-button" />',
  providers: [{ provide: TabSelection, useExisting: forwardRef(() => KuiTabButtonGroupComponent) }],
  host: {
    // The tabs are equally wide, unless that would cut a word.
    class: 'flex flex-wrap gap-1',
    role: 'group',
  },
})
export class KuiTabButtonGroupComponent extends TabSelection {
  readonly selectedButtonIndex = input<unknown>();

  /** Also emits for the tab that is selected at the start. */
  readonly selectedButtonIndexChange = output<unknown>();

  readonly selectedIndex = signal<unknown>(NO_TAB);
  private readonly wantedIndex = linkedSignal(() => this.selectedButtonIndex());
  private readonly tabs = contentChildren(KuiTabButtonComponent);

  constructor() {
    super();
    effect(() => {
      const wanted = this.wantedIndex();
      const exists = this.tabs().some((tab) => tab.index() === wanted);
      if (exists) untracked(() => this.select(wanted));
    });
  }

  select(index: unknown): void {
    this.wantedIndex.set(index);
    if (index === this.selectedIndex()) return;
    this.selectedIndex.set(index);
    this.selectedButtonIndexChange.emit(index);
  }
}
