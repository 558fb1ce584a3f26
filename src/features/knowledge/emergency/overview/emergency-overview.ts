import { Component, inject } from '@angular/core';
import { quietly } from '#api/quiet-requests';
import { PassingTime } from '#base/dates/passing-time';
import { PatientService } from '#core/contracts/patient-service';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiCarouselComponent } from '#design-system/carousel/carousel';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import ChocolateCalculatorComponent from '../chocolate-calculator/chocolate-calculator';
import GoodToKnowEmergencyDialogComponent from '../first-aid-guide/emergency-dialog';
import { keepEmergencyReady, practicesToCall } from '../keep-emergency-ready';
import { emergencyPicturesFor } from './emergency-pictures';

/** The first stop when an animal is in danger. Only the list of practices waits for a request. */
@Component({
  selector: 'kal-emergency-overview',
  imports: [
    KuiButtonComponent,
    KuiCarouselComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  templateUrl: './emergency-overview.html',
  // Whoever waits here for a connection needs the page's data as soon as it is back.
  host: { '(window:online)': 'passingTime.comeBack()' },
})
export class EmergencyOverviewComponent {
  protected readonly passingTime = inject(PassingTime);
  private readonly patientService = inject(PatientService);
  private readonly openDialog = dialogOpener();

  protected readonly pictures = emergencyPicturesFor(inject(LanguageService).getCulture());
  protected readonly listRequest = keepEmergencyReady();
  protected readonly veterinarians = practicesToCall();

  /**
   * The calculator must also work when the connection is lost while this page is open: its picture and the dog's weight
   * come with the page, after the practices.
   */
  protected readonly calculatorPicture = PageHeaderIllustrations.vergiftung;
  private readonly patients = new LoadedData(
    () => quietly(() => this.patientService.getPatientsWithFilter()),
    () => (this.veterinarians() ? '' : null),
  ).keepCurrent();

  // The dialogs come with the page: browsers repeat no `import()` that hangs, older ones none that has failed, and after
  // a release the files of the running version may be gone.
  protected openFirstAidGuideBookDialog(): void {
    void this.openDialog(async () => ({ default: GoodToKnowEmergencyDialogComponent }));
  }

  protected openChocolateCalculatorDialog(): void {
    void this.openDialog(
      async () => ({ default: ChocolateCalculatorComponent }),
      () => ({ knownPatients: this.patients.value() }),
    );
  }
}
