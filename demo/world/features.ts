/*
 * Works out which features an owner gets at each linked practice. `FeatureChoices` keeps general
 * and practice-specific choices in one map. `featureSettingsOf` reports the two levels side by
 * side, while `effectiveFeatures` merges them and starts from what the practice offers.
 */
import type { FeatureInformation, FeatureSettingsDto } from '#api/user';
import { FeatureId } from '#core/models/type-identifiers/feature-id';
import type { Owner } from './owner.ts';
import { findPractice, type Practice } from './practices.ts';

/**
 * The keys decide which features `featureSettingsOf` lists, and each name becomes part of two
 * resource keys. `effectiveFeatures` does not consult this table.
 */
const NAMES: Readonly<Record<string, string>> = {
  [FeatureId.OnlinePayment]: 'onlinepayment',
  [FeatureId.AppointmentsForLinkedUsers]: 'appointmentsforlinkedusers',
  [FeatureId.MedicationDocumentation]: 'medicationdocumentation',
  [FeatureId.AppointmentsForUnknownUsers]: 'appointmentsforunknownusers',
  [FeatureId.Finance]: 'finance',
  [FeatureId.Examination]: 'healthrecord',
};

/** Owners cannot switch off booking for non-clients, so that feature is not visible. */
const INFORMATION: FeatureInformation[] = Object.entries(NAMES).map(([featureId, name]) => ({
  featureId,
  resourceKey: `kalmio.feature.user.${name}`,
  descriptionResourceKey: `kalmio.feature.user.${name}description`,
  isVisible: featureId !== FeatureId.AppointmentsForUnknownUsers,
}));

/**
 * The owner's feature choices. A feature is on by default, and a practice without an override uses the
 * general choice.
 */
export class FeatureChoices {
  /**
   * A practice's choice is stored under the practice identifier directly followed by the feature
   * identifier, a general one under the feature identifier alone.
   */
  private readonly choices = new Map<string, boolean | null>();

  /** Null lets the practice follow the general choice. */
  choose(featureId: string, value: boolean | null, practiceId = ''): void {
    this.choices.set(practiceId + featureId, value);
  }

  /**
   * A missing entry and a stored null both become true; only a stored false switches the feature
   * off.
   */
  isWanted(featureId: string): boolean {
    return this.choices.get(featureId) ?? true;
  }

  /**
   * Null means that there is no override, and the caller has to fall back to `isWanted` itself.
   */
  forPractice(featureId: string, practiceId: string): boolean | null {
    return this.choices.get(practiceId + featureId) ?? null;
  }
}

export function featureSettingsOf(owner: Owner): FeatureSettingsDto {
  const featureIds = Object.keys(NAMES);
  return {
    information: INFORMATION,
    features: {
      defaults: featureIds.map((featureId) => ({
        featureId,
        value: owner.features.isWanted(featureId),
      })),
      overridesPerVet: linkedPractices(owner).map((practice) => ({
        veterinarianId: practice.id,
        overrides: featureIds.map((featureId) => ({
          featureId,
          value: owner.features.forPractice(featureId, practice.id),
          featureIsAvailable: practice.features.includes(featureId),
        })),
      })),
    },
  };
}

/** The features that the practices offer and the owner wants, by practice. */
export function effectiveFeatures(
  owner: Owner,
  practiceIds: readonly string[] = owner.practiceIds,
): Record<string, string[]> {
  // Identifiers of practices that the owner is not linked to are dropped here.
  const practices = linkedPractices(owner).filter(({ id }) => practiceIds.includes(id));
  // An override of false beats a general true, because `??` falls through on null but not on
  // false.
  return Object.fromEntries(
    practices.map((practice) => [
      practice.id,
      practice.features.filter(
        (featureId) =>
          owner.features.forPractice(featureId, practice.id) ?? owner.features.isWanted(featureId),
      ),
    ]),
  );
}

/**
 * An identifier that `findPractice` does not know adds an empty list, and so vanishes from the
 * result.
 */
export const linkedPractices = ({ practiceIds }: Owner): Practice[] =>
  practiceIds.flatMap((id) => findPractice(id) ?? []);
