/*
 * Collects the personal data, the credentials and the language of a newcomer in one reactive form
 * and hands them to the parent through `validResult`. The password rules and the localizations
 * come in as inputs, so `ngOnInit` completes the form with the password validators and the
 * preselected language. From then on each status change of the form yields either a converted
 * `PartialUserData` or null. After a refusal the parent can call `focusField` to lead the user
 * back to the field in question.
 */
import { Component, ElementRef, inject, input, type OnInit } from '@angular/core';
import { outputFromObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { map } from 'rxjs';
import type { LocalizationDto, PasswordRules } from '#api/reference-data';
import { UtcDateConverter } from '#base/dates/utc-date-converter';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppValidators } from '#core/validation/app-validators';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiPasswordComponent } from '#design-system/password/password';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { KuiTextComponent } from '#design-system/text/text';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import {
  passwordValidators,
  requiredTextControl,
  textControl,
} from '#shared/text-controls/text-controls';

/** What a newcomer enters in the first step. */
export interface PartialUserData {
  /**
   * Trimmed in `readResult`, whereas the names and the password are passed on as the form holds
   * them.
   */
  readonly email: string;
  readonly password: string;
  /**
   * The whole localization and not just its culture code, so whoever sends the data has to pick
   * the code out of it.
   */
  readonly culture: LocalizationDto;
  readonly firstName: string;
  readonly lastName: string;
  /** The UTC midnight of the calendar day. */
  readonly dateOfBirth: string | null;
}

/** The first step of a registration. The page's messages show next to the fields that they are about. */
@Component({
  selector: 'kal-sign-up-partial-user-data',
  imports: [
    KuiDatepickerInputComponent,
    KuiInputComponent,
    KuiLinkComponent,
    KuiPasswordComponent,
    KuiSelectComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './sign-up-partial-user-data.html',
  host: { class: 'block' },
})
export class SignUpPartialUserDataComponent implements OnInit {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly languageService = inject(LanguageService);
  private readonly formHelperService = inject(FormHelperService);

  readonly passwordRules = input.required<PasswordRules>();
  readonly localizations = input.required<readonly LocalizationDto[]>();

  /**
   * The password starts without the validators for the rules, because `passwordRules` cannot be
   * read before `ngOnInit`. The culture control holds an item of the select, which `readResult`
   * translates back into a localization.
   */
  protected readonly form = new FormGroup({
    firstName: requiredTextControl(),
    lastName: requiredTextControl(),
    dateOfBirth: new FormControl<Date | null>(null, AppValidators.birthDate()),
    email: requiredTextControl(AppValidators.email()),
    password: textControl(),
    culture: new FormControl<SelectItem | null>(null, AppValidators.required()),
  });

  /** Emits the entered data while the form is valid, else null. */
  readonly validResult = outputFromObservable(
    this.form.statusChanges.pipe(map((status) => (status === 'VALID' ? this.readResult() : null))),
  );

  /**
   * `valueChanges` does not emit on subscription, hence the explicit initial value.
   */
  protected readonly email = toSignal(this.form.controls.email.valueChanges, { initialValue: '' });
  /**
   * Filled once in `ngOnInit`; a later change of `localizations` does not rebuild the list.
   */
  protected cultureItems: readonly SelectItem[] = [];

  ngOnInit(): void {
    this.form.controls.password.setValidators(passwordValidators(this.passwordRules()));

    const current = this.languageService.getCurrentCulture();
    // The current language is known by its culture code, but the items of the select are compared
    // by id. So the code leads to a localization first, and its id then leads to the item: "de-DE"
    // finds the localization with id 7, say, and that finds the item with value 7.
    const preselected = this.localizations().find(({ culture }) => culture === current);
    this.cultureItems = this.localizations().map((localization) =>
      this.formHelperService.buildSelectListItem(localization),
    );
    const item = this.cultureItems.find(({ value }) => value === preselected?.id);
    // A current language that is not on offer leaves the field empty, and the required validator
    // then demands a choice.
    this.form.controls.culture.setValue(item ?? null);
  }

  focusField(name: 'email' | 'password'): void {
    // The focus has to go to a native input, not to the element around it that bears the control's
    // name. Hidden inputs are passed over, and without a match the focus stays where it is.
    this.host.querySelector<HTMLElement>(`[formControlName=${name}] input:not([hidden])`)?.focus();
  }

  protected gotoLogin(): void {
    // Keeps the query parameters of the present address, which a plain navigation would drop.
    void this.router.navigate(['/', AppRoutePaths.SignIn, AccountRoutePaths.Login], {
      queryParamsHandling: 'preserve',
    });
  }

  /**
   * Called for each status event that says VALID. Such an event also comes when the status was
   * VALID before, so every further edit of a valid form gives the parent a fresh result.
   */
  private readResult(): PartialUserData | null {
    // Takes out the three values that need a conversion; `others` keeps the first name, the last
    // name and the password.
    const { email, culture, dateOfBirth, ...others } = this.form.getRawValue();
    const localization = this.localizations().find(({ id }) => id === culture?.value);
    // A valid form can still give null here, namely when the chosen item matches none of the
    // present localizations.
    if (!localization) return null;
    return {
      ...others,
      email: email.trim(),
      culture: localization,
      dateOfBirth: UtcDateConverter.convertBirthDate2UTC(dateOfBirth)?.toISOString() ?? null,
    };
  }
}
