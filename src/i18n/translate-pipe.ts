import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { TranslationParameter } from '#base/translation-parameter';
import { LanguageService } from './language-service';

/** Shows the text of a resource key and follows every change of culture. */
// Not pure: the text depends on the culture too, which the store offers as a signal.
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(resourceKey: string, parameters?: readonly TranslationParameter[]): string {
    return this.languageService.translate(resourceKey, parameters);
  }
}
