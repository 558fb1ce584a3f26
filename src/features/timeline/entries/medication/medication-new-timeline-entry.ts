import { DateTime } from '#base/dates/date-time';
import { loadMedicationPlanDialog } from '#features/plans/medication/medication-dialogs';
import { getReminderAction } from '#features/plans/medication/reminder-action';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { medicationOriginText } from './medication-origin';
import { MEDICATION_LOOK, MedicationTimelineEntryBase } from './medication-timeline-entry-base';

/** The practice has sent a medication. The card says where it was found and offers reminders. */
export class MedicationNewTimelineEntry extends MedicationTimelineEntryBase {
  cards(): TimelineCard[] {
    const { medication } = this;
    const group = this.medicationPlansGroup();
    const title = this.translate(
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-new.headline',
    );
    if (!medication || !group) return [{ ...MEDICATION_LOOK, title }];

    const reminderAction = getReminderAction(group);
    const reminderButton = {
      text:
        reminderAction === 'edit'
          ? 'kalmio.ui.medication-reminder.edit-reminder'
          : 'kalmio.ui.medication-reminder.set-reminder',
      pressed: () =>
        this.openDialog(loadMedicationPlanDialog, () => ({ medicationPlansGroup: group })),
    };
    return [
      {
        ...MEDICATION_LOOK,
        title,
        subTitle: medication.text,
        bodyTitle: new DateTime(medication.treatmentDateUtc).toLocalizedDateTimeFormat(
          this.veterinarian?.lastKnownTimeZoneIana,
        ),
        bodyText: medicationOriginText(this.item, this.references, this.languageService),
        buttonLeft: reminderAction ? reminderButton : undefined,
        pressed: this.medicationDetailsOpener(),
      },
    ];
  }
}
