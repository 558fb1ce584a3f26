import { TestBed } from '@angular/core/testing';
import type { PagerMessageData } from '#api/activity-stream-records';
import { startDemoStream } from '../../testing/demo-stream';

describe('the call into the practice', () => {
  /** The practice is in London, the test in Los Angeles. */
  async function showCall(
    now: string,
    customDataJson: PagerMessageData | null,
    createdUtc = '2026-03-05T09:12:40Z',
  ) {
    const { item, show } = await startDemoStream();
    vi.useFakeTimers({ now: new Date(now), toFake: ['Date', 'setInterval', 'clearInterval'] });
    return show({ ...item('VeterinarianPagerMessage'), createdUtc, customDataJson });
  }
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2026-03-05T09:35:59Z', '10:35', '10:35 (in 60 minutes)'],
    ['2026-03-05T09:35:00Z', '10:36', '10:36 (in 01:01 hours)'],
    ['2026-03-05T09:35:00Z', '22:40', '22:40 (in 13:05 hours)'],
    ['2026-03-05T09:35:00Z', 'soon', 'soon'],
  ])('at %s for %s reads %s', async (now, Time, title) => {
    expect((await showCall(now, { Time })).text()).toContain(`Your turn ¦ ${title} ¦`);
  });

  it('counts down, says where to come for ten more minutes, and then stops its timer', async () => {
    const call = await showCall('2026-03-05T09:57:30Z', { Time: '10:00' });
    const after = (seconds: number) => {
      vi.advanceTimersByTime(seconds * 1000);
      TestBed.tick();
      return call.text();
    };
    expect(after(30)).toContain('10:00 (in 2 minutes)');
    expect(after(120)).toContain('¦ 10:00 ¦ It’s nearly your turn!');
    expect(after(600)).toMatch(
      /¦ 10:00 ¦ .*Please come to reception at 10:00. It’s past 10:00 now/,
    );
    expect(after(60)).toContain('¦ 10:00 ¦ It’s past 10:00 now.');
    expect(vi.getTimerCount()).toBe(0);
  });

  it.each([
    ['before the practice’s midnight', '2026-03-05T23:50Z', '00:10', '00:10 (in 20 minutes)'],
    ['after the device’s midnight', '2026-03-06T08:03Z', '07:58', '07:58 ¦ It’s nearly your turn!'],
  ])('calls %s for a time on the other side', async (_, now, Time, expected) => {
    const sent = new Date(Date.parse(now) - 6 * 60_000).toISOString();
    expect((await showCall(now, { Time }, sent)).text()).toContain(`Your turn ¦ ${expected}`);
  });

  it.each([
    ['a message without a time', '2026-03-05T09:35Z', { Text: 'Please stay in the car.' }],
    ['a call of the day before', '2026-03-06T20:00Z', { Time: '10:00', Room: '2' }],
  ])('asks nobody to come for %s', async (_, now, message) => {
    const text = (await showCall(now, message)).text();
    expect(text).toContain('Message from the practice');
    expect(text).toContain(Object.values(message)[0]);
    expect(text).not.toMatch(/turn|come/);
  });

  it.each([
    [{ Room: ' 2 ', Employee: 'Dr Hart' }, '2  •  Dr Hart', 'see Dr Hart in room 2 at 9:12.'],
    [{ Room: ' ', Employee: 'Dr Hart' }, 'Dr Hart', 'see Dr Hart at 9:12.'],
    [{ Room: '2' }, '2', 'come to room 2 at 9:12.'],
    [{}, '9:12', 'come to reception at 9:12.'],
    [{ Time: '' }, '09:12', 'come to reception at 09:12.'],
  ])('says where to go for %j', async (place, lastTitle, sentence) => {
    const text = (await showCall('2026-03-05T09:12:50Z', { Time: '9:12', ...place })).text();
    expect(text).toContain(`¦ ${lastTitle} ¦ It’s nearly your turn!`);
    expect(text).toContain(sentence);
  });
});
