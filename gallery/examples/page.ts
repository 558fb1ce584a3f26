import { Component, signal } from '@angular/core';
import { KuiFilterDirective } from '#design-system/headline/filter';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';

@Component({
  imports: [
    KuiFilterDirective,
    KuiIconButtonComponent,
    KuiInfiniteScrollComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
  ],
  template: `
    <kui-page>
      <kui-page-section
        title="Vaccinations and check-ups"
        illustration="my-pets"
        leftButtonIconName="plus"
        rightButtonIconName="info"
        isRightButtonActive
      >
        <kui-icon-button kuiFilter iconName="filter" />
        <p>All are up to date.</p>
      </kui-page-section>
      <kui-page-section title="Timeline" rightButtonIconName="plus">
        @for (day of days(); track day) {
          <p class="h-20">Day {{ day }}</p>
        }
        <kui-infinite-scroll [itemSource]="days()" (doInfinite)="showMore()" />
      </kui-page-section>
    </kui-page>
  `,
})
export default class PageExamples {
  protected readonly days = signal([1, 2, 3]);

  protected showMore(): void {
    const { length } = this.days();
    if (length < 30) this.days.update((days) => [...days, length + 1, length + 2, length + 3]);
  }
}
