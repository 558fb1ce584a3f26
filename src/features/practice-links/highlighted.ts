import { escapeMarkup } from '#base/escape-markup';
import type { TranslationParameter } from '#base/translation-parameter';

/** A text from outside, escaped and in bold, for a placeholder of a marked-up text. */
export function highlighted(name: string, text: string | null | undefined): TranslationParameter {
  return { name, text: `<strong class="highlight-text">${escapeMarkup(text ?? '')}</strong>` };
}
