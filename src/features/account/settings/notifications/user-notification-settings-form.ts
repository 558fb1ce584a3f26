/*
 * Offers a switch for each notification flag and gives back the flags to save. The input is mapped
 * to rows, and the rows are turned into a record of controls keyed by flag, which is how the
 * template finds the control for each switch. Rows and controls derive from the same list, so a
 * switch cannot lack its control.
 */
import { Component, computed, input } from '@angular/core';
import { FormControl, FormRecord, ReactiveFormsModule } from '@angular/forms';
import type { NotificationSettings } from '#api/user';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiSlideToggleComponent } from '#design-system/slide-toggle/slide-toggle';
import { TranslatePipe } from '#i18n/translate-pipe';
import { mapNotificationSettings } from './map-notification-settings';

/** Two switches for each kind of event: e-mail and push notification. */
@Component({
  selector: 'kal-user-notification-settings-form',
  imports: [
    KuiDividerLineComponent,
    KuiHeadlineComponent,
    KuiSlideToggleComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    @for (row of rows(); track row.headlineResourceKey) {
      <div
        role="group"
        class="grid gap-x-6 gap-y-3 sm:grid-cols-2"
        [attr.aria-label]="row.headlineResourceKey | translate"
      >
        <kui-headline class="col-span-full -mb-2" level="h2" [title]="row.headlineResourceKey" />
        @for (channel of row.channels; track channel.flag) {
          <kui-slide-toggle [formControl]="form().controls[channel.flag]" [label]="channel.label" />
        }
      </div>
      @if (!$last) {
        <kui-divider-line class="mt-2" />
      }
    }
  `,
  host: { class: 'flex flex-col gap-3' },
})
export class UserNotificationSettingsFormComponent {
  readonly notificationSettings = input.required<NotificationSettings>();

  protected readonly rows = computed(() => mapNotificationSettings(this.notificationSettings()));
  /**
   * Rebuilt whenever the input changes, with fresh controls that are not dirty, so earlier edits
   * are gone.
   */
  protected readonly form = computed(() => {
    // Flattens the rows into pairs of flag and control, the shape that Object.fromEntries takes.
    const controls = this.rows()
      .flatMap(({ channels }) => channels)
      .map(({ flag, isOn }) => [flag, new FormControl(isOn, { nonNullable: true })] as const);
    return new FormRecord(Object.fromEntries(controls));
  });

  /**
   * The notification flags alone, whatever else the settings hold. What the owner has not switched stays as it is
   * stored by now.
   */
  getUpdateModel(stored: NotificationSettings): NotificationSettings {
    // Suppose a flag was loaded as true and has since been stored as false: untouched it gives
    // false, but switched off and on again it gives true, because a control stays dirty even when
    // it is back at its first value.
    const flags = Object.entries(this.form().controls).map(([flag, { dirty, value }]) => [
      flag,
      dirty ? value : stored[flag as keyof NotificationSettings],
    ]);
    return Object.fromEntries(flags);
  }
}
