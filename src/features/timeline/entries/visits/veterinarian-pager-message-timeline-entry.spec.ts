import { TestBed } from '@angular/core/testing';
import type { PagerMessageData } from '#api/activity-stream-records';
import { startDemoStream } from '../../testing/demo-stream';

describe('the call into the practice', () => {
  async function showCall(now: string, customDataJson: PagerMessageData | null) {
    const { item, show } = await startDemoStream();
    vi.useFakeTimers({ now: new Date(now), toFake: ['Date', 'setInterval', 'clearInterval'] });
    const createdUtc = new Date('2026-03-05T09:12:40').toISOString();
    return show({ ...item('VeterinarianPagerMessage'), createdUtc, customDataJson });
  }
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2026-03-05T09:35:59', '10:35', '10:35 (in 60 minutes)'],
    ['2026-03-05T09:35:00', '10:36', '10:36 (in 01:01 hours)'],
    ['2026-03-05T09:35:00', '22:40', '22:40 (in 13:05 hours)'],
    ['2026-03-06T09:35:00', '10:00', '10:00'],
    ['2026-03-05T09:35:00', 'soon', 'soon'],
  ])('at %s for %s reads %s', async (now, Time, title) => {
    expect((await showCall(now, { Time })).text()).toContain(`Your turn ¦ ${title} ¦`);
  });

  it('counts down, and stops its timer at the time of the call', async () => {
    const call = await showCall('2026-03-05T09:57:30', { Time: '10:00' });
    const after = (seconds: number) => {
      vi.advanceTimersByTime(seconds * 1000);
      TestBed.tick();
      return call.text();
    };
    expect(after(30)).toContain('10:00 (in 2 minutes)');
    expect(after(120)).toContain('¦ 10:00 ¦');
    expect(vi.getTimerCount()).toBe(0);
  });

  it.each([
    [{ Room: ' 2 ', Employee: 'Dr Hart' }, '2  •  Dr Hart', 'see Dr Hart in room 2 at 9:00.'],
    [{ Room: ' ', Employee: 'Dr Hart' }, 'Dr Hart', 'see Dr Hart at 9:00.'],
    [{ Room: '2' }, '2', 'come to room 2 at 9:00.'],
    [{}, '9:00', 'come to reception at 9:00.'],
  ])('says where to go for %j', async (place, lastTitle, sentence) => {
    const text = (await showCall('2026-03-05T09:35', { Time: '9:00', ...place })).text();
    expect(text).toContain(`¦ ${lastTitle} ¦ It’s nearly your turn!`);
    expect(text).toContain(sentence);
  });
});
