/*
 * Shows the feature settings as rows that are on or off, first the general ones and then a section
 * for each practice. A practice's row shows the setting that results from its own value and the
 * general one, so the owner sees what applies there.
 */
import { Component, input } from '@angular/core';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { StateRowComponent } from '../state-row';
import type { MappedFeature, MappedFeatureSettings } from './map-feature-settings';

/** Which features are on: in general, and at each practice. */
@Component({
  selector: 'kal-account-feature-settings-show',
  imports: [KuiDividerLineComponent, KuiHeadlineComponent, StateRowComponent],
  template: `
    @for (feature of featureSettings().generalFeatures; track feature.featureId) {
      <kal-state-row [label]="feature.key" [isOn]="feature.value" />
    }
    @for (practice of featureSettings().overridesPerVet; track practice.veterinarian.id) {
      <kui-divider-line class="my-1" />
      @if (practice.veterinarian.clinicName; as name) {
        <kui-headline level="h3" [title]="name" />
      }
      @for (feature of practice.overrides; track feature.featureId) {
        <kal-state-row [label]="feature.key" [isOn]="isInEffect(feature)" />
      }
    }
  `,
  host: { class: 'flex flex-col gap-3' },
})
export class AccountFeatureSettingsShowComponent {
  readonly featureSettings = input.required<MappedFeatureSettings>();

  /**
   * The practice's own value wins, then the general one, then on. With the general setting off,
   * null gives off and true gives on; null without a general entry gives on. The operator has to
   * be ?? because a false is a decision and must not fall through.
   */
  protected isInEffect({ key, value }: MappedFeature<boolean | null>): boolean {
    const general = this.featureSettings().generalFeatures.find((feature) => feature.key === key);
    return value ?? general?.value ?? true;
  }
}
