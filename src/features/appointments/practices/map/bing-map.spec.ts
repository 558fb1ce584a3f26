/*
 * Runs the map component and its script loader in a real browser, mostly against the demo map. A
 * small host component puts a pin inside the map only after the map has reported that it loaded,
 * because the pin asks for the map just when its effect runs. The tests cover the zoom arithmetic,
 * refused script addresses, failure and retry, disposal, and what ends up among the map's shapes.
 */
import { Component, input, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { page } from 'vitest/browser';
import { startApp } from '#app/testing/start-app';
import { CONFIG } from '#base/app-environment';
import { ThemeService } from '#core/contracts/theme-service';
import { DEMO_MAP } from '../testing/demo-map';
import { BingMapComponent } from './bing-map';
import { BingMapsPushpinComponent, type PushpinConfig } from './bing-maps-pushpin';
import { MapService } from './map-service';
import { getZoomLevel } from './zoom-level';

@Component({
  imports: [BingMapComponent, BingMapsPushpinComponent],
  template: `
    <kal-bing-map (mapDidLoad)="isLoaded.set(true)">
      @if (isLoaded()) {
        <kal-bing-maps-pushpin [config]="pin()" />
      }
    </kal-bing-map>
  `,
})
class HostComponent {
  /**
   * Undefined at first, so the pin component adds nothing until a test sets this input.
   */
  readonly pin = input<PushpinConfig>();
  readonly isLoaded = signal(false);
  readonly map = viewChild.required(BingMapComponent);
}

/**
 * Changes the injected config object in place. `MapService` reads the address anew for each load,
 * so the change counts from the next load on.
 */
const setScriptAddress = (bingMapsUrl: string) =>
  Object.assign(TestBed.inject(CONFIG), { bingMapsUrl });
const shapes = (host: HostComponent) => host.map().getMap()?.entities.getPrimitives() ?? [];

describe('map', () => {
  // Third row: a radius of 10 km on 240 px wants 20000 / 240 = 83.3 metres per pixel. The equator
  // has 156543 at level 0, the ratio is about 1879, its log2 is 10.9, and that rounds to 11. In
  // the last row both sides are 0, so 240 px is used for each.
  it.each([
    [51, 10, 800, 240, 10],
    [51, 10, 400, 600, 11],
    [0, 10, 240, 240, 11],
    [51, 100, 0, 0, 7],
  ])(
    'at latitude %d fits %d km into %d × %d px',
    (latitude, km, clientWidth, clientHeight, zoom) => {
      expect(getZoomLevel(latitude, km, { clientWidth, clientHeight })).toBe(zoom);
    },
  );

  // The second address takes over the protocol of the page, and the third has no host at all.
  it.each([
    'http://maps.example/control.js',
    '//maps.example/control.js',
    'data:text/javascript,1',
  ])('runs no script from %s', async (address) => {
    await startApp(null);
    setScriptAddress(address);
    const loading = firstValueFrom(TestBed.inject(MapService).loadMapScript());
    await expect(loading).rejects.toThrow('not secure');
  });

  it('says that its script did not load, and on a retry shows the dark canvas', async () => {
    const app = await startApp(null, [DEMO_MAP]);
    // Kept before the address is overwritten, so that the retry can load the demo map.
    const { bingMapsUrl } = TestBed.inject(CONFIG);
    vi.spyOn(TestBed.inject(ThemeService), 'darkSchemePreference', 'get').mockReturnValue(true);
    setScriptAddress('http://localhost:1/none.js');
    app.show(HostComponent);
    await expect
      .element(page.getByText('We couldn’t load the map', { exact: false }))
      .toBeVisible();

    setScriptAddress(bingMapsUrl);
    await page.getByRole('button', { name: 'Try again' }).click();
    const canvas = await vi.waitUntil(() => document.querySelector('canvas'), 10_000);
    // The first byte is the red part of the top left pixel, from 0 to 255.
    expect(canvas.getContext('2d')?.getImageData(0, 0, 1, 1).data[0]).toBeLessThan(100);
  });

  it('shares a load that is still running, then disposes of the map', async () => {
    const app = await startApp(null, [DEMO_MAP]);
    const load = () => firstValueFrom(TestBed.inject(MapService).loadMapScript());
    // Both calls start before either has finished, so the second must join the promise of the
    // first.
    await Promise.all([load(), load()]);
    const host = app.show(HostComponent);
    await vi.waitUntil(host.instance.isLoaded, 10_000);
    // Taken before the host is destroyed, to check afterwards that this very map was disposed of.
    const map = host.instance.map().getMap();
    host.instance.map().setLocation(51, 0, 10);
    host.destroy();
    expect(() => map?.setView({ zoom: 2 })).toThrow('after dispose()');
  });

  it('keeps only the circle of the latest area', async () => {
    const host = (await startApp(null, [DEMO_MAP])).show(HostComponent).instance;
    await vi.waitUntil(host.isLoaded, 10_000);
    host.map().setLocation(51, 0, 10);
    host.map().setLocation(52, 7, 20);
    // Circles are added in module callbacks, so one more such callback is awaited before counting.
    await new Promise<void>((loaded) => Microsoft.Maps.loadModule([], loaded));
    expect(shapes(host)).toHaveLength(1);
  });

  it('makes a pin of a scaled picture, standing on its bottom centre', async () => {
    // At a scale of 0.5, 40 × 80 becomes 20 × 40. Half the width and the full height give the
    // anchor (10, 40).
    const picture = Object.assign(document.createElement('canvas'), { width: 40, height: 80 });
    const host = (await startApp(null, [DEMO_MAP])).show(HostComponent);
    await vi.waitUntil(host.instance.isLoaded, 10_000);
    const setOptions = vi.spyOn(Microsoft.Maps.Pushpin.prototype, 'setOptions');
    const location = { latitude: 51, longitude: 0 };
    host.setInput('pin', { location, options: {}, imgUrl: picture.toDataURL(), scale: 0.5 });
    await expect.poll(() => shapes(host.instance)).toHaveLength(1);
    expect(setOptions.mock.lastCall?.[0]).toMatchObject({
      icon: expect.stringContaining('data:image/png'),
      anchor: { x: 10, y: 40 },
    });
  });
});
