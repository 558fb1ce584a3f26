import { Component, computed, effect, inject, input, output, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { NonDomesticTravel } from '#api/patient-records';
import { fromStoredDay, toStoredDay } from '#base/dates/calendar-day';
import { GuidHelper } from '#base/guid-helper';
import { CommonService } from '#core/contracts/common-service';
import { AppValidators } from '#core/validation/app-validators';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiKeyboardInsetDirective } from '#design-system/page/keyboard-inset';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { KuiTextareaComponent } from '#design-system/textarea/textarea';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { textControl } from '#shared/text-controls/text-controls';

const ADD = {
  title:
    'kalmio.ui.shared.kal.kal-patient-extended-medical-data-non-domestic-travel-modal.headline-add',
  action: 'kalmio.ui.patient.patient-details.patient-details-add-note-dialog.buttons.add',
};
const EDIT = {
  title:
    'kalmio.ui.shared.kal.kal-patient-extended-medical-data-non-domestic-travel-modal.headline-edit',
  action: 'kalmio.ui.shared.kal.kal-patient-medical-data-modal.button.accept',
};

/** Enters a stay abroad or changes one. It stores nothing: the result goes into the opener's list. */
@Component({
  selector: 'kal-patient-details-add-non-domestic-travel-dialog',
  imports: [
    KuiDatepickerInputComponent,
    KuiDialogComponent,
    KuiKeyboardInsetDirective,
    KuiSelectComponent,
    KuiTextareaComponent,
    LoadedComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './patient-details-add-non-domestic-travel-dialog.html',
})
export default class PatientDetailsAddNonDomesticTravelDialogComponent extends DialogBase {
  private readonly commonService = inject(CommonService);
  private readonly formHelper = inject(FormHelperService);

  readonly nonDomesticTravel = input<NonDomesticTravel | null>();

  /** The list gives a new stay its position. */
  readonly nonDomesticTravelAdded = output<Omit<NonDomesticTravel, 'sortOrder'>>();
  readonly nonDomesticTravelEdited = output<NonDomesticTravel>();

  protected readonly texts = computed(() => (this.nonDomesticTravel() ? EDIT : ADD));
  protected readonly countries = new LoadedData(() => this.commonService.onCountries());
  protected readonly countryItems = computed(
    () =>
      this.countries.value()?.map((country) => this.formHelper.buildSelectListItem(country)) ?? [],
  );

  protected readonly form = new FormGroup({
    countries: new FormControl<SelectItem | null>(null, AppValidators.required()),
    startDate: new FormControl<Date | null>(null, AppValidators.date()),
    endDate: new FormControl<Date | null>(null, AppValidators.date()),
    region: textControl(),
    notes: textControl(),
  });
  protected readonly status = toSignal(this.form.statusChanges);

  constructor() {
    super();
    effect(() => {
      const stay = this.nonDomesticTravel();
      if (stay && this.countries.value()) untracked(() => this.fill(stay));
    });
  }

  protected addNonDomesticTravel(): void {
    const { countries, startDate, endDate, region, notes } = this.form.getRawValue();
    const country = this.countries.value()?.find(({ id }) => id === countries?.value);
    const stay = this.nonDomesticTravel();
    const entered = {
      countryId: country?.id ?? '',
      countryResourceKey: country?.resourceKey,
      regionText: region,
      startUtc: startDate ? toStoredDay(startDate, stay?.startUtc) : undefined,
      endUtc: endDate ? toStoredDay(endDate, stay?.endUtc) : undefined,
      notes,
    };
    if (stay) this.nonDomesticTravelEdited.emit({ ...stay, ...entered });
    else this.nonDomesticTravelAdded.emit({ id: GuidHelper.GenerateGuid(), ...entered });
    this.close();
  }

  private fill({ countryId, startUtc, endUtc, regionText, notes }: NonDomesticTravel): void {
    this.form.reset({
      countries: this.countryItems().find(({ value }) => value === countryId) ?? null,
      startDate: startUtc ? fromStoredDay(startUtc) : null,
      endDate: endUtc ? fromStoredDay(endUtc) : null,
      region: regionText || '',
      notes: notes || '',
    });
  }
}
