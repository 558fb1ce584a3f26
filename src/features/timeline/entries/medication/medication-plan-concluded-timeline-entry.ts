/*
 * Draws the card for a medication plan that has ended. The base class supplies the medication and
 * its plans, and from the completed plan among them the card derives an appointment button, if
 * that plan calls for one.
 */
import { hasDied } from '#core/models/patients/has-died';
import { getMedicationPlanAppointmentButton } from '#features/plans/medication/plan-appointment-button';
import type { CardButton, TimelineCard } from '../../entry-card/timeline-card';
import { MEDICATION_LOOK, MedicationTimelineEntryBase } from './medication-timeline-entry-base';

/** A medication plan has ended. The card offers the appointment that the plan asks for. */
export class MedicationPlanConcludedTimelineEntry extends MedicationTimelineEntryBase {
  /**
   * For an animal that has died the card stays but drops the text asking whether to continue the
   * medication.
   */
  cards(): TimelineCard[] {
    return [
      {
        ...MEDICATION_LOOK,
        title: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder-concluded.headline',
        ),
        subTitle: this.medication?.text,
        alertText: hasDied(this.patient)
          ? undefined
          : this.translate(
              'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder-concluded.body-warning',
            ),
        buttonLeft: this.appointmentButton(),
        pressed: this.medicationDetailsOpener(),
      },
    ];
  }

  private appointmentButton(): CardButton | undefined {
    // No group, no completed plan or no button for that plan all end in undefined, and the card
    // then has no button.
    const plan = this.medicationPlansGroup?.getCompletedPlan();
    const button = plan && getMedicationPlanAppointmentButton(plan);
    if (!button) return undefined;
    return {
      text: this.translate(button.label, button.labelTranslationParameters),
      // The button brings its own way of opening and needs only this entry's `openDialog`.
      pressed: () => button.open(this.openDialog),
    };
  }
}
