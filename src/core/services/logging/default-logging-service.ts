import { inject, Injectable } from '@angular/core';
import { CONFIG } from '#base/app-environment';
import { type Logger, LoggingService } from '#base/logging-service';

declare global {
  // A `var` is what makes the flag a property of the page, to be set in the browser's tools.

  var kal_logging: unknown;
}

const doNothing = () => undefined;

const silentLogger: Logger = {
  debug: doNothing,
  info: doNothing,
  warn: doNothing,
  error: doNothing,
  trace: doNothing,
  time: doNothing,
  timeEnd: doNothing,
};

/** Writes to the browser's console in development, or when the global `kal_logging` flag is set. */
@Injectable()
export class DefaultLoggingService extends LoggingService {
  private readonly config = inject(CONFIG);

  /** Evaluated on each call, so that setting the flag takes effect at once. */
  get logObj(): Logger {
    const isWanted = this.config.IS_ENVIRONMENT_DEVELOPMENT || globalThis.kal_logging;

    return isWanted ? console : silentLogger;
  }

  get debug() {
    return this.logObj.debug;
  }
  get info() {
    return this.logObj.info;
  }
  get warn() {
    return this.logObj.warn;
  }
  get error() {
    return this.logObj.error;
  }
  get trace() {
    return this.logObj.trace;
  }
  get time() {
    return this.logObj.time;
  }
  get timeEnd() {
    return this.logObj.timeEnd;
  }

  async promiseTime<T>(label: string, work: Promise<T>): Promise<T> {
    this.time(label);
    const value = await work;
    this.timeEnd(label);
    return value;
  }
}
