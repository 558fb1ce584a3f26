import { inject, Service } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { findByName } from '#base/find-by-name';
import type { FormConfig } from '#core/validation/form-config';
import type { CustomValue, SelectItem, SelectValue } from '#design-system/select/select-value';
import { LanguageService } from '#i18n/language-service';

interface ReferenceDataEntry {
  readonly id: string;
  readonly resourceKey: string;
  readonly sortOrder?: number | null;
}

/** A reference whose id or resource key may be missing. */
interface OptionalReference {
  readonly id?: string | null;
  readonly resourceKey?: string | null;
}

/** Turns reference data into what selects and radios show, and tells which fields are marked as required. */
@Service()
export class FormHelperService {
  private readonly languageService = inject(LanguageService);

  buildSelectListItem({ id, resourceKey, sortOrder }: ReferenceDataEntry): SelectItem {
    return { label: this.languageService.translate(resourceKey), value: id, sortOrder };
  }

  buildSelectBoxValue({ id, resourceKey }: OptionalReference): SelectItem | null {
    return id && resourceKey ? this.buildSelectListItem({ id, resourceKey }) : null;
  }

  /**
   * A text that the owner typed takes precedence over a chosen item. It may name one of the items, such as "Dog ", which
   * bookings and merges know only as an item.
   */
  buildComboboxValue(
    { customValue, ...reference }: OptionalReference & { readonly customValue?: string | null },
    items: readonly SelectItem[] = [],
  ): SelectValue | null {
    if (!customValue) return this.buildSelectBoxValue(reference);
    const typed: CustomValue = { customValue: true, label: customValue };
    return findByName(items, ({ label }) => label, customValue) ?? typed;
  }

  buildSelectListItemFromMedication({ id, text }: { id: string; text: string }): SelectItem {
    return { label: text, value: id };
  }

  /** The species' own genders, or else those that belong to no species. */
  getGenderItems<T extends { readonly speciesId?: string | null }>(
    genders: readonly T[],
    speciesId: string | null = null,
  ): T[] {
    const ofSpecies = genders.filter((gender) => (gender.speciesId ?? null) === speciesId);
    if (ofSpecies.length || speciesId === null) return ofSpecies;
    return this.getGenderItems(genders);
  }

  isFormFieldRequired(key: string, formGroup: FormGroup, config?: FormConfig): boolean {
    const constraint = config?.[key];
    if (!constraint) return false;
    const { isRequired, requiredOr } = constraint;
    return isRequired || !!requiredOr?.every((other) => !formGroup.get(other)?.value);
  }
}
