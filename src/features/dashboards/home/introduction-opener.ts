import { inject } from '@angular/core';
import { CONFIG, type FeatureSlide, type FeatureSlides } from '#base/app-environment';
import { LoggingService } from '#base/logging-service';
import { UserService } from '#core/contracts/user-service';
import { LanguageService } from '#i18n/language-service';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

const loadFeatureDialog = () => import('#design-system/feature-dialog/feature-dialog');

/** Shows a set of introduction slides. Closing them records that this device has seen them. */
export function introductionOpener(): (set: keyof FeatureSlides) => Promise<void> {
  const config = inject(CONFIG);
  const languageService = inject(LanguageService);
  const userService = inject(UserService);
  const log = inject(LoggingService);
  const openDialog = dialogOpener();

  const inCurrentCulture = (slide: FeatureSlide): FeatureSlide => {
    if (!slide.multiCulture) return slide;
    const culture = languageService.getCulture() ?? config.FALLBACK_CULTURE;
    return { ...slide, imageUrl: slide.imageUrl?.replace('{{CULTURE}}', culture) };
  };
  const markSeen = () =>
    userService
      .markFeatureScreenSetSeen()
      .catch((error: unknown) => log.warn('introduction not marked as seen', error));

  return async (set) => {
    const slides = await config
      .featureSlides()
      .catch((error: unknown) => log.warn('introduction not loaded', error));
    if (!slides) return;
    const dialog = await openDialog(loadFeatureDialog, () => ({
      featureSlides: slides[set].map(inCurrentCulture),
      headline: 'kalmio.ui.dashboard.introduction-screens.modal.entry.headline',
      backButtonText: 'kalmio.ui.dashboard.introduction-screens.modal.buttons.back',
      nextButtonText: 'kalmio.ui.dashboard.introduction-screens.modal.buttons.next',
      doneButtonText: 'kalmio.ui.dashboard.introduction-screens.modal.buttons.done',
    }));
    dialog?.events.closeButtonPressed.subscribe(markSeen);
  };
}
