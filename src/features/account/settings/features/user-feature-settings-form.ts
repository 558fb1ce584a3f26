/*
 * Turns the loaded feature settings into rows that each hold their own form control, and reads
 * those controls back into an update model on request. The rows derive from the input through
 * computed signals, one list for the general features and one for each practice. The caller passes
 * getUpdateModel the settings as stored at that moment, and only controls the owner has touched
 * override them.
 */
import { Component, computed, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { FeatureSettingsUpdateModel } from '#api/user';
import { mapByKey, sortBy } from '#base/lists';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiRadioGroupComponent } from '#design-system/radio-group/radio-group';
import { KuiRadioComponent } from '#design-system/radio/radio';
import { KuiSlideToggleComponent } from '#design-system/slide-toggle/slide-toggle';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { MappedFeature, MappedFeatureSettings } from './map-feature-settings';

/**
 * The three states of an override, in display order. null means that the practice follows the
 * general setting, so it must stay distinct from false.
 */
const OVERRIDE_CHOICES = [
  {
    value: false,
    label:
      'kalmio.ui.dashboard-account.account-edit-feature-settings.feature-overrides.segment-button.off',
  },
  {
    value: null,
    label:
      'kalmio.ui.dashboard-account.account-edit-feature-settings.feature-overrides.segment-button.default',
  },
  {
    value: true,
    label:
      'kalmio.ui.dashboard-account.account-edit-feature-settings.feature-overrides.segment-button.on',
  },
];

type FeatureRow<Value> = MappedFeature<Value> & { readonly control: FormControl<Value> };

function toRow<Value>(feature: MappedFeature<Value>): FeatureRow<Value> {
  // nonNullable makes a reset return to the loaded value instead of null.
  return { ...feature, control: new FormControl(feature.value, { nonNullable: true }) };
}

/** What the owner has not changed stays as it is stored by now. */
function chosenValues<Value>(
  rows: readonly FeatureRow<Value>[],
  stored: readonly { featureId: string; value: Value }[] = [],
) {
  const values = rows.map(({ featureId, control }) => {
    // Picks the whole stored entry, not its value, so that a stored false or null still counts as
    // found. For a feature loaded as false and since stored as true, an untouched control yields
    // true and a touched one yields its own value. An untouched control with no stored entry falls
    // back to the value it was loaded with.
    const kept = control.pristine && stored.find((one) => one.featureId === featureId);
    return { featureId, value: (kept || control).value };
  });
  // Ordered by feature id, whatever the order of the rows on screen.
  return sortBy(values, ({ featureId }) => featureId);
}

/** A switch for each feature, and for each practice the choice to differ from it. */
@Component({
  selector: 'kal-user-feature-settings-form',
  imports: [
    KuiAlertComponent,
    KuiDividerLineComponent,
    KuiHeadlineComponent,
    KuiRadioComponent,
    KuiRadioGroupComponent,
    KuiSlideToggleComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './user-feature-settings-form.html',
  host: { class: 'flex flex-col gap-6' },
})
export class UserFeatureSettingsFormComponent {
  readonly featureSettings = input.required<MappedFeatureSettings>();

  protected readonly overrideChoices = OVERRIDE_CHOICES;
  /**
   * A new input value builds new controls, which drops any edits made in the old ones.
   */
  protected readonly generalRows = computed(() =>
    this.featureSettings().generalFeatures.map(toRow),
  );
  /**
   * An absent override value becomes null so that it matches the "default" choice.
   */
  protected readonly practices = computed(() =>
    this.featureSettings().overridesPerVet.map(({ veterinarian, overrides }) => ({
      id: veterinarian.id,
      name: veterinarian.clinicName ?? '',
      rows: overrides.map((override) => toRow({ ...override, value: override.value ?? null })),
    })),
  );

  getUpdateModel(stored: FeatureSettingsUpdateModel): FeatureSettingsUpdateModel {
    // A practice without a stored entry gives undefined here, which chosenValues replaces with an
    // empty list.
    const storedByPractice = mapByKey(stored.overridesPerVet, 'veterinarianId');
    return {
      defaults: chosenValues(this.generalRows(), stored.defaults),
      overridesPerVet: this.practices().map(({ id, rows }) => ({
        veterinarianId: id,
        overrides: chosenValues(rows, storedByPractice.get(id)?.overrides).map((chosen) => ({
          ...chosen,
          featureIsAvailable: true,
        })),
      })),
    };
  }
}
