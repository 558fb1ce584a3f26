/*
 * Shows the head, sections and list projected into it and lets each of them decide through its own
 * `showSection` signal whether it is visible. In the other direction it writes `isAlt` into the
 * shown sections. The queries are signals, so both follow when a child is added or removed.
 */
import { Component, computed, contentChild, contentChildren, effect } from '@angular/core';
import { KuiDetailsContentComponent } from './details-content';
import { KuiDetailsHeaderComponent } from './details-header';
import { KuiDetailsListComponent } from './details-list';

/** One record in full: its head, its sections on alternating backgrounds, and a list. */
@Component({
  selector: 'kui-details-component',
  template: `
    <div class="bg-primary p-5 sm:p-6 dark:bg-primary-dark" [class.hidden]="!showHeaderSection()">
      <ng-content select="kui-details-header" />
    </div>
    <ng-content select="kui-details-content" />
    <div
      class="border-t border-subtle p-5 sm:p-6 dark:border-subtle-dark"
      [class]="listSectionColorClasses()"
      [class.hidden]="!showListSection()"
    >
      <ng-content select="kui-details-list" />
    </div>
  `,
  host: { class: 'block' },
})
export class KuiDetailsComponentComponent {
  private readonly header = contentChild(KuiDetailsHeaderComponent);
  private readonly sections = contentChildren(KuiDetailsContentComponent);
  private readonly list = contentChild(KuiDetailsListComponent);

  readonly showHeaderSection = computed(() => !!this.header()?.showSection());
  readonly showListSection = computed(() => !!this.list()?.showSection());

  protected readonly listSectionColorClasses = computed(() =>
    this.sections().length % 2
      ? 'bg-primary dark:bg-primary-dark'
      : 'bg-primary-alt dark:bg-primary-alt-dark',
  );

  constructor() {
    // Hidden sections are filtered out before counting, so they do not break the alternation: of
    // A, B and C with B hidden, A has index 0 and becomes alt, C has index 1 and does not.
    effect(() =>
      this.sections()
        .filter((section) => section.showSection())
        .forEach((section, index) => section.isAlt.set(index % 2 === 0)),
    );
  }
}
