import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, type ValidatorFn } from '@angular/forms';
import { quietly } from '#api/quiet-requests';
import { FormatService } from '#core/contracts/format-service';
import { PatientService } from '#core/contracts/patient-service';
import { UserService } from '#core/contracts/user-service';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import type { PatientModel } from '#core/models/patients/patient-model';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLoadingDataComponent } from '#design-system/loading-data/loading-data';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { KuiTextComponent } from '#design-system/text/text';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { textControl } from '#shared/text-controls/text-controls';
import { practicesToCall, requestUnknownSettings } from '../keep-emergency-ready';
import { ChocolateCalculatorService, type DangerOfLifeLevel } from './chocolate-calculator-service';

const KILOGRAMS_PER_POUND = 0.45359237;
const toKilograms = (weight: number, isInPounds: boolean) =>
  isInPounds ? weight * KILOGRAMS_PER_POUND : weight;

const CANINE_ID = '9008e7c6-e8bb-41b9-8dac-0cd0da5847cc';
const CANINE_KEY = 'referencedata.patientspecies.canine';

/** A typed species can mean a dog, as "Collie" does. */
const hasKnownSpecies = ({ speciesId, speciesText, speciesResourceKey }: PatientModel) =>
  !!speciesId || (!speciesText && !!speciesResourceKey);

const ADVICE: Record<DangerOfLifeLevel, string> = {
  MEDIUM: 'kalmio.ui.dashboard.emergency.chocolate-calculator.danger-of-life-level-medium-message',
  HIGH: 'kalmio.ui.dashboard.emergency.chocolate-calculator.danger-of-life-level-high-message',
};

/** The other validators let a text of blanks pass, which would count as 0. */
const notBlank: ValidatorFn = ({ value }) => (String(value).trim() ? null : { required: {} });

/** Tells how dangerous the chocolate is that a dog has eaten. No failed request keeps it from calculating. */
@Component({
  selector: 'kal-chocolate-calculator',
  imports: [
    ComesIntoViewDirective,
    KuiAlertComponent,
    KuiButtonComponent,
    KuiDialogComponent,
    KuiDividerLineComponent,
    KuiHeadlineComponent,
    KuiInputComponent,
    KuiLoadingDataComponent,
    KuiSelectComponent,
    KuiTextBlockComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  templateUrl: './chocolate-calculator.html',
})
export default class ChocolateCalculatorComponent extends DialogBase {
  private readonly chocolateCalculatorService = inject(ChocolateCalculatorService);
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);
  private readonly patientService = inject(PatientService);
  private readonly userService = inject(UserService);

  /** What the opener has loaded already is not requested again, so that it is there without a connection. */
  readonly knownPatients = input<readonly PatientModel[]>();

  protected readonly veterinarians = practicesToCall();
  protected readonly illustration = PageHeaderIllustrations.vergiftung;
  protected readonly chocolateSelectItems =
    this.chocolateCalculatorService.getChocolateSelectItems();

  protected readonly userSettings = requestUnknownSettings();
  private readonly patients = new LoadedData(
    async () => this.knownPatients() ?? quietly(() => this.patientService.getPatientsWithFilter()),
  );
  /** Decided when the form comes into view: a unit that changed later would turn 20 kg into 20 lb. */
  protected readonly usesPounds = computed(
    () =>
      !this.userSettings.isLoading() &&
      !!untracked(this.userService.lastUserSettings)?.usesPoundsInsteadOfKilograms,
  );

  protected readonly formGroup = new FormGroup({
    patientWeight: this.positiveNumberControl(),
    chocolateAmount: this.positiveNumberControl(),
    chocolateType: new FormControl<SelectItem | null>(null, AppValidators.required()),
  });
  private readonly formStatus = toSignal(this.formGroup.statusChanges);
  protected readonly isFormValid = computed(() => this.formStatus() === 'VALID');

  /** Every change of an entry hides the result, which no longer belongs to the form. */
  protected readonly result = linkedSignal<
    unknown,
    { level: DangerOfLifeLevel; text: string } | null
  >({
    source: toSignal(this.formGroup.valueChanges),
    computation: () => null,
  });

  private readonly weightField = viewChild('weightField', { read: ElementRef<HTMLElement> });
  /** Until the field is left. */
  protected isWeightTapped = false;
  /** The dog's weight as recorded. The field shows it rounded, which could make a dangerous amount look harmless. */
  private filledInWeight?: { readonly text: string; readonly inKg: number };

  constructor() {
    super();
    effect(() => {
      const patients = this.patients.value();
      if (patients && !this.userSettings.isLoading()) this.preselectPatientWeight(patients);
    });
  }

  /**
   * Whoever taps the filled-in weight is about to type another, which must replace it instead of adding digits to it.
   * Another tap sets the caret.
   */
  protected selectFilledInWeight(): void {
    const editor = this.weightEditor;
    const isPartSelected = editor?.selectionStart !== editor?.selectionEnd;
    if (!this.isWeightTapped && !isPartSelected && editor?.value === this.filledInWeight?.text) {
      editor?.select();
    }
    this.isWeightTapped = true;
  }

  protected calculateIngestedAmountOfTheobromine(): void {
    const { patientWeight, chocolateAmount, chocolateType: item } = this.formGroup.getRawValue();
    const weight = this.formatService.parseStringNumber(patientWeight);
    const chocolateAmountInGram = this.formatService.parseStringNumber(chocolateAmount);
    if (this.formGroup.invalid || !weight || !chocolateAmountInGram || !item) return;

    const service = this.chocolateCalculatorService;
    const chocolateType = service.getChocolateDataBy(item.value);
    const petWeightInKg =
      patientWeight === this.filledInWeight?.text
        ? this.filledInWeight.inKg
        : toKilograms(weight, this.usesPounds());
    const ingested = service.calculateIngestedAmountOfTheobromine({
      chocolateAmountInGram,
      petWeightInKg,
      chocolateType,
    });
    const level = service.getDangerOfLifeLevel(ingested, chocolateType);
    this.result.set({ level, text: this.getFullDangerOfLifeAlertText(ingested, level) });
  }

  private getFullDangerOfLifeAlertText(ingested: number, level: DangerOfLifeLevel): string {
    const amount = {
      name: 'INGESTED_THEOBROMINE',
      text: this.formatService.formatNumber(ingested, '1.0-3'),
    };
    return [
      'kalmio.ui.dashboard.emergency.chocolate-calculator.danger-of-live-level-message',
      ADVICE[level],
      'kalmio.ui.dashboard.emergency.chocolate-calculator.symptoms-message',
    ]
      .map((key) => this.languageService.translate(key, [amount]))
      .join(' ');
  }

  private get weightEditor(): HTMLInputElement | null | undefined {
    return this.weightField()?.nativeElement.querySelector('input');
  }

  private preselectPatientWeight(patients: readonly PatientModel[]): void {
    const { patientWeight } = this.formGroup.controls;
    // Any that may be a dog can have eaten the chocolate, also one that was never weighed.
    const [dog, ...others] = patients.filter(
      (one) => !one.deceased && (this.isPatientTypeOfCanine(one) || !hasKnownSpecies(one)),
    );
    const weight = dog && this.isPatientTypeOfCanine(dog) ? dog.weight : undefined;
    const shown = this.usesPounds() ? weight?.valueInPounds : weight?.valueInKilograms;
    if (!weight || !shown || others.length || patientWeight.dirty) return;
    const text = this.usesPounds()
      ? this.formatService.formatWeightPound(shown)
      : this.formatService.formatWeightKg(shown);
    const inKg = toKilograms(weight.value, weight.userUsesPoundsInsteadOfKilograms);
    this.filledInWeight = { text, inKg };
    patientWeight.setValue(text);
    // Whoever has tapped the field meanwhile is about to type. That must replace the weight, not add digits to it.
    const editor = this.weightEditor;
    if (editor === document.activeElement) editor?.select();
  }

  private isPatientTypeOfCanine({
    speciesId,
    speciesText,
    speciesResourceKey,
  }: PatientModel): boolean {
    if (speciesId) return speciesId === CANINE_ID;
    if (speciesText) return speciesText === this.languageService.translate(CANINE_KEY);
    return speciesResourceKey?.toLowerCase() === CANINE_KEY;
  }

  private positiveNumberControl(): FormControl<string> {
    return textControl(notBlank, AppValidators.weight(this.formatService));
  }
}
