import { withTimeout } from './timing';

describe('withTimeout', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('fails when the time passes first', async () => {
    const outcome = expect(withTimeout(100, new Promise(() => undefined))).rejects.toThrow(
      'Timed out in 100ms.',
    );
    await vi.advanceTimersByTimeAsync(100);
    await outcome;
  });

  it('passes an outcome in time on', async () => {
    await expect(withTimeout(100, Promise.resolve(7))).resolves.toBe(7);
    await expect(withTimeout(100, Promise.reject(new Error('offline')))).rejects.toThrow('offline');
  });
});
