/** Shows pages outside the application. */
export abstract class InAppBrowserService {
  abstract open(url: string, windowName: string): Promise<void>;
  abstract close(): Promise<void>;
}
