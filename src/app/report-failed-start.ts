import { appEnvironment } from './configuration/app-environment';

/**
 * Shows a plain message that the application did not start. Usually no service or translation exists yet, so
 * the text is English, and the console is written to under the same condition as in the logging service.
 */
export function reportFailedStart(
  error: unknown,
  text = 'kalmio could not start. Please check your connection and reload the page.',
): void {
  if (appEnvironment.IS_ENVIRONMENT_DEVELOPMENT || globalThis.kal_logging) {
    // eslint-disable-next-line no-console -- there is no logging service yet
    console.error('bootstrapping error', error);
  }
  const message = document.createElement('p');
  message.className = 'p-8 text-center';
  message.textContent = text;
  document.body.replaceChildren(message);
}
