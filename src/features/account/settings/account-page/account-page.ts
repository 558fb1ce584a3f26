import { Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { animationFrames, delay, map, take } from 'rxjs';
import { KuiLoadingDataComponent } from '#design-system/loading-data/loading-data';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { AccountHeaderComponent } from './account-header';
import { AccountPanelsComponent } from './account-panels';

/** The owner's profile and settings. */
@Component({
  selector: 'kal-account-page',
  imports: [
    AccountHeaderComponent,
    AccountPanelsComponent,
    KuiLoadingDataComponent,
    KuiPageSectionComponent,
  ],
  template: `
    <kal-account-header />
    <kui-page-section>
      @if (hasPainted()) {
        <kal-account-panels />
      } @else {
        <kui-loading-data />
      }
    </kui-page-section>
  `,
  host: { class: 'flex flex-col gap-3 sm:gap-4 md:gap-6' },
})
export default class AccountPageComponent {
  /** The panels and their requests wait for the first paint: on a phone they would delay the answer to the tap. */
  protected readonly hasPainted = toSignal(
    animationFrames().pipe(
      take(1),
      delay(0),
      map(() => true),
    ),
  );
}
