/*
 * Draws the card for a treatment or therapy plan at a stage of its life. The type of the item
 * picks attention level, headline and line text from a table, while the plan model, built once
 * with the entry, provides name, icon and tasks. The tasks are condensed into one counted line per
 * name, and a finished therapy can add an appointment button.
 */
import { reduceByKey, sortBy } from '#base/lists';
import type { AttentionLevel } from '#core/models/attention-level';
import { hasDied } from '#core/models/patients/has-died';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import {
  loadAppointmentDetailsDialog,
  loadAppointmentProcessDialog,
} from '#features/appointments/appointment-dialogs';
import { loadHealthPlanDetailDialog } from '#features/plans/plan-dialogs';
import { getPlanOrAssignmentIconName } from '#features/plans/plan-icons';
import { buildTranslationParameters } from '#i18n/translation-parameters';
import type { CardButton, TimelineCard } from '../../entry-card/timeline-card';
import { required } from '../timeline-entry-base';
import { PlanTimelineEntryBase } from './plan-timeline-entry-base';

const TREATMENT_LINE = 'kalmio.ui.dashboard.timeline.treatment-plan-new.treatment-name-with-count';
const THERAPY_LINE =
  'kalmio.ui.dashboard.timeline.treatment-plan-new.therapy.treatment-name-with-count';

/**
 * What differs between the types of item. Everything else on the card comes from the plan.
 */
interface Look {
  readonly attentionLevel: AttentionLevel;
  /**
   * Key of the top title, which is given the clinic, the plan, the number of tasks and the
   * patient.
   */
  readonly headline: string;
  /**
   * Key used once for each task name, with the parameters `Name` and `Count`.
   */
  readonly line: string;
}

/**
 * Both completed types use `info`, the others `neutral`. Treatments and therapies differ in their
 * line text.
 */
const LOOKS: Readonly<Record<string, Look>> = {
  [Type.TreatmentPlanNew]: {
    attentionLevel: 'neutral',
    headline:
      'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.treatment-plan-new.headline',
    line: TREATMENT_LINE,
  },
  [Type.TreatmentPlanUpdated]: {
    attentionLevel: 'neutral',
    headline:
      'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.treatment-plan-updated.headline',
    line: TREATMENT_LINE,
  },
  [Type.TreatmentPlanCompleted]: {
    attentionLevel: 'info',
    headline:
      'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.treatment-plan-completed.headline',
    line: TREATMENT_LINE,
  },
  [Type.TherapyPlanNew]: {
    attentionLevel: 'neutral',
    headline:
      'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.treatment-plan-new.therapy.headline',
    line: THERAPY_LINE,
  },
  [Type.TherapyPlanCompleted]: {
    attentionLevel: 'info',
    headline:
      'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.therapy-plan-completed.headline',
    line: THERAPY_LINE,
  },
};

/** A treatment or therapy plan was sent, changed or finished. */
export class HealthPlanTimelineEntry extends PlanTimelineEntryBase {
  /**
   * Required, since the icon, the title and the list all read the plan without a check.
   */
  private readonly plan = required(this.buildPlan(this.item.planId), 'plan');

  cards(): TimelineCard[] {
    const { plan, patient, veterinarian } = this;
    // Destructuring fails for a type without a row, so a new type needs one here first.
    const { attentionLevel, headline, line } = LOOKS[this.item.activityStreamItemTypeId];
    return [
      {
        illustration: 'tl-plan',
        icon: getPlanOrAssignmentIconName(plan),
        attentionLevel,
        topTitle: this.translate(headline, [
          { name: 'ClinicName', text: veterinarian?.clinicName ?? '' },
          { name: 'PlanName', text: plan.name },
          { name: 'NumberOfTreatments', text: String(plan.assignments.length) },
          this.patientNameAs('PatientName'),
        ]),
        title: plan.name,
        list: this.formatAssignmentNameCounts(line),
        buttonLeft: this.appointmentButton(),
        // The dialog works on the same plan model as the card, not on a copy made for it.
        pressed: () =>
          this.openDialog(loadHealthPlanDetailDialog, () => ({ plan, patient, veterinarian })),
      },
    ];
  }

  /** One line for each name among the tasks, in the order in which the names are first due. */
  private formatAssignmentNameCounts(resourceKey: string): string[] {
    // Sorting comes first because the lines follow the order in which names are first met. With
    // Bath due on 1 March, Massage on 2 March and Bath again on 5 March, the counts are Bath 2 and
    // then Massage 1.
    const counts = reduceByKey(
      sortBy(this.plan.assignments, (task) => task.getAssignmentDateUtc()),
      ({ name }) => name,
      (_task, count: number | undefined) => (count ?? 0) + 1,
    );
    return [...counts].map(([name, count]) =>
      this.translate(resourceKey, [
        { name: 'Name', text: name },
        { name: 'Count', text: String(count) },
      ]),
    );
  }

  /** A finished therapy may ask for a check-up. */
  private appointmentButton(): CardButton | undefined {
    const { plan } = this;
    const isFinishedTherapy = this.item.activityStreamItemTypeId === Type.TherapyPlanCompleted;
    // A button needs both: the item reports a finished therapy, and the plan asks for an
    // appointment after its end.
    if (!isFinishedTherapy || !plan.appointmentAfterEnd) return undefined;
    // A cancelled appointment counts as none, so the owner can make a new one.
    const appointment = plan.appointment?.hasBeenCanceled ? undefined : plan.appointment;
    // Death only rules out making an appointment. One that exists and was not cancelled can still
    // be opened.
    if (!appointment && hasDied(plan.patient)) return undefined;
    if (!appointment) {
      return {
        text: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-reminder.buttons.make-appointment',
        // Passes the plan, so that the new appointment can be tied to it.
        pressed: () => this.openDialog(loadAppointmentProcessDialog, () => ({ plan })),
      };
    }
    // From here on there is an appointment that still stands, and its data fill the label.
    return {
      text: this.translate(
        'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-reminder.buttons.show-appointment',
        buildTranslationParameters(this.languageService, { appointment }),
      ),
      pressed: () => this.openDialog(loadAppointmentDetailsDialog, () => ({ appointment })),
    };
  }
}
