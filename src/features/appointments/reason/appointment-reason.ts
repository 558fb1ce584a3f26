/*
 * Holds a form of category, employee and free text, fills it from the inputs and emits its status
 * and value. The inputs and the selected reason feed computed lists, and three effects write the
 * outcome back into the controls. A new reason thus passes through the list of employees and may
 * replace the chosen one. The writes are untracked, so that an effect depends only on the signals
 * it reads before them.
 */
import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { outputFromObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { AppointmentCategoryModel, AppointmentTimeSlotModel } from '#api/appointment-records';
import type { AppointmentCategoryType } from '#api/enumerations';
import { escapeMarkup } from '#base/escape-markup';
import { AppValidators } from '#core/validation/app-validators';
import { KuiSelectComponent } from '#design-system/select/select';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { KuiTextareaComponent } from '#design-system/textarea/textarea';
import { LanguageService } from '#i18n/language-service';
import { textControl } from '#shared/text-controls/text-controls';
import { ANY_EMPLOYEE, type ReasonData, type ReasonItem } from './reason-data';

/**
 * The display name is also the value, and it is what a slot's category and the initial category
 * are compared with, so the names have to match exactly.
 */
function toItem({ displayName, remark }: AppointmentCategoryModel): ReasonItem {
  return { label: displayName, value: displayName, subtext: remark };
}

/** Why the owner comes, whom they want to see, and what else the practice should know. */
@Component({
  selector: 'kal-appointment-reason',
  imports: [KuiSelectComponent, KuiTextareaComponent, KuiTextBlockComponent, ReactiveFormsModule],
  templateUrl: './appointment-reason.html',
  host: { class: 'block' },
})
export class AppointmentReasonComponent {
  private readonly languageService = inject(LanguageService);

  protected readonly form = new FormGroup({
    reason: new FormControl<ReasonItem | null>(null, AppValidators.required()),
    employee: new FormControl<ReasonItem | null>(null),
    info: textControl(),
  });

  /** Only used to list the employees of a category. */
  readonly timeslots = input<readonly AppointmentTimeSlotModel[]>([]);
  readonly categories = input<readonly AppointmentCategoryModel[]>([]);
  /** Categories of this type are suggested; a single one is preselected. */
  readonly favoriteCategoryType = input<AppointmentCategoryType | null>();
  readonly initalReasonText = input<string | null>();
  /** The display name of the category to preselect. */
  readonly initialCategory = input<string | null>();
  /** For a request that cannot carry the owner's free text, which would be lost unnoticed. */
  readonly hideInfo = input(false, { transform: booleanAttribute });

  readonly statusChange = outputFromObservable(this.form.statusChanges);
  /**
   * A disabled control is left out of this value: a category without named employees gives no
   * employee at all, whereas "anyone" gives an item with an empty value.
   */
  readonly valueChange = outputFromObservable<ReasonData>(this.form.valueChanges);

  /**
   * Undefined until the control first changes, since valueChanges does not replay the present
   * value.
   */
  private readonly selectedReason = toSignal(this.form.controls.reason.valueChanges);
  protected readonly remark = computed(() => escapeMarkup(this.selectedReason()?.subtext ?? ''));

  protected readonly categoryItems = computed(() => this.categories().map(toItem));
  protected readonly favoriteItems = computed(() =>
    this.categories()
      .filter(({ type }) => type === this.favoriteCategoryType())
      .map(toItem),
  );
  /**
   * An initial category takes precedence, and an unknown one preselects nothing instead of falling
   * back to the favourites. Two favourites preselect nothing either.
   */
  private readonly preselectedReason = computed(() => {
    const initial = this.initialCategory();
    if (initial) return this.categoryItems().find(({ value }) => value === initial);
    return this.favoriteItems().length === 1 ? this.favoriteItems()[0] : undefined;
  });

  /** "Anyone" first, then the employees who have slots of the selected category. */
  protected readonly employeeItems = computed((): ReasonItem[] => {
    const reason = this.selectedReason();
    const names = this.timeslots()
      .filter(({ category, employeeName }) => employeeName && category === reason?.value)
      .map(({ employeeName }) => employeeName);
    // An employee with many slots is listed once, in the order of the first slot. Without a reason
    // no slot matches, and "anyone" is left alone.
    return [
      { label: this.languageService.translate(ANY_EMPLOYEE), value: '' },
      ...[...new Set(names)].map((name) => ({ label: name, value: name })),
    ];
  });

  constructor() {
    const { reason, info } = this.form.controls;
    effect(() => {
      // Read before the check, because pristine is no signal: this read is what makes the effect
      // run again for another text.
      const text = this.initalReasonText() ?? '';
      // Another language brings another text, which must not replace the owner's own.
      if (info.pristine) untracked(() => info.reset(text));
    });
    // Without a preselected item the present reason stays. New categories build new items, so the
    // effect then sets the preselected reason again.
    effect(() => {
      const preselected = this.preselectedReason();
      if (preselected) untracked(() => reason.reset(preselected));
    });
    effect(() => {
      const items = this.employeeItems();
      untracked(() => this.offerEmployees(items));
    });
  }

  /**
   * Compares by value, because the items are built anew each time. If Dr B is chosen and the
   * category changes to one that only Dr C serves, the choice falls back to "anyone". With no
   * employees the control is disabled as well.
   */
  private offerEmployees([anyone, ...employees]: readonly ReasonItem[]): void {
    const { employee } = this.form.controls;
    const chosen = employees.find(({ value }) => value === employee.value?.value);
    employee.reset({ value: chosen ?? anyone, disabled: !employees.length });
  }
}
