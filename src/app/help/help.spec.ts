import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { page } from 'vitest/browser';
import { CONFIG } from '#base/app-environment';
import { LoggingService } from '#base/logging-service';
import { ContactFormService } from '#core/contracts/contact-form-service';
import { DialogService } from '#core/contracts/dialog-service';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { LanguageService } from '#i18n/language-service';
import { HelpComponent } from './help';

it.each([
  ['de-DE', 'https://help.example/de-de'],
  ['fr-FR', 'https://help.example/en-gb'],
])('opens the answers for %s in a language that the site speaks', async (culture, address) => {
  const open = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideDesignSystemForTest(),
      { provide: CONFIG, useValue: { FAQ_BASE_URL: 'https://help.example' } },
      { provide: ContactFormService, useValue: { getInformation: () => NEVER } },
      { provide: DialogService, useValue: {} },
      { provide: InAppBrowserService, useValue: { open } },
      { provide: LoggingService, useValue: {} },
      {
        provide: LanguageService,
        useValue: { translate: (key: string) => key, getCulture: () => culture },
      },
    ],
  });
  TestBed.createComponent(HelpComponent).autoDetectChanges();
  await page.getByRole('button', { name: /link-faq/ }).click();
  expect(open).toHaveBeenCalledExactlyOnceWith(address, '_system');
});
