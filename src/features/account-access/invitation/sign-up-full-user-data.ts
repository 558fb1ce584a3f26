/*
 * Shows the prepared data of an invited client, lets it be corrected in dialogs and asks for a
 * password. Corrections are held in local signals that start from the inputs, and nothing is saved
 * here. An effect combines them with the password and the validity checks, and emits either the
 * complete data or null whenever one of the signals it has read changes. The parent thus learns at
 * once when a complete form becomes incomplete again.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { CountryDto, LocalizationDto, PasswordRules } from '#api/reference-data';
import type { AddressDto, ReferenceDataItemDto } from '#api/shared-records';
import type { UserDto, UserUpdateModel } from '#api/user';
import { UserService } from '#core/contracts/user-service';
import { toUpdateUserModel } from '#core/services/user/to-update-user-model';
import { KuiAccordionComponent } from '#design-system/accordion/accordion';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiPasswordComponent } from '#design-system/password/password';
import { KuiTextComponent } from '#design-system/text/text';
import { UserAddressDataShowComponent } from '#features/account/address/user-address-data-show';
import { UserCoreDataShowComponent } from '#features/account/core-data/user-core-data-show';
import {
  loadUserCoreDataEditDialog,
  loadUserEditAddressDialog,
} from '#features/account/owner-dialogs';
import { TranslatePipe } from '#i18n/translate-pipe';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { passwordValidators, textControl } from '#shared/text-controls/text-controls';

/** Everything that completes an account which a practice has prepared. */
export interface FullUserData {
  readonly user: UserUpdateModel;
  readonly address: AddressDto;
  readonly password: string;
}

/** The form in which an invited client checks the data that the practice has, and chooses a password. */
@Component({
  selector: 'kal-sign-up-full-user-data',
  imports: [
    KuiAccordionComponent,
    KuiAccordionItemComponent,
    KuiInputComponent,
    KuiPasswordComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TranslatePipe,
    UserAddressDataShowComponent,
    UserCoreDataShowComponent,
  ],
  templateUrl: './sign-up-full-user-data.html',
  host: { class: 'flex flex-col gap-6' },
})
export class SignUpFullUserDataComponent implements OnInit {
  private readonly userService = inject(UserService);
  private readonly openDialog = dialogOpener();

  readonly passwordRules = input.required<PasswordRules>();
  readonly localizations = input.required<readonly LocalizationDto[]>();
  readonly countries = input.required<readonly CountryDto[]>();
  readonly salutations = input.required<readonly ReferenceDataItemDto[]>();
  readonly email = input.required<string>();
  readonly user = input.required<UserDto>();
  readonly address = input.required<AddressDto | null>();

  /** Emits the data while the form is valid, else null. */
  readonly validResult = output<FullUserData | null>();

  /**
   * The e-mail address is shown but cannot be changed. A disabled control does not count towards
   * the validity of the group, so `form.valid` depends on the password alone.
   */
  protected readonly form = new FormGroup({
    email: new FormControl({ value: '', disabled: true }, { nonNullable: true }),
    password: textControl(),
  });
  /**
   * Undefined until the control first reports a change, since `valueChanges` does not emit on
   * subscription.
   */
  private readonly password = toSignal(this.form.controls.password.valueChanges);

  // Corrections stay on this page until the account is completed.
  protected readonly editedUser = linkedSignal(() => this.user());
  /**
   * A correction replaces the value until the input itself changes, which resets it. Null means
   * that there is no address yet.
   */
  protected readonly editedAddress = linkedSignal(() => this.address());
  protected readonly isUserValid = computed(() =>
    this.userService.validateRequiredUserFields(this.editedUser()),
  );
  protected readonly isAddressValid = computed(() =>
    this.userService.validateRequiredAddressFields(this.editedAddress()),
  );

  constructor() {
    effect(() => this.validResult.emit(this.readResult()));
  }

  ngOnInit(): void {
    this.form.controls.email.setValue(this.email());
    // The rules are a required input and cannot be read in the constructor, so the validators are
    // added here.
    this.form.controls.password.setValidators(passwordValidators(this.passwordRules()));
    // New validators take effect only at the next validation; without this call the control would
    // keep its earlier status.
    this.form.controls.password.updateValueAndValidity();
  }

  protected async onEditUser(): Promise<void> {
    // The dialog starts from the corrected data, so a second edit builds on the first.
    const dialog = await this.openDialog(loadUserCoreDataEditDialog, () => ({
      inPlaceEditData: this.editedUser(),
    }));
    dialog?.events.inPlaceEditCompleted.subscribe((user) => this.editedUser.set(user));
  }

  protected async onEditAddress(): Promise<void> {
    // A missing address opens the dialog with an empty record instead of null.
    const dialog = await this.openDialog(loadUserEditAddressDialog, () => ({
      inPlaceEditData: this.editedAddress() ?? {},
      countries: this.countries(),
    }));
    dialog?.events.inPlaceEditCompleted.subscribe((address) => this.editedAddress.set(address));
  }

  private readResult(): FullUserData | null {
    // Both signals are read before any check. `form.valid` is not a signal, and while it is false
    // the checks after it are skipped, so reading the password here is what makes the effect run
    // again after typing.
    const [password, address] = [this.password(), this.editedAddress()];
    const isComplete = this.form.valid && this.isUserValid() && this.isAddressValid();
    // The password and address are tested themselves too, which also rules out null for the result
    // below.
    if (!isComplete || !password || !address) return null;
    return { user: toUpdateUserModel(this.editedUser()), address, password };
  }
}
