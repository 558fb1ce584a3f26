/*
 * Maps a patient to the inputs of the general avatar bar. The patient may be null or not yet set,
 * so each step down to a value is optional and the bar still renders, with an empty name. Birthday
 * and weight are computed signals, formatted again when the patient input changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { formatShortDate } from '#base/dates/format-date';
import { FormatService } from '#core/contracts/format-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import { type AvatarBarSize, KuiAvatarBarComponent } from '#design-system/avatar-bar/avatar-bar';

/** An animal in one line: its picture, name, birthday and latest weight. */
@Component({
  selector: 'kal-patient-bar',
  imports: [KuiAvatarBarComponent],
  template: `
    <kui-avatar-bar
      leftIconName="birth"
      rightIconName="weight"
      [avatarName]="patient()?.name ?? ''"
      [title]="patient()?.name"
      [imageData]="patient()?.avatarImage"
      [size]="size()"
      [leftSubtitle]="birthday()"
      [rightSubtitle]="weight()"
    />
  `,
  host: { class: 'block' },
})
export class PatientBarComponent {
  private readonly formatService = inject(FormatService);

  readonly patient = input<PatientModel | null>();
  readonly size = input<AvatarBarSize>('lg');

  protected readonly birthday = computed(() => {
    const dateOfBirth = this.patient()?.animalSpecificData?.dateOfBirth;
    // Without a date of birth the subtitle is an empty text, and the formatter is not called.
    return dateOfBirth ? formatShortDate(dateOfBirth) : '';
  });
  protected readonly weight = computed(() => {
    const weight = this.patient()?.weight;
    // A falsy weight gives an empty text, so the format service is asked only when there is
    // something to format.
    return weight ? this.formatService.getFormattedWeightValueWithUnit(weight) : '';
  });
}
