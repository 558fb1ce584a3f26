/*
 * Drives `LoadedData` through hand-answered requests and checks what a screen would see after each
 * step. Every call of `load` adds an entry to `requests`, so an index is the order of asking, and
 * a test may answer late, in the wrong order or with a failure. Effects run at `TestBed.tick()`,
 * and promise answers arrive only after `settle()`. `comesBack` stands in for the stream that
 * tells of the owner's return.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { PassingTime } from '#base/dates/passing-time';
import { LoggingService } from '#base/logging-service';
import { LoadedData } from './loaded-data';

describe('LoadedData', () => {
  const key = signal<string | null>('Bello');
  let requests: { readonly key: string; answer(text: string): void; fail(): void }[];
  let data: LoadedData<string>;

  const load = (key: string) =>
    new Promise<string>((answer, reject) => requests.push({ key, answer, fail: () => reject() }));
  const comesBack = new Subject<void>();
  // A timer fires after the pending promise callbacks, so by then an answer has reached the value
  // or been dropped.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const state = () => [data.value(), data.isLoading(), data.hasFailed()];

  beforeEach(() => {
    key.set('Bello');
    requests = [];
    TestBed.configureTestingModule({
      providers: [
        { provide: LoggingService, useValue: { warn: () => undefined } },
        { provide: PassingTime, useValue: { passed$: comesBack } },
      ],
    });
    // The constructor's effect first runs at the tick below, so each test starts with
    // `requests[0]` open for 'Bello'.
    data = TestBed.runInInjectionContext(() => new LoadedData(load, key));
    TestBed.tick();
  });

  it('shows nothing of what comes for a former key, also before it asks anew', async () => {
    expect(state()).toEqual([undefined, true, false]);
    key.set('Rex');
    // No tick has run since the key changed, so the old request is still subscribed. Only the
    // comparison of its key with the current one keeps 'late' out.
    requests[0].answer('late');
    await settle();
    expect(state()).toEqual([undefined, true, false]);

    TestBed.tick();
    requests[1].answer('Rex’s');
    await settle();
    expect(requests[1].key).toBe('Rex');
    expect(state()).toEqual(['Rex’s', false, false]);
    key.set(null);
    TestBed.tick();
    expect(state()).toEqual([undefined, false, false]);
    // A null key ends the reload before `load` is called, so there is no third request.
    expect(requests).toHaveLength(2);
  });

  it('follows a stream, and takes one that ends without a value for a failure', () => {
    let stream = new Subject<string>();
    // The function reads the variable at each call, so the reload below subscribes to the new
    // stream. Subjects emit synchronously, which is why nothing here waits.
    data = TestBed.runInInjectionContext(() => new LoadedData(() => stream));
    TestBed.tick();
    stream.complete();
    expect(state()).toEqual([undefined, false, true]);

    stream = new Subject();
    void data.reload();
    stream.next('first');
    stream.next('second');
    expect(state()).toEqual(['second', false, false]);
  });

  it('lets the latest of several requests win', async () => {
    void data.reload();
    requests[1].answer('new');
    // The reload has unsubscribed from this request, so its answer is ignored although it comes
    // last.
    requests[0].answer('old');
    await settle();
    expect(data.value()).toBe('new');
  });

  it('takes a saved value in place of what is still loading or has failed to load', async () => {
    const saved = new Subject<string>();
    data.takeFrom(saved);
    saved.next('saved');
    requests[0].answer('late');
    await settle();
    expect(state()).toEqual(['saved', false, false]);

    void data.invalidate();
    requests[1].fail();
    await settle();
    // The failure has just dropped the value. The new value alone turns `hasFailed` off, as that
    // also requires an undefined value.
    saved.next('saved again');
    expect([...state(), data.isOutdated()]).toEqual(['saved again', false, false, false]);
  });

  it('says that it failed only while there is nothing to show', async () => {
    requests[0].fail();
    await settle();
    expect(state()).toEqual([undefined, false, true]);
    void data.reload();
    expect(state()).toEqual([undefined, true, false]);
    requests[1].answer('known');
    await settle();
    void data.reload();
    requests[2].fail();
    await settle();
    expect(state()).toEqual(['known', false, false]);
  });

  it('loads again at each return, and only a change makes a failure drop the value', async () => {
    const changes = new Subject<void>();
    TestBed.runInInjectionContext(() => data.keepCurrent(changes));
    requests[0].answer('morning');
    await settle();
    comesBack.next();
    comesBack.next();
    // Requests 1 and 2 come from the two returns. The second return cancelled request 1, so 'noon'
    // cannot replace 'evening'.
    requests[2].answer('evening');
    requests[1].answer('noon');
    await settle();
    expect(state()).toEqual(['evening', false, false]);
    comesBack.next();
    requests[3].fail();
    await settle();
    expect(state()).toEqual(['evening', false, false]);
    // A change goes through `invalidate`, which marks the value as outdated. The same failure that
    // left 'evening' in place after a return now clears it.
    changes.next();
    requests[4].fail();
    await settle();
    expect(state()).toEqual([undefined, false, true]);
  });

  it('shows what it starts with until the owner comes back, unless a change arrives first', async () => {
    // Forgets the request of the instance from `beforeEach`, so that index 0 belongs to the one
    // created here.
    requests = [];
    data = TestBed.runInInjectionContext(() =>
      new LoadedData(load, key).startWith((name) => `${name}, given`).keepCurrent(),
    );
    TestBed.tick();
    expect(state()).toEqual(['Bello, given', false, false]);
    expect(requests).toHaveLength(0);
    comesBack.next();
    // Taking a value cancels the request that the return has started, so 'outdated' never arrives.
    data.take('saved');
    requests[0].answer('outdated');
    await settle();
    expect(data.value()).toBe('saved');
  });
});
