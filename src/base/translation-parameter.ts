/** A value for the placeholder `{{name}}` in a translated text. */
export interface TranslationParameter {
  readonly name: string;
  readonly text: string;
}
