/*
 * Loads a medication's product, the reference lists and the animal's weight, and turns them into a
 * choice of fields of application and a table of doses by weight. Loading and selecting go through
 * a DosolixService that belongs to this panel alone; its streams feed the look-up, whose signals
 * the computed texts and rows read. The loaded product and the owner's choice are emitted to the
 * parent, while a choice saved with the active plan is selected again by an effect. Without a
 * product id, or with a product that has no fields, the panel hides itself.
 */
import { Component, computed, effect, inject, input, output, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { DosolixProductDto } from '#api/dosolix';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { escapeMarkup } from '#base/escape-markup';
import { DosolixService } from '#core/contracts/dosolix-service';
import { FormatService } from '#core/contracts/format-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { findById } from '#core/models/referenced-data';
import { TimeUnitResourceKey } from '#core/models/type-identifiers/time-unit';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiSelectComponent } from '#design-system/select/select';
import { isCustomValue, type SelectValue } from '#design-system/select/select-value';
import { KuiTableComponent, type KuiTableRow } from '#design-system/table/table';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { type DosageData, DosageLookUp, provideDosageLookUp } from './dosage-look-up';

/** What the dosage database says about a medication for the animal's species and weight. */
@Component({
  selector: 'kal-dosolix-details',
  imports: [
    KuiAlertComponent,
    KuiDefinitionListComponent,
    KuiDefinitionListItemComponent,
    KuiSelectComponent,
    KuiTableComponent,
    LoadedComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './dosolix-details.html',
  providers: [provideDosageLookUp()],
  host: { '[class.hidden]': '!hasDiagnoses()' },
})
export class DosolixDetailsComponent {
  /**
   * The same instance that the look-up injects, as both come from this component's providers.
   * Selecting a diagnosis here therefore changes the look-up's dosage and ranges.
   */
  private readonly dosolixService = inject(DosolixService);
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);
  protected readonly lookUp = inject(DosageLookUp);

  readonly medicationPlansGroup = input.required<MedicationPlansGroup>();
  readonly medicationUnits = input<ReferenceDataItemDto[]>([]);
  readonly medicationRoutesOfAdministration = input<ReferenceDataItemDto[]>([]);

  readonly dosolixProductRetrieved = output<DosolixProductDto | null>();
  readonly dosolixDiagnosisIdSelected = output<string>();

  /** True while a product is still loading, so that its skeleton shows. */
  protected readonly hasDiagnoses = computed(
    () =>
      !!this.medicationPlansGroup().medication?.lumoProductId &&
      this.lookUp.diagnoses()?.length !== 0,
  );

  /**
   * Empty lists from the parent make the look-up fetch them itself, while filled ones are used as
   * they are. The second function supplies the patient to load for, or null if the group has none.
   */
  protected readonly data = new LoadedData(
    (patient: PatientModel) =>
      this.lookUp.load(patient, this.medicationPlansGroup().medication?.lumoProductId ?? null, {
        units: this.medicationUnits(),
        routes: this.medicationRoutesOfAdministration(),
      }),
    () => this.medicationPlansGroup().patient ?? null,
  );

  protected readonly diagnosisField = new FormControl<SelectValue | null>(null);

  /** The choices that were saved with the active plan. */
  protected readonly planSettings = computed(
    () =>
      this.medicationPlansGroup().getActivePlan()?.getPlanMedicationDetailsModel()?.customUserData,
  );
  /**
   * Undefined without a plan, before the fields are known, and when the saved field is not among
   * those of the product.
   */
  protected readonly preselectedItem = computed(() =>
    this.lookUp
      .diagnosisItems()
      .find(({ value }) => value === this.planSettings()?.dosolixFieldOfApplication),
  );

  /**
   * An empty string means no warning. Otherwise the text depends on whether a species is recorded
   * at all: a key or free text such as "Axolotl" gives the message that nothing matches, and
   * neither of them the one about a missing species.
   */
  protected readonly noMatchingSpeciesWarning = computed(() => {
    const { patient } = this.medicationPlansGroup();
    if (!patient || this.lookUp.coversSpeciesOf(patient)) return '';
    return this.languageService.translate(
      patient.speciesResourceKey || patient.speciesText
        ? 'kalmio.ui.medication.medication-reminder.warning.dosolix-no-matching-species'
        : 'kalmio.ui.medication.medication-reminder.warning.dosolix-unknown-species',
      this.dosolixService.getNoSpeciesWarningMessageTranslationParameters(patient),
    );
  });

  /**
   * Prefers the key from the loaded reference list and falls back to the one that the dosage
   * itself carries, which also covers the time before the list has arrived.
   */
  protected readonly routeKey = computed(() => {
    const route = this.lookUp.dosage()?.routeOfAdministration;
    return (
      findById(this.data.value()?.routes, route?.id)?.resourceKey ?? route?.textResourceKey ?? ''
    );
  });

  /**
   * Empty when the dosage has no repeat interval or one of 0 hours. The hours select the plural
   * form of the sentence, and the frequency, which is text and so converted first, that of its
   * unit. The longer sentence is used only with a reminder count other than 0.
   */
  protected readonly frequencyText = computed(() => {
    const interval = this.lookUp.frequency();
    if (!interval) return '';
    const key = interval.remindersCount
      ? 'kalmio.ui.medication.medication-detail.dosolix.user-frequency-with-hours-message'
      : 'kalmio.ui.medication.medication-detail.dosolix.user-frequency-message';
    return this.languageService.translateCount(key, interval.hours, [
      { name: 'FREQUENCY', text: interval.frequency },
      {
        name: 'FREQUENCY_UNIT',
        text: this.languageService.translateCount(
          TimeUnitResourceKey[interval.frequencyUnit],
          Number(interval.frequency),
        ),
      },
      { name: 'HOURS', text: String(interval.hours) },
    ]);
  });

  protected readonly rows = computed((): KuiTableRow[] => {
    const data = this.data.value();
    if (!data) return [];
    // Without a product or a matching unit the key is undefined, and the cell shows the amount
    // alone.
    const unitKey = findById(data.units, data.product?.applicationUnit.id)?.resourceKey;
    const rangeOfWeight = this.lookUp.rangeOf(data.latestWeight);
    return this.lookUp.ranges().map((range) => {
      // Comparing by identity works because rangeOf returns an element of the same ranges array.
      // As it stops at the first match, at most one row is marked: 20 kg falls to 10 - 20 kg and
      // not to the range that starts at 20.
      const highlighted = range === rangeOfWeight;
      // A range without a number of units is shown as 0.
      const count = range.dosolixDosageByWeightModel.numberOfUnits ?? 0;
      // The pattern asks for at least one digit before the decimal point and up to three after it,
      // so 0.5 keeps its decimal and 2 gets none.
      const amount = this.formatService.formatNumber(count, '1.0-3');
      const unit = unitKey ? this.languageService.translateCount(unitKey, count) : '';
      // The table cells are markup, so the weight line, which contains the animal's name, is
      // escaped before it is joined to the line break.
      const weightLine = highlighted ? this.weightLine(data) : '';
      return {
        highlighted,
        columns: [
          `${range.displayText}<br />${escapeMarkup(weightLine)}`,
          escapeMarkup(`${amount} ${unit}`),
        ],
      };
    });
  });

  constructor() {
    // Emits after each completed load, with null if there is no product. The emit is untracked
    // because the parent's handler runs inside it, and signals read there would otherwise trigger
    // this effect again.
    effect(() => {
      const data = this.data.value();
      if (data) untracked(() => this.dosolixProductRetrieved.emit(data.product));
    });
    // Depends on the saved settings alone. When they change, as when a plan is set or deleted, the
    // owner's unsaved choice is dropped and the saved field selected, or undefined passed on if
    // there is none.
    effect(() => {
      const saved = this.planSettings()?.dosolixFieldOfApplication;
      untracked(() => {
        this.diagnosisField.reset();
        this.dosolixService.selectDiagnosis(saved);
      });
    });
  }

  /**
   * Ignores a cleared field and free text, so the dosage selected before stays in place. A real
   * choice updates this panel's table and is also reported to the parent, for the plan form to
   * start from.
   */
  protected setSelectedDiagnosisItem(item: SelectValue | null): void {
    if (!item || isCustomValue(item)) return;
    this.dosolixService.selectDiagnosis(String(item.value));
    this.dosolixDiagnosisIdSelected.emit(String(item.value));
  }

  /**
   * Empty if the name or the weight is missing. The name goes in as it is, so the caller has to
   * escape the result.
   */
  private weightLine({ latestWeight }: DosageData): string {
    const name = this.medicationPlansGroup().patient?.name;
    if (!name || !latestWeight) return '';
    return this.languageService.translate(
      'kalmio.ui.medication.medication_detail.dosolix-table.patient-weight',
      [
        { name: 'PATIENT_NAME', text: name },
        {
          name: 'PATIENT_WEIGHT',
          text: this.formatService.getFormattedWeightValueWithUnit(latestWeight),
        },
      ],
    );
  }
}
