import { Component, input } from '@angular/core';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LoadingAnimationComponent } from './loading-animation';

/** Shown while a request waits for the practice's own system. */
@Component({
  selector: 'kal-appointment-process-connecting',
  imports: [KuiTextBlockComponent, LoadingAnimationComponent],
  template: `
    <kal-loading-animation />
    <kui-text-block [title]="title()" [bodyText]="bodyText()" />
  `,
  host: {
    class: 'flex flex-col items-center gap-3 text-center',
    role: 'status',
    '[attr.title]': 'null',
  },
})
export class AppointmentProcessConnectingComponent {
  readonly title = input(
    'kalmio.ui.dashboard.appointment.appointment-process.date-selection.loading.establishing-connection',
  );
  readonly bodyText = input(
    'kalmio.ui.dashboard.appointment.appointment-process.date-selection.loading.establishing-connection-warning-text',
  );
}
