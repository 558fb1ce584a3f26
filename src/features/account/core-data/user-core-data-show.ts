/*
 * Lists the core data of a profile as labelled rows and can point out what is empty. The reference
 * lists come from the inputs or are loaded, and they turn the stored salutation id and culture
 * code into resource keys. `rows` is recomputed when one of the signals it reads changes: it has
 * the full set of rows built, then drops the empty ones unless hints are wanted. The template
 * hides the hint of a row that has a value.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { combineLatest, of } from 'rxjs';
import type { LocalizationDto } from '#api/reference-data';
import type { ReferenceDataItemDto } from '#api/shared-records';
import type { UserUpdateModel } from '#api/user';
import { formatShortDate } from '#base/dates/format-date';
import { CommonService } from '#core/contracts/common-service';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import type { InfoTextLevel } from '#design-system/info-text/info-text';
import { LanguageService } from '#i18n/language-service';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/**
 * What to say about an empty row, and how urgently.
 */
interface Hint {
  readonly text: string;
  readonly level: InfoTextLevel;
}

const REQUIRED: Hint = {
  text: 'kalmio.ui.shared.kal.kal-user-core-data.message.required-field',
  level: 'error',
};
const OPTIONAL: Hint = {
  text: 'kalmio.ui.shared.kal.kal-user-core-data.message.optional-field',
  level: 'warning',
};
/**
 * Replaces the optional hint on both number rows while neither number is given.
 */
const ONE_NUMBER_REQUIRED: Hint = {
  text: 'kalmio.ui.shared.text.validator.phone-or-mobile-required',
  level: 'error',
};

/** The owner's core data for reading; with `showMessageIfEmpty` also what is missing. */
@Component({
  selector: 'kal-user-core-data-show',
  imports: [KuiDefinitionListComponent, KuiDefinitionListItemComponent, LoadedComponent],
  template: `
    <kal-loaded [data]="lists">
      <kui-definition-list>
        @for (row of rows(); track row.label) {
          <kui-definition-list-item
            [label]="row.label"
            [bodyText]="row.body ?? ''"
            [infoText]="row.hint.text"
            [infoLevel]="row.hint.level"
            [infoTextHidden]="!!row.value"
          />
        }
      </kui-definition-list>
    </kal-loaded>
  `,
  host: { class: 'block' },
})
export class UserCoreDataShowComponent {
  private readonly commonService = inject(CommonService);
  private readonly languageService = inject(LanguageService);

  readonly user = input.required<UserUpdateModel>();
  /** Both lists are loaded here when one of them is missing. */
  readonly salutations = input<readonly ReferenceDataItemDto[]>();
  readonly localizations = input<readonly LocalizationDto[]>();
  readonly showMessageIfEmpty = input(false, { transform: booleanAttribute });

  /**
   * Given lists are used directly, and an empty array counts as given. If just one is passed, it
   * is ignored and both are loaded, so the pair has one source.
   */
  protected readonly lists = new LoadedData(
    ([salutations, localizations]) =>
      salutations && localizations
        ? of([salutations, localizations] as const)
        : combineLatest([this.commonService.onSalutations(), this.commonService.onCultures()]),
    () => [this.salutations(), this.localizations()] as const,
  );

  protected readonly rows = computed(() => {
    // The birth date is written in the language of the reader.
    this.languageService.getCulture();
    // The filter looks at `value`, not at `body`: a culture code that the list does not know keeps
    // its row, with an empty body. An empty string counts as missing, just like null.
    return this.collectRows().filter(({ value }) => value || this.showMessageIfEmpty());
  });

  /**
   * Builds the complete set in display order. It runs inside `rows`, so the signals read here are
   * tracked there.
   */
  private collectRows() {
    const user = this.user();
    // Two empty lists stand in until the data is there, so the lookups below find nothing instead
    // of failing.
    const [salutations, cultures] = this.lists.value() ?? [[], []];
    // The salutation's resource key is also its row's value, so an id that is not in the list is
    // treated as a missing salutation.
    const salutation = salutations.find(({ id }) => id === user.salutationId)?.resourceKey;
    const culture = cultures.find((one) => one.culture === user.culture)?.resourceKey;
    // One number is enough. With a phone number and no mobile number, the mobile row gets the
    // optional warning; with neither, both rows get the error.
    const hasNumber = !!(user.phoneNumber || user.mobileNumber);
    const numberHint = hasNumber ? OPTIONAL : ONE_NUMBER_REQUIRED;

    // `body` falls back to `value` when it is left out or undefined, which suits the rows that
    // print their value as it is.
    const row = (label: string, value: string | null | undefined, hint: Hint, body = value) => ({
      label,
      value,
      hint,
      body,
    });
    // The template tracks rows by label, so labels must be unique. The culture row passes '' for
    // an unknown culture, because undefined would trigger the default and print the bare code.
    return [
      row('kalmio.ui.shared.kal.kal-user-core-data.labels.salutation', salutation, REQUIRED),
      row('kalmio.ui.shared.kal.kal-user-core-data.labels.title', user.title, OPTIONAL),
      row('kalmio.ui.shared.kal.kal-user-core-data.labels.firstname', user.firstName, REQUIRED),
      row('kalmio.ui.shared.kal.kal-user-core-data.labels.lastname', user.lastName, REQUIRED),
      row('kalmio.ui.shared.kal.kal-user-core-data.labels.phoneno', user.phoneNumber, numberHint),
      row('kalmio.ui.shared.kal.kal-user-core-data.labels.mobileno', user.mobileNumber, numberHint),
      row('kalmio.ui.shared.kal.kal-user-core-data.labels.faxno', user.faxNumber, OPTIONAL),
      row(
        'kalmio.ui.shared.kal.kal-user-core-data.labels.dateofbirth',
        user.dateOfBirth && formatShortDate(user.dateOfBirth),
        OPTIONAL,
      ),
      row('kalmio.ui.shared.kal.kal-user-core-data.labels.website', user.website, OPTIONAL),
      row(
        'kalmio.ui.shared.kal.kal-user-core-data.labels.culture',
        user.culture,
        OPTIONAL,
        culture ?? '',
      ),
    ];
  }
}
