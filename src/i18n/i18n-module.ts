import { inject, type ModuleWithProviders, NgModule } from '@angular/core';
import { CONFIG } from '#base/app-environment';
import {
  EmbeddedTranslationLoaderService,
  TranslateResourceLoaderService,
} from './translate-resource-loader-service';
import { TranslatePipe } from './translate-pipe';
import { TranslateService } from './translate-service';
import { EditorTranslateService } from './translation-editor/editor-translate-service';
import { OpenerWindowMessageService } from './translation-editor/opener-window-message-service';
import { TranslationCommunicationMessageService } from './translation-editor/translation-communication-message-service';
import { TranslationCommunicationTargetService } from './translation-editor/translation-communication-target-service';

/**
 * The editor's bridge is created in either mode, so that an editor that opened the application is always
 * notified.
 */
function createTranslateService(): TranslateService {
  const { isConnected } = inject(TranslationCommunicationTargetService);
  return inject(CONFIG).IS_CMS_Environment && isConnected
    ? new EditorTranslateService()
    : new TranslateService();
}

/** Makes the `translate` pipe available to a template; `forRoot` provides the services behind it. */
@NgModule({ imports: [TranslatePipe], exports: [TranslatePipe] })
export class I18nModule {
  static forRoot(): ModuleWithProviders<I18nModule> {
    return {
      ngModule: I18nModule,
      providers: [
        { provide: TranslationCommunicationMessageService, useClass: OpenerWindowMessageService },
        { provide: TranslateResourceLoaderService, useClass: EmbeddedTranslationLoaderService },
        { provide: TranslateService, useFactory: createTranslateService },
      ],
    };
  }
}
