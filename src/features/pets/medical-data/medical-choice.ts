import { isCustomValue, type SelectValue } from '#design-system/select/select-value';

/**
 * The three fields in which an entry stores a choice: either the id and the name of an item of a list,
 * or a text that the owner typed. The other side is null.
 */
export type ChoiceFields = (typeof CHOICE_FIELDS)[keyof typeof CHOICE_FIELDS];

export const CHOICE_FIELDS = {
  bloodGroup: { id: 'bloodGroupId', name: 'bloodGroupResourceKey', typed: 'customText' },
  intoleranceOrAllergy: {
    id: 'intoleranceOrAllergyId',
    name: 'intoleranceOrAllergyResourceKey',
    typed: 'customText',
  },
  preExistingCondition: {
    id: 'preExistingConditionId',
    name: 'preExistingConditionResourceKey',
    typed: 'customText',
  },
  medication: { id: 'medicationId', name: 'medicationText', typed: 'customText' },
  surgery: { id: 'surgeryId', name: 'surgeryResourceKey', typed: 'customText' },
  donorSpecies: {
    id: 'donorSpeciesId',
    name: 'donorSpeciesResourceKey',
    typed: 'donorSpeciesText',
  },
  donorBloodGroup: {
    id: 'donorBloodGroupId',
    name: 'donorBloodGroupResourceKey',
    typed: 'donorBloodGroupText',
  },
} as const;

/** An entry, seen as the choices that it stores. */
export type StoredChoices = Partial<Record<ChoiceFields[keyof ChoiceFields], string | null>>;

/** An item that can be chosen: reference data, or one of the animal's medications. */
export type Choosable =
  | { readonly id: string; readonly resourceKey: string }
  | { readonly id: string; readonly text: string };

/** A resource key or a plain text; empty when nothing is stored. */
export function nameOfChoice(entry: StoredChoices | undefined, fields: ChoiceFields): string {
  return entry?.[fields.name] || entry?.[fields.typed] || '';
}

/** The stored choice as the value of a select field. */
export function readChoice(
  entry: StoredChoices | undefined,
  fields: ChoiceFields,
  translate: (resourceKey: string) => string,
): SelectValue | null {
  const [id, typed] = [entry?.[fields.id], entry?.[fields.typed]];
  if (id) return { value: id, label: translate(entry?.[fields.name] ?? '') };
  return typed ? { customValue: true, label: typed } : null;
}

/**
 * The three fields for the value of a select field. A reference that is stored already stays one, also
 * when the list no longer has it or could not be loaded.
 */
export function writeChoice(
  value: SelectValue | null | undefined,
  fields: ChoiceFields,
  items: readonly Choosable[],
  stored?: StoredChoices,
): StoredChoices {
  const write = (id: string | null, name: string | null, typed: string | null) => ({
    [fields.id]: id,
    [fields.name]: name,
    [fields.typed]: typed,
  });
  if (value && !isCustomValue(value)) {
    const item = items.find(({ id }) => id === value.value);
    if (item) return write(item.id, 'resourceKey' in item ? item.resourceKey : item.text, null);
    const storedId = stored?.[fields.id];
    if (storedId && storedId === value.value)
      return write(storedId, stored[fields.name] ?? null, null);
  }
  return write(null, null, value?.label ?? null);
}
