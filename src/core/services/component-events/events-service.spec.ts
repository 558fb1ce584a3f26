/*
 * Checks that an event reaches only those already subscribed to its type when it is dispatched.
 */
import { AppEventType } from '../../models/type-identifiers/app-event-type';
import { EventsService } from './events-service';

it('reaches whoever listens to the type at that moment', () => {
  const events = new EventsService();
  const [reload, dataChanged] = [vi.fn(), vi.fn()];
  // Nobody listens yet. If events were replayed, reload would be called twice and the check below
  // would fail.
  events.dispatch(AppEventType.Reload, 'too early');
  events.onEvent(AppEventType.Reload).subscribe(reload);
  events.onEvent(AppEventType.DataChanged).subscribe(dataChanged);
  events.dispatch(AppEventType.Reload, 'now');
  expect(reload).toHaveBeenCalledExactlyOnceWith({ type: AppEventType.Reload, payload: 'now' });
  expect(dataChanged).not.toHaveBeenCalled();
});
