import { Component, inject } from '@angular/core';
import { CONFIG } from '#base/app-environment';
import { Culture } from '#base/culture';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ContactFormComponent } from './contact-form';

/** Where owners find answers, or ask the makers of the application. */
@Component({
  selector: 'kal-help',
  imports: [
    ContactFormComponent,
    KuiButtonComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTextBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './help.html',
})
export default class HelpComponent {
  private readonly config = inject(CONFIG);
  private readonly inAppBrowserService = inject(InAppBrowserService);
  private readonly languageService = inject(LanguageService);

  protected openFrequentlyAskedQuestions(): void {
    this.openLink(this.config.FAQ_BASE_URL);
  }

  protected openKalmio(): void {
    this.openLink(this.config.KALMIO_BASE_URL);
  }

  protected openLumo(): void {
    this.openLink(this.config.LUMO_BASE_URL);
  }

  private openLink(site: string): void {
    const address = `${site}/${this.getCultureWithFallback()}`;
    void this.inAppBrowserService.open(address, '_system');
  }

  /** The linked sites exist only in German and English. */
  private getCultureWithFallback(): string {
    return this.languageService.getCulture() === Culture.de_DE ? 'de-de' : 'en-gb';
  }
}
