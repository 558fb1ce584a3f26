/*
 * Draws the card for a newly sent medication: its name, the day or time of treatment, where it was
 * found, and a button for reminders. The medication and the group of its plans come from the base
 * class, and the group decides what the button offers and is handed to the dialog behind it.
 */
import { readMidnight } from '#base/dates/calendar-day';
import { DateTime } from '#base/dates/date-time';
import { formatShortDate } from '#base/dates/format-date';
import { loadMedicationPlanDialog } from '#features/plans/medication/medication-dialogs';
import { getReminderAction } from '#features/plans/medication/reminder-action';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { medicationOriginText } from './medication-origin';
import { MEDICATION_LOOK, MedicationTimelineEntryBase } from './medication-timeline-entry-base';

/** The practice has sent a medication. The card says where it was found and offers reminders. */
export class MedicationNewTimelineEntry extends MedicationTimelineEntryBase {
  cards(): TimelineCard[] {
    const { medication, medicationPlansGroup } = this;
    const title = this.translate(
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-new.headline',
    );
    // With no medication to describe, the card is reduced to the common look and the headline.
    if (!medication || !medicationPlansGroup) return [{ ...MEDICATION_LOOK, title }];

    const { treatmentDateUtc } = medication;
    const practiceZone = this.veterinarian?.lastKnownTimeZoneIana;
    // A treatment at midnight in the practice's zone is taken as a day without a time. In the
    // tests 2026-01-15T00:00Z gives `15/01/2026`, and 17:45Z on that day gives `15/01/2026 |
    // 17:45`.
    const treatmentDay = readMidnight(treatmentDateUtc, practiceZone);
    // There may be no action at all, in which case the button below is left out of the card.
    const reminderAction = getReminderAction(medicationPlansGroup);
    const reminderButton = {
      text:
        reminderAction === 'edit'
          ? 'kalmio.ui.medication-reminder.edit-reminder'
          : 'kalmio.ui.medication-reminder.set-reminder',
      pressed: () => this.openDialog(loadMedicationPlanDialog, () => ({ medicationPlansGroup })),
    };
    return [
      {
        ...MEDICATION_LOOK,
        title,
        subTitle: medication.text,
        bodyTitle: treatmentDay
          ? formatShortDate(treatmentDay)
          : new DateTime(treatmentDateUtc).toLocalizedDateTimeFormat(practiceZone),
        bodyText: medicationOriginText(this.item, this.references, this.languageService),
        buttonLeft: reminderAction ? reminderButton : undefined,
        pressed: this.medicationDetailsOpener(),
      },
    ];
  }
}
