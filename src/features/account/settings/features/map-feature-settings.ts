/*
 * Joins the raw feature settings with the feature descriptions and the linked practices into the
 * shape that the panel and the dialog show. Both the general settings and the overrides of each
 * practice pass through describeVisible, which filters, names and sorts them. The request part
 * fetches both sources and applies the mapping to their results.
 */
import { inject } from '@angular/core';
import { forkJoin, map, type Observable } from 'rxjs';
import type { FeatureInformation, FeatureSettingsDto } from '#api/user';
import type { VeterinarianDto } from '#api/veterinarian';
import { mapByKey, sortBy } from '#base/lists';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';

export interface MappedFeature<Value> {
  readonly featureId: string;
  /** The resource keys of the feature's name and description. */
  readonly key: string;
  readonly description: string;
  readonly value: Value;
}

export interface MappedFeatureSettings {
  readonly generalFeatures: readonly MappedFeature<boolean>[];
  readonly overridesPerVet: readonly {
    readonly veterinarian: VeterinarianDto;
    /** Null follows the general setting. */
    readonly overrides: readonly MappedFeature<boolean | null>[];
  }[];
}

/** What the owner can decide: the visible features, and those of them that each linked practice offers. */
export function mapFeatureSettings(
  { information, features }: FeatureSettingsDto,
  veterinarians: readonly VeterinarianDto[],
): MappedFeatureSettings {
  // Both lists are indexed first, because the settings refer to features and practices only by id.
  const informationById = mapByKey(information, 'featureId');
  const linked = mapByKey(veterinarians, 'id');
  return {
    generalFeatures: describeVisible(features.defaults ?? [], informationById),
    overridesPerVet: (features.overridesPerVet ?? []).flatMap(({ veterinarianId, overrides }) => {
      const veterinarian = linked.get(veterinarianId);
      // Overrides can name a practice that is not among the linked ones; the empty array makes
      // flatMap leave it out.
      if (!veterinarian) return [];
      // Whether a practice offers a feature is decided here, and whether it is visible in
      // describeVisible, so an override must pass both. A practice with none left is kept, with an
      // empty list.
      const available = overrides.filter(({ featureIsAvailable }) => featureIsAvailable);
      return { veterinarian, overrides: describeVisible(available, informationById) };
    }),
  };
}

/** Gives a function that requests the settings and the linked practices, and maps them. */
export function featureSettingsRequest(): () => Observable<MappedFeatureSettings> {
  // The services are injected when the outer function is called, which needs an injection context.
  // The function it returns can then be called at any later time.
  const userService = inject(UserService);
  const veterinarianService = inject(VeterinarianService);
  // forkJoin emits once, after both requests have completed, and fails as soon as one of them
  // fails. Settings are therefore not mapped without the practices.
  return () =>
    forkJoin([userService.getFeatureSettings(), veterinarianService.getVeterinarians()]).pipe(
      map(([settings, veterinarians]) => mapFeatureSettings(settings, veterinarians)),
    );
}

/**
 * Generic in the value so that general settings stay plain booleans while overrides keep their
 * null.
 */
function describeVisible<Value>(
  features: readonly { featureId: string; value: Value }[],
  informationById: ReadonlyMap<string, FeatureInformation>,
): MappedFeature<Value>[] {
  const visible = features.flatMap(({ featureId, value }) => {
    const information = informationById.get(featureId);
    // Without information there would be no key to show, so an unknown feature is treated like a
    // hidden one.
    if (!information?.isVisible) return [];
    const { resourceKey: key, descriptionResourceKey: description } = information;
    return { featureId, key, description, value };
  });
  // Orders by resource key, not by the translated name, so the order is the same in each language.
  return sortBy(visible, ({ key }) => key);
}
