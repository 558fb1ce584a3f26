import { appEnvironment } from './configuration/app-environment';

/**
 * Says in plain words that the application did not start. Mostly no service and no translation exists at
 * this point, so the page speaks English and writes to the console by the logging service's rule.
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
