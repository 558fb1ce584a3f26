/*
 * Maps a medical entry to form controls and back, and reports validity and the first choice as
 * they change. Two effects feed the form: one sets the validators that suit the visible fields,
 * the other fills in the entry to edit. The owner of the form reads the result with
 * `getUpdateModel`.
 */
import { booleanAttribute, Component, computed, effect, input, untracked } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { distinctUntilChanged, map } from 'rxjs';
import { fromStoredDay, toStoredDay } from '#base/dates/calendar-day';
import { AppValidators } from '#core/validation/app-validators';
import type { FormConfig } from '#core/validation/form-config';
import { ValidationConstraints } from '#core/validation/validation-constraints';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiKeyboardInsetDirective } from '#design-system/page/keyboard-inset';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem, SelectValue } from '#design-system/select/select-value';
import { KuiTextareaComponent } from '#design-system/textarea/textarea';
import { textControl } from '#shared/text-controls/text-controls';
import type { MedicalDetail } from '../medical-detail';
import type { MedicalDetailDialogResources } from '../medical-detail-dialog-resources';

/** The fields of one entry of the medical data: up to two choices, a date and notes. */
@Component({
  selector: 'kal-medical-data-detail-form',
  imports: [
    KuiDatepickerInputComponent,
    KuiKeyboardInsetDirective,
    KuiSelectComponent,
    KuiTextareaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './medical-data-detail-form.html',
})
export class MedicalDataDetailFormComponent {
  readonly medicalDetail = input<MedicalDetail | null>(null);
  readonly firstDetailItems = input<readonly SelectItem[]>([]);
  readonly firstDetailFavorites = input<readonly SelectItem[]>([]);
  /** The second field is shown, and required, only when there are items for it. */
  readonly secondDetailItems = input<readonly SelectItem[]>([]);
  readonly resourceKeys = input.required<MedicalDetailDialogResources>();
  readonly showDateInput = input(false, { transform: booleanAttribute });

  protected readonly form = new FormGroup({
    firstDetailSelect: new FormControl<SelectValue | null>(null),
    secondDetailSelect: new FormControl<SelectValue | null>(null),
    date: new FormControl<Date | null>(null),
    notes: textControl(),
  });

  /**
   * Nothing is emitted on subscription, so a listener needs its own start value. The first status
   * passes even when it is invalid; after that, only a switch between valid and not valid does.
   */
  readonly validChange = outputFromObservable(
    this.form.statusChanges.pipe(
      map((status) => status === 'VALID'),
      distinctUntilChanged(),
    ),
  );
  /**
   * Filling the form from an entry emits too, so a listener learns the stored choice without any
   * action of the user.
   */
  readonly firstDetailChanged = outputFromObservable(
    this.form.controls.firstDetailSelect.valueChanges,
  );

  protected readonly showsSecondField = computed(() => this.secondDetailItems().length > 0);
  private readonly config = computed((): FormConfig => {
    // A transfusion is the entry that has all four fields.
    const { species, bloodGroup, date, notes } =
      ValidationConstraints.getCommonPatientBloodTransfusionConstraints();
    // Spreading `false` adds no key. Without second items and without a date, the configuration
    // holds just `firstDetailSelect` and `notes`, so the hidden fields bring no rules with them.
    return {
      firstDetailSelect: species,
      ...(this.showsSecondField() && { secondDetailSelect: bloodGroup }),
      ...(this.showDateInput() && { date }),
      notes,
    };
  });

  constructor() {
    effect(() => {
      const config = this.config();
      // Only `config` should trigger this effect; signals read while the validators are applied
      // must not become dependencies.
      untracked(() => AppValidators.applyValidators(this.form, config));
    });
    effect(() => {
      const detail = this.medicalDetail();
      // A new entry leaves the empty start values alone. Each new `medicalDetail` object
      // overwrites what has been typed so far.
      if (detail) untracked(() => this.fill(detail));
    });
  }

  /**
   * Does not check validity, so the caller has to do that first. For a new entry `id` is
   * undefined, and without a date so is `timeStampUtc`.
   */
  getUpdateModel(): MedicalDetail {
    const { firstDetailSelect, secondDetailSelect, date, notes } = this.form.getRawValue();
    const { id, timeStampUtc } = this.medicalDetail() ?? {};
    return {
      id,
      firstDetailItem: firstDetailSelect,
      secondDetailItem: secondDetailSelect,
      timeStampUtc: date ? toStoredDay(date, timeStampUtc) : undefined,
      notes,
    };
  }

  private fill({ firstDetailItem, secondDetailItem, timeStampUtc, notes }: MedicalDetail): void {
    // `setValue` throws when a control's value is undefined, so missing optional parts are turned
    // into null or an empty text.
    this.form.setValue({
      firstDetailSelect: firstDetailItem,
      secondDetailSelect: secondDetailItem ?? null,
      date: timeStampUtc ? fromStoredDay(timeStampUtc) : null,
      notes: notes ?? '',
    });
  }
}
