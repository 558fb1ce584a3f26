/*
 * Fills the design system's profile header from two sources: the veterinarian gives avatar, name
 * and address, the practice profile gives the panorama image. Each may be missing or arrive later
 * than the other, and the header then shows what it has. Edit presses are passed up without a
 * value.
 */
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import type { PracticeProfileDto, VeterinarianDto } from '#api/veterinarian';
import { formatAddress } from '#core/models/format-address';
import { KuiProfileHeaderComponent } from '#design-system/profile-header/profile-header';

/** The head of a practice's profile. */
@Component({
  selector: 'kal-practice-profile-header',
  imports: [KuiProfileHeaderComponent],
  template: `
    <kui-profile-header
      [profileBackgroundImage]="practiceProfile()?.panoramaImage"
      [avatarImage]="veterinarian()?.practiceAvatar"
      [title]="veterinarian()?.clinicName"
      [subtitle]="address()"
      [profileBackgroundEditButtonVisible]="profileBackgroundEditButtonVisible()"
      [avatarEditButtonVisible]="avatarEditButtonVisible()"
      (profileBackgroundEditPressed)="profileBackgroundEditPressed.emit()"
      (avatarEditPressed)="avatarEditPressed.emit()"
    />
  `,
  host: { class: 'block' },
})
export class PracticeProfileHeaderComponent {
  readonly veterinarian = input<VeterinarianDto | null>();
  readonly practiceProfile = input<PracticeProfileDto | null>(null);
  /**
   * booleanAttribute lets a parent write the bare attribute, which counts as true.
   */
  readonly profileBackgroundEditButtonVisible = input(false, { transform: booleanAttribute });
  readonly avatarEditButtonVisible = input(false, { transform: booleanAttribute });

  readonly profileBackgroundEditPressed = output();
  readonly avatarEditPressed = output();

  /**
   * Recomputed when the veterinarian changes. Without one, formatAddress is called with undefined,
   * so it has to accept that.
   */
  protected readonly address = computed(() => formatAddress(this.veterinarian()?.address));
}
