import { inject, Injectable } from '@angular/core';
import type { MedicationDto } from '#api/medication';
import type { ReferenceDataItemDto } from '#api/shared-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { DateTime } from '#base/dates/date-time';
import { formatDay, formatShortDate } from '#base/dates/format-date';
import { LanguageService } from '#i18n/language-service';
import {
  FormatService,
  type PackageContent,
  type WeightValue,
} from '../../contracts/format-service';
import type { AssignmentModel } from '../../models/assignments/assignment-model';
import type { PlanModel } from '../../models/plans/plan-model';
import { numberFormatFor, numberSymbolsOf } from './number-format';

const joinPresent = (parts: readonly (string | null | undefined)[], separator: string) =>
  parts.filter(Boolean).join(separator) || null;

@Injectable()
export class DefaultFormatService extends FormatService {
  private readonly languageService = inject(LanguageService);

  getFormattedWeightValueWithUnit({
    value,
    userUsesPoundsInsteadOfKilograms,
  }: WeightValue): string {
    return userUsesPoundsInsteadOfKilograms
      ? `${this.formatWeightPound(value)} ${this.translate('kalmio.ui.global.units.pounds-short')}`
      : `${this.formatWeightKg(value)} ${this.translate('kalmio.ui.global.units.kilogram-short')}`;
  }

  formatWeightKg(weight: number): string {
    return this.formatNumber(weight, '1.3-3');
  }

  formatWeightPound(weight: number): string {
    return this.formatNumber(weight, '1.2-2');
  }

  getNumberGroupSeparator(): string {
    return this.numberSymbols.group;
  }

  containsNumberGroupSeparator(text: string | null | undefined): boolean {
    return !!text?.includes(this.numberSymbols.group);
  }

  containsNumberInvalidCharacters(text: string | null | undefined): boolean {
    if (!text) return false;
    const [integer, ...fractions] = text.split(this.numberSymbols.decimal);
    const isNumber =
      /^[+-]?\d+$/.test(integer) && fractions.length <= 1 && /^\d*$/.test(fractions[0] ?? '');
    return !isNumber;
  }

  parseStringNumber(text: string | null | undefined): number | null {
    if (!text) return null;
    const { group, decimal } = this.numberSymbols;
    const number = Number(text.replaceAll(group, '').replaceAll(decimal, '.'));
    return Number.isFinite(number) ? number : null;
  }

  formatNumber(value: number, digits: string, withGroupSeparator = true): string {
    const culture = this.languageService.getCulture();
    return numberFormatFor(culture, digits, withGroupSeparator).format(value);
  }

  formatAmount(amount: number | string | null | undefined): string {
    return typeof amount === 'number' ? this.formatNumber(amount, '1.0-10', false) : (amount ?? '');
  }

  getFormattedShortDate(date: Date | string): string {
    return formatShortDate(date);
  }

  getFormattedShortDateAndTime(date: Date | string): string {
    return new DateTime(date).toLocalizedDateTimeFormat();
  }

  formatAssignmentDate(assignment: AssignmentModel): string {
    const date = assignment.getAssignmentDateUtc();
    const zone = assignment.veterinarian?.lastKnownTimeZoneIana;
    return assignment.isTreatment() || assignment.isVaccination()
      ? formatShortDate(date, zone)
      : new DateTime(date).toLocalizedDateTimeFormat(zone);
  }

  formatAssignmentPerformedDate(assignment: AssignmentModel): string {
    if (!assignment.isPerformed()) return '';
    const date = assignment.getPerformedOrAssignmentDateUtc();
    const zone = assignment.veterinarian?.lastKnownTimeZoneIana;
    return assignment.isVaccination()
      ? formatShortDate(date, zone)
      : new DateTime(date).toLocalizedDateTimeFormat(zone);
  }

  formatMedicationPackageContent({ amount, unit }: PackageContent): string | null {
    return joinPresent([this.formatAmount(amount), unit], ' ');
  }

  formatMedicationSubtitle(resourceKey: string, date: Date | string): string {
    return `${this.translate(resourceKey)} | ${new DateTime(date).toDateFormat()}`;
  }

  formatMedicationInstructionsStartAndDuration(
    { usageInstructions }: MedicationDto,
    veterinarian: VeterinarianDto | null | undefined,
  ): string | null {
    if (!usageInstructions) return null;
    const { durationOfAdministration, startUtc } = usageInstructions;
    if (!startUtc) return durationOfAdministration || null;
    const zone = veterinarian?.lastKnownTimeZoneIana;
    const from = this.translate('kalmio.ui.medication.medication-detail.text.duration-from');
    const start = formatDay(startUtc, zone);
    return joinPresent([durationOfAdministration, from, start], ' ');
  }

  formatMedicationInstructionsDosage({ usageInstructions }: MedicationDto): string | null {
    return joinPresent(
      [usageInstructions?.frequencyOfAdministration, usageInstructions?.routeOfAdministration],
      ', ',
    );
  }

  formatMedicationApplicationNoteByMedicationPlan(plan: PlanModel): string {
    return this.formatDose(plan, plan, plan.medication?.text);
  }

  formatMedicationApplicationNoteByMedicationAssignment(
    assignment: AssignmentModel,
    withMedicationName = true,
  ): string {
    const medicationName = withMedicationName ? assignment.medication?.text : null;
    return this.formatDose(assignment.plan, assignment, medicationName);
  }

  /** Such as "Carprofen, 1.5 piece, oral - 05.03.2025". */
  formatMedicationApplicationNote(
    amount: number,
    unitResourceKey: string,
    routeResourceKey: string,
    medicationName?: string | null,
    date?: Date | string | null,
  ): string {
    const unit = this.languageService.translateCount(unitResourceKey, amount);
    const dose = `${this.formatNumber(amount, '1.0-3')} ${unit}`;
    const note = joinPresent([medicationName, dose, this.translate(routeResourceKey)], ', ') ?? '';
    return date ? `${note} - ${new DateTime(date).toDateFormat()}` : note;
  }

  /** A dose is shown whole or not at all: without amount, unit or route the text is empty. */
  private formatDose(
    plan: PlanModel | undefined,
    how: {
      medicationUnit?: ReferenceDataItemDto;
      medicationRouteOfAdministration?: ReferenceDataItemDto;
    },
    medicationName: string | null | undefined,
  ): string {
    const amount = plan?.getPlanMedicationDetailsModel()?.amount;
    const { medicationUnit: unit, medicationRouteOfAdministration: route } = how;
    if (amount == null || !unit || !route) return '';
    return this.formatMedicationApplicationNote(
      amount,
      unit.resourceKey,
      route.resourceKey,
      medicationName,
    );
  }

  private get numberSymbols() {
    return numberSymbolsOf(this.languageService.getCulture());
  }

  private translate(resourceKey: string): string {
    return this.languageService.translate(resourceKey);
  }
}
