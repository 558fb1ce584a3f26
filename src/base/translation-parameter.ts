/** A named text that takes the place of `{{name}}` in a translated text. */
export interface TranslationParameter {
  readonly name: string;
  readonly text: string;
}
