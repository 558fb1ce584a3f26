/*
 * Edits the core data of a profile in a reactive form and hands the result to the caller, who
 * decides what to do with it. Salutation and culture are held as select items, so the two
 * reference lists must be loaded before the profile can be copied into the form; an effect waits
 * for them. From then on validity and the chosen culture are reported through outputs, while the
 * form's content is read on demand. Reading needs the loaded cultures too, because the select
 * knows a culture by its id and the profile by its code.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { outputFromObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { combineLatest, map, take } from 'rxjs';
import type { ReferenceDataItemDto } from '#api/shared-records';
import type { UserUpdateModel } from '#api/user';
import { UtcDateConverter } from '#base/dates/utc-date-converter';
import { CommonService } from '#core/contracts/common-service';
import { AppValidators } from '#core/validation/app-validators';
import type { FormConfig } from '#core/validation/form-config';
import { ValidationConstraints } from '#core/validation/validation-constraints';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiKeyboardInsetDirective } from '#design-system/page/keyboard-inset';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { textControl } from '#shared/text-controls/text-controls';

/** What the form holds of a profile. */
export type UserCoreDataUpdateModel = Omit<UserUpdateModel, 'darkTheme'>;

/**
 * The entry for `dateOfBirth` comes after the spread, so it wins over a shared one of the same
 * name: the date may be left out, but a given one is checked.
 */
const CONSTRAINTS: FormConfig = {
  ...ValidationConstraints.CommonPersonalDataConstraints,
  dateOfBirth: { isRequired: false, validators: [AppValidators.birthDate()] },
};

/**
 * A function, because each select needs a control of its own; one shared instance would tie
 * salutation and culture together.
 */
const choice = () => new FormControl<SelectItem | null>(null);

/** Who the owner is, and how to reach the owner. */
@Component({
  selector: 'kal-user-core-data-form',
  imports: [
    KuiDatepickerInputComponent,
    KuiInputComponent,
    KuiKeyboardInsetDirective,
    KuiSelectComponent,
    LoadedComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './user-core-data-form.html',
  host: { class: 'block w-full' },
})
export class UserCoreDataFormComponent {
  private readonly commonService = inject(CommonService);
  private readonly formHelperService = inject(FormHelperService);

  /** Fills the form once, at the start. */
  readonly user = input<Partial<UserUpdateModel> | null>();

  /**
   * The names of the text controls must match the update model, since `getModel` spreads their
   * values into it unchanged.
   */
  protected readonly form = new FormGroup({
    salutation: choice(),
    title: textControl(),
    firstName: textControl(),
    lastName: textControl(),
    dateOfBirth: new FormControl<Date | null>(null),
    phoneNumber: textControl(),
    mobileNumber: textControl(),
    faxNumber: textControl(),
    website: textControl(),
    culture: choice(),
  });

  /**
   * Any status other than 'VALID' is reported as false, including 'PENDING'.
   */
  readonly validChange = outputFromObservable(
    this.form.statusChanges.pipe(map((status) => status === 'VALID')),
  );
  /** The identifier of the chosen culture; undefined for none. */
  readonly cultureChange = outputFromObservable(
    this.form.controls.culture.valueChanges.pipe(
      map((culture) => culture?.value as string | undefined),
    ),
  );

  /**
   * `combineLatest` waits for both lists, and `take(1)` stops after the first pair. A later
   * emission would otherwise run the effect again and overwrite what was typed.
   */
  protected readonly lists = new LoadedData(() =>
    combineLatest({
      salutations: this.commonService.onSalutations(),
      cultures: this.commonService.onCultures(),
    }).pipe(take(1)),
  );
  private readonly cultures = computed(() => this.lists.value()?.cultures ?? []);
  protected readonly cultureItems = computed(() => this.toItems(this.cultures()));
  protected readonly salutationItems = computed(() =>
    this.toItems(this.lists.value()?.salutations ?? []),
  );

  /**
   * `valueChanges` is silent until the first change, so the signal starts from the form's current
   * value.
   */
  private readonly value = toSignal(this.form.valueChanges, { initialValue: this.form.value });
  /**
   * Each number is required while the other is empty: with neither given both are, with both given
   * neither is.
   */
  protected readonly isPhoneRequired = computed(() => !this.value().mobileNumber);
  protected readonly isMobileRequired = computed(() => !this.value().phoneNumber);

  constructor() {
    // The validators are in place before the effect fills the form, so the first reported status
    // already reflects them.
    AppValidators.applyValidators(this.form, CONSTRAINTS);
    effect(() => {
      // `fill` reads `user` and other signals. Without `untracked` a new `user` input would run
      // the effect again and discard the edits.
      if (this.lists.value()) untracked(() => this.fill());
    });
  }

  /** The birth date as the backend takes it. */
  getUpdateModel(): UserCoreDataUpdateModel {
    const { dateOfBirth } = this.form.getRawValue();
    // Keeps the calendar day instead of the instant: local midnight of 31 December 1990 becomes
    // 1990-12-31T00:00:00.000Z, while a plain `toISOString` east of Greenwich would name 30
    // December.
    const birthDate = UtcDateConverter.convertBirthDate2UTC(dateOfBirth);
    return { ...this.getModel(), dateOfBirth: birthDate?.toISOString() ?? null };
  }

  /** The birth date as the application keeps it: the midnight at which the day begins here. */
  getModel(): UserCoreDataUpdateModel {
    // What remains in `texts` is passed on as typed, so an empty field stays '' and does not
    // become null.
    const { salutation, culture, dateOfBirth, ...texts } = this.form.getRawValue();
    // The culture's id is translated back to its code, such as 'en-GB'. No choice gives '' for the
    // culture and null for the salutation.
    return {
      ...texts,
      salutationId: (salutation?.value as string | undefined) ?? null,
      culture: this.cultures().find(({ id }) => id === culture?.value)?.culture ?? '',
      dateOfBirth: dateOfBirth?.toISOString() ?? null,
    };
  }

  private toItems(entries: readonly ReferenceDataItemDto[]): SelectItem[] {
    return entries.map((entry) => this.formHelperService.buildSelectListItem(entry));
  }

  private fill(): void {
    // If there is no profile when the lists arrive, the form stays empty, and a profile set later
    // does not fill it.
    const user = this.user();
    if (!user) return;
    // The profile names its culture by code, the select items by id, hence the detour through the
    // list.
    const cultureId = this.cultures().find(({ culture }) => culture === user.culture)?.id;
    // `setValue` throws when a control gets undefined, so a failed lookup must become null and an
    // absent text ''. Setting the whole group at once also yields a single status report.
    this.form.setValue({
      salutation: this.salutationItems().find(({ value }) => value === user.salutationId) ?? null,
      title: user.title ?? '',
      firstName: user.firstName ?? '',
      lastName: user.lastName ?? '',
      dateOfBirth: user.dateOfBirth ? new Date(user.dateOfBirth) : null,
      phoneNumber: user.phoneNumber ?? '',
      mobileNumber: user.mobileNumber ?? '',
      faxNumber: user.faxNumber ?? '',
      website: user.website ?? '',
      culture: this.cultureItems().find(({ value }) => value === cultureId) ?? null,
    });
  }
}
