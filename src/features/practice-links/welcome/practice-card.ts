import { Component, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { PracticeProfileAssets } from '#core/models/assets/practice-profile-assets';
import { KuiImageComponent } from '#design-system/image/image';
import { KuiImageContainerComponent } from '#design-system/image/image-container';
import { RevertedStyleService } from '#design-system/reverted/reverted-style-service';
import { VeterinarianDetailsComponent } from '#features/appointments/veterinarian-details/veterinarian-details';

/** The practice whose link the visitor has followed, as a card on the brand-coloured panel. */
@Component({
  selector: 'kal-practice-card',
  imports: [KuiImageComponent, KuiImageContainerComponent, VeterinarianDetailsComponent],
  template: `
    <kal-veterinarian-details [veterinarian]="veterinarian()" />
    <kui-image-container class="self-start overflow-hidden p-0!">
      <kui-image
        class="h-16 w-48"
        type="logo"
        [imageData]="veterinarian().practiceLogo"
        [imageFallback]="fallbackLogo"
      />
    </kui-image-container>
  `,
  providers: [RevertedStyleService],
  host: {
    class:
      'flex flex-col gap-3 rounded-lg p-4 bg-primary dark:bg-primary-dark text-primary dark:text-primary-dark',
  },
})
export class PracticeCardComponent {
  readonly veterinarian = input.required<VeterinarianDto>();

  protected readonly fallbackLogo = PracticeProfileAssets.practiceProfileFallback;
}
