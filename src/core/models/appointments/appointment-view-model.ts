import type {
  AppointmentLinkageModel,
  AppointmentModel,
  AppointmentReferencesModel,
} from '#api/appointment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import type { VeterinarianDto } from '#api/veterinarian';
import type { IconName } from '#base/icon-name';
import { AttentionLevel } from '../attention-level';
import type { PatientModel } from '../patients/patient-model';

/** The icon and colour that tell cancelled, past and coming appointments apart. */
export function appointmentLook(
  hasBeenCanceled: boolean,
  isInThePast: boolean,
): { iconName: IconName; attentionLevel: AttentionLevel } {
  if (hasBeenCanceled)
    return { iconName: 'calendar-cancelled', attentionLevel: AttentionLevel.urgent };
  if (isInThePast) return { iconName: 'calendar-done', attentionLevel: AttentionLevel.info };
  return { iconName: 'calendar', attentionLevel: AttentionLevel.medium };
}

/** What the owner has written to the practice. The reason of a newcomer's reservation is its category, which nobody wrote. */
export function messageOf({ reason, category }: AppointmentModel): string {
  return reason && reason !== category ? reason : '';
}

/** The backend may allow changes to an appointment that has taken place, or was cancelled. */
export function isStillToCome(
  { hasBeenCanceled, startUtc }: AppointmentModel,
  now: number,
): boolean {
  return !hasBeenCanceled && Date.parse(startUtc) > now;
}

/** An appointment with its patient, its practice and the tasks and plans that it was booked for. */
export class AppointmentViewModel {
  constructor(
    readonly appointment: AppointmentModel,
    /** Whether this appointment replaced an earlier one. */
    readonly hasRescheduleReferer: boolean,
    readonly patient: PatientModel,
    readonly veterinarian: VeterinarianDto,
    readonly isInThePast: boolean,
    readonly references?: AppointmentReferencesModel,
  ) {}

  get clinicName(): string {
    return this.veterinarian.clinicName;
  }

  get patientName(): string | null {
    return this.patient.name;
  }

  get category(): string {
    return this.appointment.category;
  }

  get categoryRemark(): string | null {
    return this.appointment.categoryRemark;
  }

  get message(): string {
    return messageOf(this.appointment);
  }

  get hasBeenCanceled(): boolean {
    return this.appointment.hasBeenCanceled;
  }

  get reschedulingAllowed(): boolean {
    return this.appointment.reschedulingAllowed;
  }

  get employeeName(): string {
    return this.appointment.employeeName;
  }

  get iconName(): IconName {
    return appointmentLook(this.hasBeenCanceled, this.isInThePast).iconName;
  }

  get attentionLevel(): AttentionLevel {
    return appointmentLook(this.hasBeenCanceled, this.isInThePast).attentionLevel;
  }

  /** What the appointment was booked for: groups first, then tasks, then plans. */
  get linkageModels(): AppointmentLinkageModel[] {
    const link = (records: object | undefined, typeIdentifier: AppointmentLinkageType) =>
      Object.keys(records ?? {}).map((id) => ({ id, typeIdentifier }));
    return [
      ...link(this.references?.referencedAssignmentGroups, AppointmentLinkageType.AssignmentGroup),
      ...link(this.references?.referencedAssignments, AppointmentLinkageType.Assignment),
      ...link(this.references?.referencedPlans, AppointmentLinkageType.Plan),
    ];
  }

  isSameAppointment(other: AppointmentViewModel): boolean {
    return this.appointment.id === other.appointment.id;
  }
}

const toSeconds = (date: Date) => Math.floor(date.getTime() / 1000);

export function createAppointmentViewModel(
  appointment: AppointmentModel,
  patient: PatientModel,
  veterinarian: VeterinarianDto,
  now: Date,
  references?: AppointmentReferencesModel,
): AppointmentViewModel {
  return new AppointmentViewModel(
    appointment,
    !!appointment.rescheduledFromUtc,
    patient,
    veterinarian,
    toSeconds(new Date(appointment.startUtc)) < toSeconds(now),
    references,
  );
}
