/** The base of every event on the application's event bus. A class and its instances name the same type. */
export class KalEvent<Args = unknown> {
  static readonly type: string = 'KalEvent';

  static getType(): string {
    return this.type;
  }

  readonly eventArgs: Args;

  constructor(...[eventArgs]: unknown extends Args ? [eventArgs?: Args] : [eventArgs: Args]) {
    this.eventArgs = eventArgs as Args;
  }

  getType(): string {
    return (this.constructor as typeof KalEvent).type;
  }
}
