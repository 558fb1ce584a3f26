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

/** Where the application logs; silent outside development unless the page asks for it. */
export abstract class LoggingService implements Logger {
  abstract readonly debug: Log;
  abstract readonly info: Log;
  abstract readonly warn: Log;
  abstract readonly error: Log;
  abstract readonly trace: Log;
  abstract readonly time: (label: string) => void;
  abstract readonly timeEnd: (label: string) => void;
  /** Times the work and passes its outcome on. */
  abstract promiseTime<T>(label: string, work: Promise<T>): Promise<T>;
}
