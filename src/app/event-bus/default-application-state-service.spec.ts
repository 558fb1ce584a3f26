import { KalEvent } from '#core/models/events/kal-event';
import { DefaultApplicationStateService } from './default-application-state-service';

class Barked extends KalEvent<string> {
  static override readonly type = 'Barked';
}
class Purred extends KalEvent<string> {
  static override readonly type = 'Purred';
}

it('tells an event to those who listen for its type at that moment', () => {
  const bus = new DefaultApplicationStateService();
  const heard: string[] = [];
  bus.raiseEventSpecific(new Barked('too early'));
  const first = bus.subscribeToEvent(Barked, ({ eventArgs }) => heard.push(`first ${eventArgs}`));
  bus.subscribeToEvent(Purred, () => heard.push('another type'));
  const direct = bus.getObservableEvent(new Barked('any')).subscribe(() => heard.push('direct'));

  bus.raiseEventSpecific(new Barked('wuff'));
  first.unsubscribe();
  bus.raiseEventSpecific(new Barked('again'));
  direct.unsubscribe();
  bus.raiseEventSpecific(new Barked('too late'));

  expect(heard).toEqual(['first wuff', 'direct', 'direct']);
});
