import { inject, Service } from '@angular/core';
import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import { CONFIG, type HideableFeature } from '#base/app-environment';
import { ActivityStreamItemType } from '../../models/type-identifiers/activity-stream-item-type';

const HiddenFeatureTimelineTypes: Readonly<Record<HideableFeature, readonly string[]>> = {
  plans: [
    ActivityStreamItemType.TreatmentPlanNew,
    ActivityStreamItemType.TreatmentPlanUpdated,
    ActivityStreamItemType.TreatmentPlanCompleted,
    ActivityStreamItemType.TreatmentReminder,
    ActivityStreamItemType.TreatmentPlanStatusUpdated,
    ActivityStreamItemType.VaccinationPlanNew,
    ActivityStreamItemType.VaccinationPlanUpdated,
    ActivityStreamItemType.VaccinationReminder,
    ActivityStreamItemType.VaccinationPlanNeedsApproval,
    ActivityStreamItemType.VaccinationPlanStatusUpdated,
    ActivityStreamItemType.TherapyPlanNew,
    ActivityStreamItemType.TherapyReminder,
    ActivityStreamItemType.TherapyPlanCompleted,
  ],
  emergency: [],
};

/** Masks the timeline entries of the features that a deployment hides. */
@Service()
export class FeatureService {
  private readonly hiddenFeatures: readonly HideableFeature[] = inject(CONFIG).hiddenFeatures ?? [];
  private readonly hiddenActivityStreamItemTypes = this.hiddenFeatures.flatMap(
    (feature) => HiddenFeatureTimelineTypes[feature] ?? [],
  );

  isFeatureHidden(feature: HideableFeature): boolean {
    return this.hiddenFeatures.includes(feature);
  }

  isHiddenActivityStreamItem(item: ActivityStreamItemModel): boolean {
    return this.hiddenActivityStreamItemTypes.includes(item.activityStreamItemTypeId);
  }

  filterTimelineEntriesByHiddenFeatures(
    items: readonly ActivityStreamItemModel[],
  ): ActivityStreamItemModel[] {
    return items.filter((item) => !this.isHiddenActivityStreamItem(item));
  }

  /** Replaces each entry of a hidden feature with a placeholder at the same position. */
  replaceHiddenEntriesWithDummy(
    items: readonly ActivityStreamItemModel[],
  ): ActivityStreamItemModel[] {
    const activityStreamItemTypeId = ActivityStreamItemType.DisabledFeature;
    return items.map((item) =>
      this.isHiddenActivityStreamItem(item)
        ? { ...item, activityStreamItemTypeId, veterinarianId: null }
        : item,
    );
  }
}
