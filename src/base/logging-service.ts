type Log = (...values: unknown[]) => void;

/** The functions of a console that the application uses. */
export interface Logger {
  readonly debug: Log;
  readonly info: Log;
  readonly warn: Log;
  readonly error: Log;
  readonly trace: Log;
  readonly time: (label: string) => void;
  readonly timeEnd: (label: string) => void;
}

/** The application's logger; silent outside development unless the global `kal_logging` flag is set. */
export abstract class LoggingService implements Logger {
  abstract readonly debug: Log;
  abstract readonly info: Log;
  abstract readonly warn: Log;
  abstract readonly error: Log;
  abstract readonly trace: Log;
  abstract readonly time: (label: string) => void;
  abstract readonly timeEnd: (label: string) => void;
  /** Logs how long the promise takes, and passes its result or error on. */
  abstract promiseTime<T>(label: string, work: Promise<T>): Promise<T>;
}
