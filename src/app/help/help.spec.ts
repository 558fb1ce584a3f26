import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { CONFIG } from '#base/app-environment';
import { Culture } from '#base/culture';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { LanguageService } from '#i18n/language-service';
import { startApp } from '../testing/start-app';
import HelpComponent from './help';

it.each([
  [Culture.de_DE, 'de-de'],
  [Culture.fr_FR, 'en-gb'],
])('opens the answers for %s in a language that the site speaks', async (culture, path) => {
  const open = vi.fn();
  const app = await startApp(undefined, [{ provide: InAppBrowserService, useValue: { open } }]);
  const languageService = TestBed.inject(LanguageService);
  await languageService.setCulture(culture);
  app.show(HelpComponent);
  const name = languageService.translate('kalmio.ui.dashboard.help-page.link-faq');
  await page.getByRole('button', { name }).click();
  const address = `${TestBed.inject(CONFIG).FAQ_BASE_URL}/${path}`;
  expect(open).toHaveBeenCalledExactlyOnceWith(address, '_system');
});
