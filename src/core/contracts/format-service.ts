import type { MedicationDto } from '#api/medication';
import type { PatientWeight } from '#api/patient-records';
import type { VeterinarianDto } from '#api/veterinarian';
import type { AssignmentModel } from '../models/assignments/assignment-model';
import type { PlanModel } from '../models/plans/plan-model';

/** A number in the unit that the owner uses. */
export type WeightValue = Pick<PatientWeight, 'value' | 'userUsesPoundsInsteadOfKilograms'>;

export interface PackageContent {
  readonly amount: number | null;
  readonly unit: string | null;
}

/** Texts for numbers, weights, dates and medication instructions in the current culture, and back. */
export abstract class FormatService {
  abstract getFormattedWeightValueWithUnit(weight: WeightValue): string;
  abstract formatWeightKg(weight: number): string;
  abstract formatWeightPound(weight: number): string;
  abstract containsNumberGroupSeparator(text: string | null | undefined): boolean;
  abstract getNumberGroupSeparator(): string;
  abstract containsNumberInvalidCharacters(text: string | null | undefined): boolean;
  /**
   * Parses a number, or returns null. Group separators are ignored, so a text in another culture's format
   * parses to a different number: check it first with `containsNumberGroupSeparator` and
   * `containsNumberInvalidCharacters`.
   */
  abstract parseStringNumber(text: string | null | undefined): number | null;
  /** The pattern "1.0-3" stands for one integer digit or more and up to three fraction digits. */
  abstract formatNumber(value: number, digits: string, withGroupSeparator?: boolean): string;
  /**
   * A number keeps the digits that it was recorded with, but not the rounding error of a sum such as 0.1 + 0.2. It has no
   * group separators: "1.500 ml" could be read as 1.5.
   */
  abstract formatAmount(amount: number | string | null | undefined): string;
  abstract getFormattedShortDate(date: Date | string): string;
  abstract getFormattedShortDateAndTime(date: Date | string): string;
  /** This and `formatAssignmentPerformedDate` use the practice's time zone. */
  abstract formatAssignmentDate(assignment: AssignmentModel): string;
  abstract formatAssignmentPerformedDate(assignment: AssignmentModel): string;
  abstract formatMedicationPackageContent(content: PackageContent): string | null;
  abstract formatMedicationSubtitle(resourceKey: string, date: Date | string): string;
  abstract formatMedicationInstructionsStartAndDuration(
    medication: MedicationDto,
    veterinarian: VeterinarianDto | null | undefined,
  ): string | null;
  abstract formatMedicationInstructionsDosage(medication: MedicationDto): string | null;
  abstract formatMedicationApplicationNoteByMedicationPlan(plan: PlanModel): string;
  abstract formatMedicationApplicationNoteByMedicationAssignment(
    assignment: AssignmentModel,
    withMedicationName?: boolean,
  ): string;
}
