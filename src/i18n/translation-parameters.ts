import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import type { TranslationParameter } from '#base/translation-parameter';

type Timestamp = Date | string;
type Optional<T> = T | null | undefined;

export interface TranslationParameterSource {
  readonly bloodTransfusion?: {
    readonly donorBloodGroupResourceKey?: Optional<string>;
    readonly donorBloodGroupText?: Optional<string>;
    readonly donorSpeciesResourceKey?: Optional<string>;
    readonly donorSpeciesText?: Optional<string>;
    readonly timeStampUtc?: Optional<Timestamp>;
  };
  readonly appointment?: {
    readonly startUtc?: Optional<Timestamp>;
    readonly category?: Optional<string>;
    readonly rescheduledFromUtc?: Optional<Timestamp>;
  };
  readonly plan?: { readonly name?: Optional<string> };
  readonly servicesMedication?: {
    readonly amount?: Optional<number | string>;
    readonly unit?: Optional<string>;
  };
}

type TranslateOrCustom = (resourceKey: Optional<string>, customText: Optional<string>) => string;

/** The parameters of the texts about timeline entries, appointments, plans and health records. */
export function translationParametersOf(
  { bloodTransfusion, appointment, plan, servicesMedication }: TranslationParameterSource,
  translateOrCustom: TranslateOrCustom,
  timeZone?: string,
): TranslationParameter[] {
  return [
    ...(bloodTransfusion ? ofTransfusion(bloodTransfusion, translateOrCustom, timeZone) : []),
    ...(appointment ? ofAppointment(appointment, timeZone) : []),
    ...(plan ? [parameter('Plan_Name', plan.name)] : []),
    ...(servicesMedication
      ? [
          parameter('ServicesMedication_Amount', servicesMedication.amount),
          parameter('ServicesMedication_Unit', servicesMedication.unit),
        ]
      : []),
  ];
}

function ofTransfusion(
  transfusion: NonNullable<TranslationParameterSource['bloodTransfusion']>,
  translateOrCustom: TranslateOrCustom,
  timeZone?: string,
): TranslationParameter[] {
  const { donorBloodGroupResourceKey, donorBloodGroupText } = transfusion;
  const { donorSpeciesResourceKey, donorSpeciesText, timeStampUtc } = transfusion;
  const bloodGroup = translateOrCustom(donorBloodGroupResourceKey, donorBloodGroupText);
  const species = translateOrCustom(donorSpeciesResourceKey, donorSpeciesText);
  return [
    parameter('BloodTransfusion_BloodGroup', bloodGroup),
    parameter('BloodTransfusion_DonorSpecies', species),
    ...dateTranslationParameters('BloodTransfusion', timeStampUtc, timeZone),
  ];
}

function ofAppointment(
  {
    startUtc,
    category,
    rescheduledFromUtc,
  }: NonNullable<TranslationParameterSource['appointment']>,
  timeZone?: string,
): TranslationParameter[] {
  const start = dateTranslationParameters('Appointment', startUtc, timeZone);
  const parameters = [
    ...start,
    parameter('Appointment_Category', category),
    parameter('AppointmentDate', start[0].text),
  ];
  if (!rescheduledFromUtc) return parameters;
  const former = dateTranslationParameters('AppointmentRescheduled', rescheduledFromUtc, timeZone);
  return [...parameters, ...former, parameter('FORMATTEDRESCHEDULEDDATETIME', former[1].text)];
}

function parameter(name: string, value: Optional<number | string>): TranslationParameter {
  return { name, text: String(value ?? '') };
}
