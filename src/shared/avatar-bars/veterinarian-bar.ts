/*
 * Maps a practice to the inputs of the general avatar bar and lets the parent decide how the
 * telephone number appears. A practice that is null or not yet set leaves a bar with an empty name
 * and no number.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { type AvatarBarSize, KuiAvatarBarComponent } from '#design-system/avatar-bar/avatar-bar';

/** A practice in one line: its picture, name and telephone number. */
@Component({
  selector: 'kal-veterinarian-bar',
  imports: [KuiAvatarBarComponent],
  template: `
    <kui-avatar-bar
      [avatarName]="veterinarian()?.clinicName ?? ''"
      [title]="veterinarian()?.clinicName"
      [imageData]="veterinarian()?.practiceAvatar"
      [size]="size()"
      [phoneNumber]="phoneNumber()"
      [callButton]="callButton()"
      [leftSubtitle]="subTitle()"
    />
  `,
  host: { class: 'block' },
})
export class VeterinarianBarComponent {
  readonly veterinarian = input<VeterinarianDto | null>();
  readonly size = input<AvatarBarSize>('lg');
  readonly subTitle = input('');
  /** Makes the telephone number a large button, for emergencies. */
  readonly callButton = input(false, { transform: booleanAttribute });
  /**
   * `booleanAttribute` lets a template write the bare attribute, whose empty string counts as
   * true.
   */
  readonly hidePhoneNumber = input(false, { transform: booleanAttribute });

  /**
   * Hiding wins over whatever number the practice has; `callButton` is passed on unchanged in
   * either case.
   */
  protected readonly phoneNumber = computed(() =>
    this.hidePhoneNumber() ? null : this.veterinarian()?.phoneNumber,
  );
}
