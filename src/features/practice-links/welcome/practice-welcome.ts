import { Component, inject, input, output } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { ResultPanelComponent } from '#features/account-access/result-panel/result-panel';
import { TermsLinksComponent } from '#features/account-access/terms-of-use/terms-links';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { PracticeCardComponent } from './practice-card';

/** Resource keys. */
export interface WelcomeTexts {
  readonly headline: string;
  readonly ownerText: string;
  readonly ownerButton: string;
  readonly newcomerText: string;
  readonly newcomerButton: string;
}

/** What a practice's link shows first: the practice, a way on for owners and one for newcomers. */
@Component({
  selector: 'kal-practice-welcome',
  imports: [
    KuiButtonComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    PracticeCardComponent,
    ResultPanelComponent,
    TermsLinksComponent,
    TranslatePipe,
  ],
  template: `
    <kal-result-panel [headline]="texts().headline">
      <kal-practice-card [veterinarian]="veterinarian()" />
      <div class="flex flex-col gap-3">
        <kui-text-block [bodyText]="texts().ownerText" />
        <kui-button size="big" fullWidth (pressed)="ownerPressed.emit()">{{
          texts().ownerButton | translate
        }}</kui-button>
      </div>
      <div class="flex flex-col gap-3">
        <kui-text-block [bodyText]="texts().newcomerText" />
        <kui-button size="big" fullWidth (pressed)="newcomerPressed.emit()">{{
          texts().newcomerButton | translate
        }}</kui-button>
      </div>
      <div class="min-h-12 pt-2">
        <kal-loaded skeleton="textSM" [data]="terms">
          @if (terms.value(); as terms) {
            <kal-terms-links [terms]="terms" />
          }
        </kal-loaded>
      </div>
    </kal-result-panel>
  `,
  host: { class: 'contents' },
})
export class PracticeWelcomeComponent {
  private readonly termsOfUseService = inject(TermsOfUseService);

  readonly veterinarian = input.required<VeterinarianDto>();
  readonly texts = input.required<WelcomeTexts>();

  readonly ownerPressed = output();
  readonly newcomerPressed = output();

  protected readonly terms = new LoadedData(() => this.termsOfUseService.getCurrentTermsOfUse());
}
