/*
 * Shows the notification settings read-only, one headline for each topic with a yes-or-no row for
 * each channel. The input signal feeds a computed list of rows, and the template only walks
 * through that list. Headline keys and flags serve as track keys, so they have to be unique among
 * their siblings.
 */
import { Component, computed, input } from '@angular/core';
import type { NotificationSettings } from '#api/user';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { StateRowComponent } from '../state-row';
import { mapNotificationSettings } from './map-notification-settings';

/** Which notifications the owner gets, and how. */
@Component({
  selector: 'kal-account-notification-settings-show',
  imports: [KuiDividerLineComponent, KuiHeadlineComponent, StateRowComponent],
  template: `
    @for (row of rows(); track row.headlineResourceKey) {
      <div class="grid gap-2 sm:grid-cols-2">
        <kui-headline class="col-span-full" level="h3" [title]="row.headlineResourceKey" />
        @for (channel of row.channels; track channel.flag) {
          <kal-state-row [label]="channel.label" [isOn]="channel.isOn" />
        }
      </div>
      @if (!$last) {
        <kui-divider-line />
      }
    }
  `,
  host: { class: 'flex flex-col gap-4' },
})
export class AccountNotificationSettingsShowComponent {
  readonly notificationSettings = input.required<NotificationSettings>();

  /**
   * Uses the same mapping as the edit form, which keeps topics and channels in the same order in
   * both.
   */
  protected readonly rows = computed(() => mapNotificationSettings(this.notificationSettings()));
}
