/*
 * Draws the card that asks the owner to compare existing reminders with new directions. It offers
 * two ways on: the button opens the medication's details together with its plans, while pressing
 * the card itself opens the medication document.
 */
import { hasDied } from '#core/models/patients/has-died';
import { loadMedicationSourceDetailDialog } from '#features/plans/plan-dialogs';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { MEDICATION_LOOK, MedicationTimelineEntryBase } from './medication-timeline-entry-base';

/** The practice has sent new directions for a medication that already has reminders. */
export class MedicationReminderCheckTimelineEntry extends MedicationTimelineEntryBase {
  cards(): TimelineCard[] {
    // There is nothing left to check for an animal that has died, so the entry shows no card.
    if (hasDied(this.patient)) return [];
    const { medicationSourceId } = this.item;
    // Undefined when no group could be built, and the button is then left out along with it.
    const openDetails = this.medicationDetailsOpener();
    return [
      {
        ...MEDICATION_LOOK,
        title: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder-check.headline',
        ),
        subTitle: this.medication?.text,
        alertText: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder-check.warning-text',
          [this.patientNameAs('PatientName')],
        ),
        buttonLeft: openDetails && {
          text: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder-check.show-document',
          pressed: openDetails,
        },
        pressed: medicationSourceId
          ? () => this.openDialog(loadMedicationSourceDetailDialog, () => ({ medicationSourceId }))
          : undefined,
      },
    ];
  }
}
