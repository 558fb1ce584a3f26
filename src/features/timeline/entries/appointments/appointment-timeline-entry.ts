/*
 * Turns an appointment item of the timeline into one card with a headline, the start time and,
 * where the appointment can still be changed, buttons to reschedule or cancel it. The constructor
 * settles which type and which appointment to show; for a reminder it follows the moves up to the
 * latest one. cards then reads both to pick a look, build the header and decide on the buttons, so
 * they must be final before it is called.
 */
import { inject } from '@angular/core';
import type { AppointmentModel } from '#api/appointment-records';
import { DateTime } from '#base/dates/date-time';
import { PassingTime } from '#base/dates/passing-time';
import { AppointmentService } from '#core/contracts/appointment-service';
import {
  createAppointmentViewModel,
  isStillToCome,
} from '#core/models/appointments/appointment-view-model';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import {
  loadAppointmentDetailsDialog,
  loadAppointmentProcessDialog,
} from '#features/appointments/appointment-dialogs';
import type { CardHeader, TimelineCard } from '../../entry-card/timeline-card';
import { lookUp, TimelineEntryBase, type TimelineEntryContext } from '../timeline-entry-base';

type Look = Pick<TimelineCard, 'illustration' | 'icon' | 'attentionLevel'> & { headline: string };

/**
 * Each type that this entry is used for needs a row: header destructures the look and would throw
 * on undefined.
 */
const LOOKS: Readonly<Record<string, Look>> = {
  [Type.AppointmentNew]: {
    illustration: 'tl-appointment',
    icon: 'calendar',
    attentionLevel: 'neutral',
    headline: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.appointment-new.headline',
  },
  [Type.AppointmentUpcoming]: {
    illustration: 'tl-appointment-reminder',
    icon: 'bell',
    attentionLevel: 'urgent',
    headline:
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.appointment-upcoming.headline',
  },
  [Type.AppointmentCanceled]: {
    illustration: 'tl-cancelled',
    icon: 'calendar-cancelled',
    attentionLevel: 'urgent',
    headline:
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.appointment-canceled.headline',
  },
  [Type.AppointmentRescheduled]: {
    illustration: 'tl-appointment',
    icon: 'calendar-cancelled',
    attentionLevel: 'neutral',
    headline:
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.appointment-rescheduled.headline',
  },
};

/** An appointment was booked, moved or cancelled, or is about to take place. */
export class AppointmentTimelineEntry extends TimelineEntryBase {
  private readonly appointmentService = inject(AppointmentService);
  private readonly now = inject(PassingTime).now;

  /**
   * Starts as the item says. followChanges may replace both this and the appointment, after which
   * the type can differ from the item's own.
   */
  private type = this.item.activityStreamItemTypeId;
  private appointment = this.find(this.item.appointmentId);

  constructor(context: TimelineEntryContext) {
    super(context);
    // Has to wait until here: the fields above are initialised only once super has returned.
    if (this.type === Type.AppointmentUpcoming) this.followChanges();
  }

  cards(): TimelineCard[] {
    const look = LOOKS[this.type];
    // The level is still lowered below if a reminder now tells of a change: the urgent of a
    // cancelled appointment becomes info.
    const card = { ...look, ...this.header(look), ...this.buttons() };
    // The change has a newer entry of its own, which draws the attention.
    if (this.type !== this.item.activityStreamItemTypeId) card.attentionLevel = 'info';
    if (this.type !== Type.AppointmentRescheduled) return [card];
    // The first header names the former time, the second one the new time.
    const title = formatStart(this.appointment?.rescheduledFromUtc);
    // After moves from 5 to 7 and then to 9 March, a reminder holds the last appointment: its
    // rescheduledFromUtc gives 7 March as the title, its startUtc 9 March in extra. The category
    // appears in extra as well, hence the empty subTitle.
    return [{ ...card, title, subTitle: '', extra: this.header(LOOKS[Type.AppointmentNew]) }];
  }

  private find(id: string | null | undefined): AppointmentModel | undefined {
    return lookUp(this.references.referencedAppointments, id);
  }

  /** A reminder shows what has become of its appointment. Each move has replaced it by another one. */
  private followChanges(): void {
    let next = this.find(this.appointment?.rescheduledAppointmentId);
    // Stops at the last replacement that the referenced data holds.
    while (next) {
      this.type = Type.AppointmentRescheduled;
      this.appointment = next;
      next = this.find(next.rescheduledAppointmentId);
    }
    // Checked after the loop and on the last appointment only, since one that was moved can carry
    // hasBeenCanceled as well.
    if (this.appointment?.hasBeenCanceled) this.type = Type.AppointmentCanceled;
  }

  private header({ icon, headline }: Look): CardHeader {
    // A local constant keeps its narrowed type inside the callback, which the mutable field would
    // not. Without an appointment the title is empty and pressed is undefined.
    const { appointment } = this;
    return {
      icon,
      topTitle: this.translate(headline),
      title: formatStart(appointment?.startUtc),
      subTitle: appointment?.category,
      pressed:
        appointment &&
        (() => this.openDialog(loadAppointmentDetailsDialog, () => ({ appointment }))),
    };
  }

  private buttons(): Pick<TimelineCard, 'buttonLeft' | 'buttonRight'> {
    const { appointment } = this;
    if (!appointment?.reschedulingAllowed || !isStillToCome(appointment, this.now())) return {};
    // The appointment of a cancellation entry may still have reschedulingAllowed set, so the type
    // has to be checked too.
    if (this.type === Type.AppointmentCanceled) return {};
    return {
      buttonLeft: {
        text: 'kalmio.ui.dashboard.appointment.appointment-view-menu.action.reschedule',
        pressed: () => this.reschedule(appointment),
      },
      buttonRight: {
        text: 'kalmio.ui.dashboard.appointment.appointment-view-menu.action.cancel',
        pressed: () => this.cancel(appointment),
      },
    };
  }

  private reschedule(appointment: AppointmentModel): void {
    const reschedule = { appointment, patient: this.patient };
    void this.openDialog(loadAppointmentProcessDialog, () => ({ reschedule }));
  }

  private cancel(appointment: AppointmentModel): void {
    const practice = lookUp(this.references.referencedVeterinarians, appointment.veterinarianId);
    if (!practice) return;
    // Made at the press, with the time of that moment and not the one at which the card was built.
    this.appointmentService.cancelAppointmentWithConfirmDialog(
      createAppointmentViewModel(appointment, this.patient, practice, new Date()),
    );
  }
}

const formatStart = (startUtc: string | null | undefined): string =>
  startUtc ? new DateTime(startUtc).toLocalizedDateTimeFormat() : '';
