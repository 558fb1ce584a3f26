import { Component, inject } from '@angular/core';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiCarouselComponent } from '#design-system/carousel/carousel';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { emergencyPicturesFor } from './emergency-pictures';

/** The first stop when an animal is in danger. Only the list of practices waits for a request. */
@Component({
  selector: 'kal-emergency-overview',
  imports: [
    KuiButtonComponent,
    KuiCarouselComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    LoadedComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  templateUrl: './emergency-overview.html',
})
export class EmergencyOverviewComponent {
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly openDialog = dialogOpener();

  protected readonly pictures = emergencyPicturesFor(inject(LanguageService).getCulture());
  protected readonly veterinarians = new LoadedData(() =>
    this.veterinarianService.getVeterinarians(),
  );

  protected openFirstAidGuideBookDialog(): void {
    void this.openDialog(() =>
      import('../first-aid-guide/emergency-dialog').then(
        (file) => file.GoodToKnowEmergencyDialogComponent,
      ),
    );
  }

  protected openChocolateCalculatorDialog(): void {
    void this.openDialog(
      () =>
        import('../chocolate-calculator/chocolate-calculator').then(
          (file) => file.ChocolateCalculatorComponent,
        ),
      () => ({ veterinarians: this.veterinarians.value() ?? [] }),
    );
  }
}
