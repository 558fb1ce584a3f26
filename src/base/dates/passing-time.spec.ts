import { TestBed } from '@angular/core/testing';
import { computed } from '@angular/core';
import { type AppEnvironment, CONFIG } from '../app-environment';
import { isToday } from './current-day';
import { PassingTime } from './passing-time';

describe('passing time', () => {
  const evening = new Date(2026, 4, 1, 23, 50);
  const isEveningToday = computed(() => isToday(evening));
  let isHidden: boolean;
  let isOnline: boolean;
  let emissions: number;
  const reachBackend = vi.fn<typeof fetch>();

  const setHidden = (hidden: boolean) => {
    isHidden = hidden;
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const wait = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * 60_000);

  beforeEach(() => {
    vi.useFakeTimers({ now: evening });
    [isHidden, isOnline, emissions] = [false, true, 0];
    vi.spyOn(document, 'hidden', 'get').mockImplementation(() => isHidden);
    vi.spyOn(navigator, 'onLine', 'get').mockImplementation(() => isOnline);
    reachBackend.mockResolvedValue(new Response());
    vi.spyOn(window, 'fetch').mockImplementation(async (address, options) => {
      // The bare address may redirect to a host that the application must not ask.
      if (address !== './api/version/check') throw new TypeError('Failed to fetch');
      return reachBackend(address, options);
    });
    const config = { API_BASE_PATH: '.' } as AppEnvironment;
    TestBed.configureTestingModule({ providers: [{ provide: CONFIG, useValue: config }] });
    TestBed.inject(PassingTime).passed$.subscribe(() => emissions++);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('takes several returns within a moment for one', async () => {
    for (const hidden of [true, false, true, false]) setHidden(hidden);
    expect(emissions).toBe(0);
    await wait(1);
    expect(emissions).toBe(1);
  });

  it('notices midnight and each quarter of an hour while the page is in view', async () => {
    await wait(9);
    expect([isEveningToday(), emissions]).toEqual([true, 0]);
    await wait(3);
    expect([isEveningToday(), emissions]).toEqual([false, 1]);
    await wait(60);
    expect(emissions).toBe(5);
  });

  it('leaves a page alone that nobody sees, and knows the new day as soon as it is back', async () => {
    setHidden(true);
    await wait(60);
    expect(emissions).toBe(0);
    setHidden(false);
    expect([isEveningToday(), emissions]).toEqual([false, 0]);
    await wait(1);
    expect(emissions).toBe(1);
  });

  it('knows the new day offline, and waits for the connection', async () => {
    isOnline = false;
    await wait(60);
    expect([isEveningToday(), emissions]).toEqual([false, 0]);
    isOnline = true;
    window.dispatchEvent(new Event('online'));
    await wait(0);
    expect(emissions).toBe(1);
  });

  it('waits for a connection that the device only believes to have', async () => {
    reachBackend.mockRejectedValue(new TypeError('Failed to fetch'));
    setHidden(false);
    await wait(1);
    expect(emissions).toBe(0);
    reachBackend.mockResolvedValue(new Response());
    await wait(1);
    expect(emissions).toBe(1);
  });
});
