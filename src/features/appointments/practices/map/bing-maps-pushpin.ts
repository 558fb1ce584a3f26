import { Component, effect, inject, input } from '@angular/core';
import type { Position } from '#base/distance';
import { BingMapComponent } from './bing-map';

export interface PushpinConfig {
  readonly location: Position;
  readonly options: Microsoft.Maps.PushpinOptions;
  /** With `scale`: the pin is this picture, and `options` are not used. */
  readonly imgUrl?: string;
  readonly scale?: number;
  readonly events?: Microsoft.Maps.EventHandlers;
}

/** Adds a pin to the enclosing map, which must exist. The pin stays until the map is centred anew. */
@Component({ selector: 'kal-bing-maps-pushpin', template: '' })
export class BingMapsPushpinComponent {
  private readonly mapComponent = inject(BingMapComponent);

  readonly config = input<PushpinConfig>();

  constructor() {
    effect((onCleanup) => {
      const config = this.config();
      const map = this.mapComponent.getMap();
      if (!config || !map) return;
      const { imgUrl, scale, options } = config;
      if (!imgUrl || !scale) return addPin(map, config, options);

      const image = new Image();
      // Without it the canvas refuses to export a picture from another origin.
      image.crossOrigin = 'anonymous';
      image.onload = () => addPin(map, config, scaledIcon(image, scale));
      image.src = imgUrl;
      onCleanup(() => (image.onload = null));
    });
  }
}

function addPin(
  map: Microsoft.Maps.Map,
  { location, events = {} }: PushpinConfig,
  options: Microsoft.Maps.PushpinOptions,
): void {
  const { Events, Location, Pushpin } = Microsoft.Maps;
  const pin = new Pushpin(new Location(location.latitude, location.longitude), options);
  map.entities.push(pin);
  for (const [event, handler] of Object.entries(events)) Events.addHandler(pin, event, handler);
}

/** The picture stands on the location with its bottom centre. */
function scaledIcon(image: HTMLImageElement, scale: number): Microsoft.Maps.PushpinOptions {
  const canvas = document.createElement('canvas');
  canvas.width = image.width * scale;
  canvas.height = image.height * scale;
  canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height);
  return {
    icon: canvas.toDataURL('image/png'),
    anchor: new Microsoft.Maps.Point(canvas.width / 2, canvas.height),
  };
}
