import { type ModuleWithProviders, NgModule } from '@angular/core';
import {
  EmbeddedTranslationLoaderService,
  TranslateResourceLoaderService,
} from './translate-resource-loader-service';
import { TranslatePipe } from './translate-pipe';
import { TranslateService } from './translate-service';

/** Makes the `translate` pipe available to a template; `forRoot` provides the services behind it. */
@NgModule({ imports: [TranslatePipe], exports: [TranslatePipe] })
export class I18nModule {
  static forRoot(): ModuleWithProviders<I18nModule> {
    return {
      ngModule: I18nModule,
      providers: [
        { provide: TranslateResourceLoaderService, useClass: EmbeddedTranslationLoaderService },
        {
          provide: TranslateService,
          useFactory: (loader: TranslateResourceLoaderService) => new TranslateService(loader),
          deps: [TranslateResourceLoaderService],
        },
      ],
    };
  }
}
