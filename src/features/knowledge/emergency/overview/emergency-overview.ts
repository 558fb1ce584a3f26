import { Component, inject } from '@angular/core';
import { quietly } from '#api/quiet-requests';
import type { VeterinarianListDto } from '#api/veterinarian';
import { PassingTime } from '#base/dates/passing-time';
import { sortBy } from '#base/lists';
import { PatientService } from '#core/contracts/patient-service';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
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
import { prefetchDialog } from '#shared/dialog-opener/prefetch-dialog';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { emergencyPicturesFor } from './emergency-pictures';

const loadChocolateCalculator = () => import('../chocolate-calculator/chocolate-calculator');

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
  private readonly userService = inject(UserService);
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly openDialog = dialogOpener();

  protected readonly pictures = emergencyPicturesFor(inject(LanguageService).getCulture());
  protected readonly veterinarians = new LoadedData(async () =>
    inCallingOrder(await this.veterinarianService.getVeterinarianList()),
  ).keepCurrent();

  /**
   * The calculator must also work when the connection has been lost since: its code, its picture, the unit in
   * which the owner weighs and the dog's weight come with the page, after the practices.
   */
  protected readonly calculatorPicture = PageHeaderIllustrations.vergiftung;
  private readonly forCalculator = new LoadedData(
    async () => {
      const [knownSettings, knownPatients] = await quietly(() =>
        Promise.all([
          this.userService.getUserSettings(),
          this.patientService.getPatientsWithFilter(),
        ]),
      );
      return { knownSettings, knownPatients };
    },
    () => (this.veterinarians.value() ? '' : null),
  ).keepCurrent();

  constructor() {
    const known = this.veterinarianService.lastVeterinarianList;
    if (known) {
      this.veterinarians.startWith(() => inCallingOrder(known));
      void quietly(() => this.veterinarians.reload());
    }
    prefetchDialog(loadChocolateCalculator);
  }

  protected openFirstAidGuideBookDialog(): void {
    void this.openDialog(() => import('../first-aid-guide/emergency-dialog'));
  }

  protected openChocolateCalculatorDialog(): void {
    void this.openDialog(loadChocolateCalculator, () => ({
      veterinarians: this.veterinarians.value() ?? [],
      ...this.forCalculator.value(),
    }));
  }
}

/** First the practices that were chosen for emergencies, then the regular ones, then the rest. */
function inCallingOrder({ referencedVeterinarians, primary, emergency }: VeterinarianListDto) {
  return sortBy(referencedVeterinarians, ({ id }) =>
    emergency?.includes(id) ? 0 : primary?.includes(id) ? 1 : 2,
  );
}
