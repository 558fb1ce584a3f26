/*
 * Tells the owner what became of a reminder that was changed while its form was open. With a plan
 * it sums up dosage, times of day and last day, all derived from the plan's doses; without one it
 * says that the reminder was deleted. The button only closes the notice.
 */
import { Component, computed, inject, input } from '@angular/core';
import { DateTime } from '#base/dates/date-time';
import { formatShortDate } from '#base/dates/format-date';
import { sortBy } from '#base/lists';
import { FormatService } from '#core/contracts/format-service';
import type { PlanModel } from '#core/models/plans/plan-model';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';

/**
 * Shown over the plan form when its plan could not be saved because the reminder had changed since the form was
 * opened. The form stays as it is, and another save replaces the plan that is shown here.
 */
@Component({
  selector: 'kal-changed-plan-notice',
  imports: [
    KuiButtonComponent,
    KuiDefinitionListComponent,
    KuiDefinitionListItemComponent,
    KuiDialogComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  template: `
    <kui-dialog
      isSmall
      navigationIcon="close"
      title="kalmio.ui.medication.medication-reminder.changed-meanwhile.headline"
    >
      <div class="flex flex-col gap-5">
        @if (plan()) {
          <kui-text>{{
            'kalmio.ui.medication.medication-reminder.changed-meanwhile.replaced' | translate
          }}</kui-text>
          <kui-definition-list>
            <kui-definition-list-item
              label="kalmio.ui.medication.medication-detail.label.dosage"
              [bodyText]="dosage()"
            />
            <kui-definition-list-item
              label="kalmio.ui.medication.medication-reminder.label.reminders"
              [bodyText]="times()"
            />
            <kui-definition-list-item
              label="kalmio.ui.medication.medication-reminder.label.last-day"
              [bodyText]="lastDay()"
            />
          </kui-definition-list>
          <kui-text>{{
            'kalmio.ui.medication.medication-reminder.changed-meanwhile.replaced-next' | translate
          }}</kui-text>
        } @else {
          <kui-text>{{
            'kalmio.ui.medication.medication-reminder.changed-meanwhile.deleted' | translate
          }}</kui-text>
        }
        <kui-button size="big" (pressed)="close()">{{
          'kalmio.ui.medication.medication-reminder.changed-meanwhile.button' | translate
        }}</kui-button>
      </div>
    </kui-dialog>
  `,
})
export default class ChangedPlanNoticeComponent extends DialogBase {
  private readonly formatService = inject(FormatService);

  /** The plan that runs now; null when the reminder was deleted. */
  readonly plan = input.required<PlanModel | null>();

  /**
   * Ascending by instant, which lastDay relies on when it takes the final entry. Empty when the
   * reminder was deleted or its plan has no doses.
   */
  private readonly dates = computed(() =>
    sortBy(this.plan()?.assignments ?? [], (dose) => dose.date.getTime()).map(
      (dose) => new DateTime(dose.date),
    ),
  );

  /**
   * Read from the first dose in the plan's own order, which speaks for the whole plan; a differing
   * amount in a later dose would not show. Empty text when there is no dose.
   */
  protected readonly dosage = computed(() => {
    const dose = this.plan()?.assignments.at(0);
    return dose
      ? this.formatService.formatMedicationApplicationNoteByMedicationAssignment(dose, false)
      : '';
  });
  protected readonly times = computed(() => {
    // Sorted by the 24-hour form, whose leading zeros make text order equal to time order. The
    // localized form would not do: "10:00 AM" sorts before "8:00 AM".
    const byTimeOfDay = sortBy(this.dates(), (date) => date.toFormat('HH:mm'));
    // A Set keeps the order of first insertion, so the sorting survives. Doses at 08:00 and 20:00
    // on two days arrive as 08:00, 08:00, 20:00, 20:00 and leave each time once.
    return [...new Set(byTimeOfDay.map((date) => date.toLocalizedTimeFormat()))].join(', ');
  });
  /**
   * Null stands for a plan without doses, as at(-1) gives undefined on an empty list.
   */
  protected readonly lastDay = computed(() => formatShortDate(this.dates().at(-1) ?? null));
}
