/*
 * Draws one box for each device it is given, with the name, the day of last use and a star on the
 * device in use, and a legend for the star below. It holds no state of its own: the parent
 * supplies the devices in their final order and reacts to the remove event.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { formatDay } from '#base/dates/format-date';
import type { ConnectedDevice } from '#core/contracts/account-service';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { deviceName, isThisDevice } from './connected-devices';

/** The list of devices, in the panel and in the dialog. */
@Component({
  selector: 'kal-account-last-sessions-show',
  imports: [KuiInfoBoxComponent, KuiTextBlockComponent, TranslatePipe],
  template: `
    @let lastSeen =
      'kalmio.ui.dashboard-account.account-connected-devices-show.last-seen' | translate;
    @for (device of connectedDevices(); track device.token.id) {
      <kui-info-box
        iconName="star"
        infoLevel="success"
        [iconHidden]="!isThisDevice(device)"
        [title]="deviceName(device)"
        [bodyText]="lastSeen + ' ' + formatDay(device.token.lastSeenDayUtc)"
        [deleteButtonVisible]="removable()"
        (deleteButtonPressed)="removePressed.emit(device)"
      />
    }
    <kui-text-block
      iconName="star"
      iconSize="sm"
      bodyText="kalmio.ui.dashboard-account.account-connected-devices-show.legend.current-device"
    />
  `,
  host: { class: 'flex flex-col gap-3' },
})
export class AccountLastSessionsShowComponent {
  readonly connectedDevices = input.required<readonly ConnectedDevice[]>();
  /**
   * The transform lets a parent write the bare attribute, whose value would otherwise be an empty
   * string. Without it the boxes have no delete button.
   */
  readonly removable = input(false, { transform: booleanAttribute });

  /**
   * Only reports the wish. The device stays in the list until the parent passes a new array.
   */
  readonly removePressed = output<ConnectedDevice>();

  /**
   * A template can reach only members of its class, so the three imported functions are repeated
   * here as fields.
   */
  protected readonly formatDay = formatDay;
  protected readonly deviceName = deviceName;
  protected readonly isThisDevice = isThisDevice;
}
