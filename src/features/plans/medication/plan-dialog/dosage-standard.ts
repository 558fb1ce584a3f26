import { computed, inject, signal } from '@angular/core';
import type { MedicationDto } from '#api/medication';
import type { PatientWeight } from '#api/patient-records';
import { formatShortDate } from '#base/dates/format-date';
import { SortComparers } from '#base/sort-comparers';
import { type DosolixDosageByWeight, DosolixService } from '#core/contracts/dosolix-service';
import { FormatService } from '#core/contracts/format-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { findById } from '#core/models/referenced-data';
import type { SelectItem } from '#design-system/select/select-value';
import { LanguageService } from '#i18n/language-service';
import { type DosageData, DosageLookUp } from '../dosage-database/dosage-look-up';
import { findItem, type PlanForm } from './plan-form';

/** The fields for which the dosage database has a standard. */
const STANDARD_FIELDS = [
  'medicationUnit',
  'routeOfAdministration',
  'amountPerAdministration',
  'remainingMedicationAmount',
  'userFrequency',
  'userFrequencyUnit',
] as const;
type StandardField = (typeof STANDARD_FIELDS)[number];

interface Treatment extends DosageData {
  readonly patient: PatientModel;
  readonly medication: MedicationDto;
  readonly activePlan: PlanModel | null;
}

/** Fills the plan form from the dosage database, and tells where the owner's values deviate from it. */
export class DosageStandard {
  private readonly dosolixService = inject(DosolixService);
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);
  private readonly lookUp = inject(DosageLookUp);

  /** Set only when the database has dosages for the animal's species. */
  private readonly treatment = signal<Treatment | null>(null);

  readonly isOffered = computed(() => !!this.treatment());
  readonly diagnosisItems = computed(() =>
    this.lookUp.diagnosisItems().toSorted(SortComparers.byLabelAscending),
  );

  private readonly weighing = computed(() => {
    const { patient, latestWeight } = this.treatment() ?? {};
    return (
      latestWeight && {
        name: patient?.name ?? '',
        weight: this.formatService.getFormattedWeightValueWithUnit(latestWeight),
        date: formatShortDate(latestWeight.timeStampUtc),
      }
    );
  });

  readonly rangeItems = computed(() => {
    const weighing = this.weighing();
    const suffix = weighing ? ` (${weighing.name} ${weighing.weight})` : '';
    return this.lookUp.ranges().map((range): SelectItem => ({
      value: range.dosolixDosageByWeightModel.id,
      label: range.displayText + suffix,
    }));
  });

  readonly weightWarning = computed(() => {
    const weighing = this.weighing();
    if (!weighing || !this.form.values().dosolixDosagesByWeight) return '';
    return this.languageService.translate(
      'kalmio.ui.medication.medication-reminder.warning.dosolix-preselection-weight-warning',
      [
        { name: 'NAME', text: weighing.name },
        { name: 'WEIGHT', text: weighing.weight },
        { name: 'DATE_WEIGHT', text: weighing.date },
      ],
    );
  });

  /** False while an active plan keeps its own values. */
  private readonly isApplied = signal(false);

  /** For several doses a day, whose times the owner has to choose. */
  readonly intervalWarning = computed(() => {
    const interval = this.lookUp.frequency();
    if (!this.isApplied() || !interval?.remindersCount) return '';
    return this.languageService.translate(
      'kalmio.ui.medication.medication-reminder.warning.dosolix-repeat-after-in-hours-less-than-24',
      [{ name: 'HOURS', text: String(interval.hours) }],
    );
  });

  /** Identifiers for selects, texts for the other fields. */
  private readonly standard = computed((): Partial<Record<StandardField, string>> => {
    const [dosage, product] = [this.lookUp.dosage(), this.treatment()?.product];
    if (!dosage || !product) return {};
    const rangeId = String(this.form.values().dosolixDosagesByWeight?.value);
    return {
      medicationUnit: product.applicationUnit.id,
      routeOfAdministration: dosage.routeOfAdministration?.id,
      amountPerAdministration: this.form.toText(
        findById(dosage.specificDosageInfos, rangeId)?.numberOfUnits,
      ),
      remainingMedicationAmount: this.form.toText(product.numberOfApplicationUnits),
      userFrequency: this.lookUp.frequency()?.frequency,
      userFrequencyUnit: this.lookUp.frequency()?.frequencyUnit,
    };
  });

  private readonly deviations = computed(() => {
    const isPackageKnown = this.treatment()?.medication.amount != null;
    return STANDARD_FIELDS.filter((field) => {
      // Where the practice has named the package's content, the product's usual size is no standard.
      if (field === 'remainingMedicationAmount' && isPackageKnown) return false;
      const [entry, standard] = [this.form.values()[field], this.standard()[field]];
      const value = typeof entry === 'string' ? entry : entry?.value;
      return !!value && !!standard && value !== standard;
    });
  });
  readonly isDeviating = computed(() => this.deviations().length > 0);

  constructor(private readonly form: PlanForm) {}

  /** Preselects a field of application. It fills a new plan; an active plan keeps its values. */
  start(treatment: Treatment, proposedDiagnosisId?: string): void {
    if (!this.lookUp.coversSpeciesOf(treatment.patient)) return;
    this.treatment.set(treatment);
    const diagnosisId = this.savedChoices()?.dosolixFieldOfApplication || proposedDiagnosisId;
    const item = findItem(this.diagnosisItems(), diagnosisId);
    if (!item) return;
    this.form.group.patchValue({ dosolixFieldOfApplication: item });
    if (treatment.activePlan) this.selectDiagnosis();
    else this.applyDiagnosis();
  }

  warnsAbout(field: StandardField): boolean {
    return this.deviations().includes(field);
  }

  /** Replaces the form's values with the standard of the chosen field of application. */
  applyDiagnosis(): void {
    const { form } = this;
    this.isApplied.set(true);
    // An amount from the former field of application must not pass for that of the new one, which may have
    // no range for the animal's weight.
    if (form.values().amountPerAdministration === this.standard().amountPerAdministration) {
      form.group.controls.amountPerAdministration.reset();
    }
    this.selectDiagnosis();
    const standard = this.standard();
    form.group.patchValue({
      medicationUnit: findItem(form.unitItems(), standard.medicationUnit),
      routeOfAdministration: findItem(form.routeItems(), standard.routeOfAdministration),
      remainingMedicationAmount:
        form.toText(this.treatment()?.medication.amount) ||
        standard.remainingMedicationAmount ||
        '',
    });
    form.group.controls.userFrequency.reset(standard.userFrequency ?? '');
    form.group.controls.userFrequencyUnit.reset(
      findItem(form.frequencies, standard.userFrequencyUnit),
    );
    this.applyRange();

    const interval = this.lookUp.frequency();
    if (interval?.remindersCount) form.times.resetToEmptyFields(interval.remindersCount);
    else if (interval) form.times.reset();
  }

  applyRange(): void {
    const { amountPerAdministration } = this.standard();
    if (amountPerAdministration) this.form.group.patchValue({ amountPerAdministration });
  }

  private selectDiagnosis(): void {
    this.dosolixService.selectDiagnosis(
      String(this.form.values().dosolixFieldOfApplication?.value),
    );
    this.form.group.patchValue({
      dosolixDosagesByWeight: this.chosenRange() ?? this.rangeOfWeight(),
    });
  }

  /** The owner's choice stays in a reopened plan. After that it gives way to the animal's weight, if that is known. */
  private chosenRange(): SelectItem | null {
    if (this.isApplied() && this.treatment()?.latestWeight?.valueInKilograms) return null;
    const chosen = this.form.values().dosolixDosagesByWeight?.value;
    return findItem(this.rangeItems(), chosen ?? this.savedChoices()?.dosolixDosagesByWeight);
  }

  private rangeOfWeight(): SelectItem | null {
    const weight = this.treatment()?.latestWeight;
    const ranges = this.lookUp.ranges();
    const only = ranges.length === 1 && isOpenTo(ranges[0], weight) ? ranges[0] : null;
    const range = this.lookUp.rangeOf(weight) ?? only;
    return findItem(this.rangeItems(), range?.dosolixDosageByWeightModel.id);
  }

  private savedChoices() {
    return this.treatment()?.activePlan?.getPlanMedicationDetailsModel()?.customUserData;
  }
}

/** A missing bound excludes no weight. */
function isOpenTo(
  { dosolixDosageByWeightModel: range }: DosolixDosageByWeight,
  weight?: PatientWeight | null,
): boolean {
  const kilograms = weight?.valueInKilograms;
  const { weightRangeStartInKg: start, weightRangeEndInKg: end } = range;
  return !!kilograms && kilograms >= (start || 0) && kilograms <= (end || Infinity);
}
