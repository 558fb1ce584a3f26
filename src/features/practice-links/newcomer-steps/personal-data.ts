/*
 * Joins two independent forms, one for the person and one for the address, into a single
 * PersonalData value for the parent. Each form's validChange writes its model into a signal or
 * clears that signal, and an effect combines the two and emits the result. Choosing a language in
 * the first form also switches the language of the whole app at once.
 */
import { booleanAttribute, Component, effect, inject, input, output, signal } from '@angular/core';
import type { CountryDto, LocalizationDto } from '#api/reference-data';
import type { AddressDto } from '#api/shared-records';
import type { Culture } from '#base/culture';
import { AddressType } from '#core/models/type-identifiers/address-type';
import { KuiAccordionComponent } from '#design-system/accordion/accordion';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import { EditAddressComponent } from '#features/account/address/edit-address';
import {
  UserCoreDataFormComponent,
  type UserCoreDataUpdateModel,
} from '#features/account/core-data/user-core-data-form';
import { LanguageService } from '#i18n/language-service';
import type { PersonalData } from './newcomer';

/** The step in which a newcomer enters name, phone number, language and address. */
@Component({
  selector: 'kal-newcomer-personal-data',
  imports: [
    EditAddressComponent,
    KuiAccordionComponent,
    KuiAccordionItemComponent,
    UserCoreDataFormComponent,
  ],
  template: `
    <kui-accordion>
      <kui-accordion-item
        expanded
        headline="kalmio.ui.dashboard-account.account-overview.personal-information.headline"
        infoTextLevel="error"
        [infoText]="hint(!!$userCoreData())"
      >
        <kal-user-core-data-form
          #userForm
          [user]="user"
          (validChange)="$userCoreData.set($event ? userForm.getUpdateModel() : undefined)"
          (cultureChange)="switchLanguage($event)"
        />
      </kui-accordion-item>
      <kui-accordion-item
        expanded
        headline="kalmio.ui.dashboard-account.account-overview.address-information.headline"
        infoTextLevel="error"
        [infoText]="hint(!!$addressData())"
      >
        <kal-edit-address
          #addressForm
          [address]="address"
          [countries]="countries()"
          (validChange)="$addressData.set($event ? addressForm.getUpdateModel() : undefined)"
        />
      </kui-accordion-item>
    </kui-accordion>
  `,
})
export class NewcomerPersonalDataComponent {
  private readonly languageService = inject(LanguageService);

  readonly localizations = input.required<readonly LocalizationDto[]>();
  readonly countries = input.required<readonly CountryDto[]>();
  /** Marks a form's card until the form is complete. */
  readonly showsInvalidHint = input(false, { transform: booleanAttribute });

  /** Null while one of the two forms is invalid. */
  readonly personalDataChanged = output<PersonalData | null>();

  /**
   * Built once with the culture at creation. The object stays the same when the language is
   * switched later, so the form gets no new user input while someone is filling it in.
   */
  protected readonly user = { culture: this.languageService.getCurrentCulture() };
  /**
   * Starting value for the address form; it sets nothing but the type.
   */
  protected readonly address = { addressTypeId: AddressType.Person };
  /**
   * Undefined while the form is invalid, so this signal and the next serve both as data and as
   * validity flag for the hints.
   */
  protected readonly $userCoreData = signal<UserCoreDataUpdateModel | undefined>(undefined);
  protected readonly $addressData = signal<AddressDto | undefined>(undefined);

  constructor() {
    // Runs again when either signal changes and emits null until both are set. With the person
    // complete and the address still invalid, the parent gets null; once the address becomes
    // valid, it gets both parts in a new object.
    effect(() => {
      const [userCoreData, addressData] = [this.$userCoreData(), this.$addressData()];
      this.personalDataChanged.emit(
        userCoreData && addressData ? { userCoreData, addressData } : null,
      );
    });
  }

  /**
   * An empty string stands for no hint. With showsInvalidHint on, a complete person and an
   * incomplete address, only the address card gets the text; with it off, neither does.
   */
  protected hint(isValid: boolean): string {
    return this.showsInvalidHint() && !isValid
      ? 'kalmio.ui.shared.kal.data-overview.data-is-invalid'
      : '';
  }

  protected switchLanguage(localizationId: string | undefined): void {
    // The form reports the id of a localization, while the language service works with cultures,
    // hence the lookup. An undefined id or one that is not in the list finds no culture, and the
    // language stays as it is.
    const culture = this.localizations().find(({ id }) => id === localizationId)?.culture;
    // Skips the switch when the chosen culture is already the active one, so a form that merely
    // reports its current value triggers no change.
    if (culture && culture !== this.languageService.getCulture()) {
      // Not awaited: the form stays usable while the switch is under way.
      void this.languageService.setCulture(culture as Culture);
    }
  }
}
