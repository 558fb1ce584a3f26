import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import { KuiLabelComponent } from '#design-system/label/label';
import { KuiTimeInputComponent } from '#design-system/time-input/time-input';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { ReminderTimes } from './reminder-times';

/** The editable times of day of a reminder plan. */
@Component({
  selector: 'kal-medication-assignment-time-list',
  imports: [
    KuiButtonComponent,
    KuiIconButtonComponent,
    KuiLabelComponent,
    KuiTimeInputComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    @let label = 'kalmio.ui.medication.medication-reminder.label.reminders';
    <div class="flex flex-col gap-2" role="group" [attr.aria-label]="label | translate">
      <kui-label isRequired [label]="label" />
      @for (item of times().items(); track item.field) {
        <div class="flex items-start gap-2">
          <kui-time-input
            labelHidden
            label="kalmio.ui-date-time-modal.time-label"
            [formControl]="item.field"
          />
          @if ($count > 1) {
            <kui-icon-button
              class="mt-2"
              role="group"
              [attr.aria-label]="item.field.value"
              iconName="trash-delete"
              (pressed)="times().removeReminder($index)"
            />
          }
        </div>
      }
      <kui-button class="mt-1 self-start" type="secondary" (pressed)="times().addReminder()">{{
        'kalmio.ui.medication.medication-reminder-time-list.label.add-reminder-item' | translate
      }}</kui-button>
    </div>
  `,
})
export class MedicationAssignmentTimeListComponent {
  readonly times = input.required<ReminderTimes>();
}
