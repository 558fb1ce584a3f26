/*
 * Loads the map script, builds the map in its holder element and draws a circle around a chosen
 * place. The script's success triggers `loadMap`, which stores the map and then announces it; from
 * then on `setLocation` and the pins inside can work with it. A failed script swaps the holder for
 * a message with a retry. Circles are drawn later than they are asked for, so a counter decides
 * which one is still wanted.
 */
import {
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { ThemeService } from '#core/contracts/theme-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { LoadingFailedComponent } from '#shared/loaded-data/loading-failed';
import { MapService } from './map-service';
import { getZoomLevel } from './zoom-level';

/**
 * The circle is really a polygon, with one corner for each degree.
 */
const CIRCLE_POINTS = 360;

/** A map that shows a circular area. `kal-bing-maps-pushpin`s inside it add pins. */
@Component({
  selector: 'kal-bing-map',
  imports: [LoadingFailedComponent],
  template: `
    @if (hasFailed()) {
      <kal-loading-failed
        text="kalmio.ui.dashboard.appointment.appointment-process.vet-vicinity.errors.map-not-loaded"
        (retryPressed)="script.reload()"
      />
    }
    <div
      #bingMapsHolder
      class="relative isolate h-60 w-full overflow-hidden rounded-lg bg-prominent sm:h-72 dark:bg-prominent-dark"
      [class.animate-pulse]="script.isLoading()"
      [hidden]="hasFailed()"
    ></div>
  `,
  host: { class: 'block' },
})
export class BingMapComponent {
  private readonly mapService = inject(MapService);
  private readonly themeService = inject(ThemeService);
  /**
   * The host is measured for the zoom level. It needs its `block` class, as an inline element has
   * a client width and height of 0.
   */
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Replace all default options, the credentials included. */
  readonly mapLoadOptions = input<Microsoft.Maps.MapLoadOptions>();
  readonly strokeColor = input('rgba(215, 92, 86, 0.75)');
  readonly color = input('rgba(215, 92, 86, 0.15)');
  readonly pinActiveColor = input('#60a39b');
  readonly pinDefaultColor = input('#d75c56');

  readonly mapDidLoad = output<Microsoft.Maps.Map>();

  protected readonly script = new LoadedData(() => this.mapService.loadMapScript());
  readonly hasFailed = this.script.hasFailed;

  private readonly holder = viewChild.required<ElementRef<HTMLElement>>('bingMapsHolder');
  private map?: Microsoft.Maps.Map;
  /**
   * Number of the latest request for a circle. After two quick calls it is 2, so the callback that
   * holds 1 adds nothing.
   */
  private latestCircle = 0;

  constructor() {
    // `loadMap` reads the options and the theme. Tracked, a change in either could build a second
    // map in the same holder.
    effect(() => {
      if (this.script.value()) untracked(() => this.loadMap());
    });
    inject(DestroyRef).onDestroy(() => {
      // A circle whose module is still loading must not be added any more.
      this.latestCircle++;
      this.map?.dispose();
    });
  }

  /**
   * A plain field and no signal: an effect that reads it too early is not run again once the map
   * exists. Wait for `mapDidLoad`.
   */
  getMap(): Microsoft.Maps.Map | undefined {
    return this.map;
  }

  /** Removes all pins, and shows the circle around that point. */
  setLocation(latitude: number, longitude: number, radiusKm: number): void {
    const { map } = this;
    // A call before the map exists is dropped and not made up for later.
    if (!map) return;
    map.entities.clear();
    map.setView({
      center: new Microsoft.Maps.Location(latitude, longitude),
      zoom: getZoomLevel(latitude, radiusKm, this.element),
    });
    const circle = ++this.latestCircle;
    Microsoft.Maps.loadModule('Microsoft.Maps.SpatialMath', () => {
      if (circle !== this.latestCircle) return;
      map.entities.push(this.createCircle(map.getCenter(), radiusKm));
    });
  }

  setColorOfActivePin(latitude: number, longitude: number): void {
    for (const primitive of this.map?.entities.getPrimitives() ?? []) {
      if (!(primitive instanceof Microsoft.Maps.Pushpin)) continue;
      const location = primitive.getLocation();
      // Compares exactly, so pass the same numbers the pin was made with. If none match, all pins
      // get the default colour.
      const isActive = location.latitude === latitude && location.longitude === longitude;
      primitive.setOptions({ color: isActive ? this.pinActiveColor() : this.pinDefaultColor() });
    }
  }

  private loadMap(): void {
    const options = this.mapLoadOptions() ?? this.mapService.getDefaultOptions();
    const { canvasDark, canvasLight } = Microsoft.Maps.MapTypeId;
    // The spread hands over a shallow copy, so the control cannot replace properties on the
    // caller's object.
    this.map = new Microsoft.Maps.Map(this.holder().nativeElement, { ...options });
    // Overrides the map type from the options, the default `road` included. The colour scheme is
    // read just this once for each map.
    this.map.setView({
      mapTypeId: this.themeService.darkSchemePreference ? canvasDark : canvasLight,
    });
    // Comes last, so that a listener can call `setLocation` or add pins right away.
    this.mapDidLoad.emit(this.map);
  }

  /**
   * Needs the `SpatialMath` module, so it may be called only from the callback of `loadModule`.
   */
  private createCircle(center: Microsoft.Maps.Location, radiusKm: number): Microsoft.Maps.Polygon {
    const { Polygon, SpatialMath } = Microsoft.Maps;
    const unit = SpatialMath.DistanceUnits.Kilometers;
    return new Polygon(SpatialMath.getRegularPolygon(center, radiusKm, CIRCLE_POINTS, unit), {
      fillColor: this.color(),
      strokeColor: this.strokeColor(),
      strokeThickness: 2,
    });
  }
}
