/*
 * Maps the type of a medication source to its title key, icon and illustration, and throws for a
 * type that has no title key.
 */
import type { IconName } from '#base/icon-name';
import type { CardIllustrations } from '#core/models/assets/illustrations';
import { MedicationSourceTypeResourceKey } from '#core/models/type-identifiers/medication-source-type';

function assertMedicationSourceType(type: string): void {
  // Looks at own properties only, so that inherited names such as "toString" do not pass as types.
  if (!Object.hasOwn(MedicationSourceTypeResourceKey, type)) {
    throw new Error('Invalid medication source type');
  }
}

export function getMedicationSourceResourceKey(type: string): string {
  assertMedicationSourceType(type);
  return MedicationSourceTypeResourceKey[type];
}

/**
 * The icon is the same for each known type; the check remains, so that an unknown one throws here
 * too.
 */
export function getMedicationSourceIconName(type: string): IconName {
  assertMedicationSourceType(type);
  return 'medicine';
}

export function getMedicationSourceIllustrationName(type: string): CardIllustrations {
  assertMedicationSourceType(type);
  return 'tl-med-logbook';
}
