import { escapeMarkup } from './escape-markup';
import type { TranslationParameter } from './translation-parameter';

/** Untrusted text, escaped and in bold, for a placeholder of a marked-up text. */
export function boldParameter(name: string, text: string | null | undefined): TranslationParameter {
  return { name, text: `<strong class="highlight-text">${escapeMarkup(text ?? '')}</strong>` };
}
