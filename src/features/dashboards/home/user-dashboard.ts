import { Component, inject, input, type OnInit, signal } from '@angular/core';
import type { FeatureScreenInformation } from '#api/user';
import { CONFIG } from '#base/app-environment';
import { ASSETS_MAP_CONFIG_TOKEN } from '#core/models/assets/assets-map-config';
import { KuiFilterButtonComponent } from '#design-system/filter-button/filter-button';
import { KuiFilterGroupComponent } from '#design-system/filter-group/filter-group';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { FinancesWidgetComponent } from '#features/account/finances/finances-widget/finances-widget';
import { AppointmentWidgetComponent } from '#features/appointments/widget/appointment-widget';
import { AssignmentWidgetComponent } from '#features/plans/assignment-widget/assignment-widget';
import { followCheckInLinks } from '#features/practice-links/self-check-in/follow-check-in-links';
import { TimelineEntryContainerComponent } from '#features/timeline/container/timeline-entry-container';
import { introductionOpener } from './introduction-opener';

type UserDashboardFilterGroup = 'tasks' | 'appointments' | 'finances';

/** Home: what is due today, and the owner's timeline. */
@Component({
  selector: 'kal-user-dashboard',
  imports: [
    AppointmentWidgetComponent,
    AssignmentWidgetComponent,
    FinancesWidgetComponent,
    KuiFilterButtonComponent,
    KuiFilterGroupComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    TimelineEntryContainerComponent,
  ],
  templateUrl: './user-dashboard.html',
})
export default class UserDashboardComponent implements OnInit {
  private readonly openIntroduction = introductionOpener();
  protected readonly logo = inject(ASSETS_MAP_CONFIG_TOKEN).logo;
  protected readonly applicationName = inject(CONFIG).AppDisplayName;

  /** From the route. Null when it could not be loaded. */
  readonly featureScreenInformation = input<FeatureScreenInformation | null>();

  protected readonly selectedWidget = signal<UserDashboardFilterGroup | null>(null);
  // A text until they are known: an empty pill keeps the place, and nobody reads a wrong 0.
  protected readonly $assignmentListItemsCount = signal<number | ''>('');
  protected readonly $appointmentListItemsCount = signal<number | ''>('');
  protected readonly $financesListItemsCount = signal<number | ''>('');

  private introductionOpened?: Promise<void>;

  constructor() {
    // At the reception the check-in must not end up beneath the slides.
    followCheckInLinks({ after: () => this.introductionOpened });
  }

  ngOnInit(): void {
    const seen = this.featureScreenInformation();
    if (seen && !seen.hasSeenCurrentScreen) {
      this.introductionOpened = this.openIntroduction(
        seen.hasSeenAnyScreen ? 'updateOnly' : 'general',
      );
    }
  }

  protected updateFilterGroupSelection(group: UserDashboardFilterGroup): void {
    this.selectedWidget.update((selected) => (selected === group ? null : group));
  }

  protected appointmentListChanged({ length }: readonly unknown[]): void {
    this.$appointmentListItemsCount.set(length);
    if (!length && this.selectedWidget() === 'appointments') this.selectedWidget.set(null);
  }
}
