/*
 * Flattens the sections of a source object into one list of name and text pairs, in the fixed
 * order transfusion, appointment, plan, medication. A section that is absent adds nothing, while
 * one that is present but lacks a value still adds that name with an empty text. Dates go through
 * `dateTranslationParameters`, which yields several parameters for each prefix, and single values
 * through `parameter`. The language service is needed for the transfusion alone.
 */
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import type { TranslationParameter } from '#base/translation-parameter';
import type { LanguageService } from './language-service';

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

/**
 * The parameters of the texts about timeline entries, appointments, plans and health records. Dates
 * are shown in the time zone, a practice's for instance, or else in the device's.
 */
export function buildTranslationParameters(
  languageService: LanguageService,
  { bloodTransfusion, appointment, plan, servicesMedication }: TranslationParameterSource,
  timeZone?: string,
): TranslationParameter[] {
  return [
    ...(bloodTransfusion ? ofTransfusion(languageService, bloodTransfusion, timeZone) : []),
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
  languageService: LanguageService,
  transfusion: NonNullable<TranslationParameterSource['bloodTransfusion']>,
  timeZone?: string,
): TranslationParameter[] {
  const { donorBloodGroupResourceKey, donorBloodGroupText } = transfusion;
  const { donorSpeciesResourceKey, donorSpeciesText, timeStampUtc } = transfusion;
  const bloodGroup = languageService.translateOrCustom(
    donorBloodGroupResourceKey,
    donorBloodGroupText,
  );
  const species = languageService.translateOrCustom(donorSpeciesResourceKey, donorSpeciesText);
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
  // `AppointmentDate` repeats the first text that `dateTranslationParameters` returned for the
  // start, so it depends on the order of that function's result.
  const parameters = [
    ...start,
    parameter('Appointment_Category', category),
    parameter('AppointmentDate', start[0].text),
  ];
  // Without a former date the rescheduling names are left out of the list altogether, not added
  // with empty texts. An empty string counts as no date here too.
  if (!rescheduledFromUtc) return parameters;
  const former = dateTranslationParameters('AppointmentRescheduled', rescheduledFromUtc, timeZone);
  // Takes the second of the former date's texts, where `AppointmentDate` takes the first of the
  // start's; reordering the result of `dateTranslationParameters` would change both without a type
  // error.
  return [...parameters, ...former, parameter('FORMATTEDRESCHEDULEDDATETIME', former[1].text)];
}

function parameter(name: string, value: Optional<number | string>): TranslationParameter {
  // Only null and undefined become an empty text, so an amount of 0 is still shown as "0".
  return { name, text: String(value ?? '') };
}
