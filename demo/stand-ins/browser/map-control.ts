/** Stands in for the map control. Runs in the page, as a classic script. */
{
  const script = document.currentScript as HTMLScriptElement;
  const TILE_SIZE = 256;
  const KILOMETRES_PER_DEGREE = 111.2;

  interface Place {
    readonly name: string;
    readonly latitude: number;
    readonly longitude: number;
  }

  /** Towns are drawn on the map, and suggested in the search field as street addresses are. */
  async function find(kind: 'towns' | 'street-addresses', query = ''): Promise<Place[]> {
    const address = new URL(`${kind}?${new URLSearchParams({ query })}`, script.src);
    return (await (await fetch(address)).json()) as Place[];
  }

  class Location {
    readonly latitude: number;
    readonly longitude: number;
    constructor(latitude: number, longitude: number) {
      this.latitude = latitude;
      this.longitude = longitude;
    }
  }

  class Point {
    readonly x: number;
    readonly y: number;
    constructor(x: number, y: number) {
      this.x = x;
      this.y = y;
    }
  }

  /** Where a location lies on a map of the whole world, both ways from 0 to 1. */
  function project({ latitude, longitude }: Location): Point {
    const angle = Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360));
    return new Point(longitude / 360 + 0.5, 0.5 - angle / (2 * Math.PI));
  }

  interface PinOptions {
    readonly color?: string;
    readonly title?: string;
    readonly icon?: string;
    readonly anchor?: Point;
  }

  class Pushpin {
    readonly element = document.createElement('button');
    readonly #location: Location;

    constructor(location: Location, options: PinOptions = {}) {
      this.#location = location;
      this.element.type = 'button';
      Object.assign(this.element.style, {
        position: 'absolute',
        width: '26px',
        height: '26px',
        padding: '0',
        border: '2px solid #fff',
        borderRadius: '50% 50% 50% 0',
        transform: 'translate(-50%, -120%) rotate(-45deg)',
        cursor: 'pointer',
      });
      this.setOptions({ color: '#d75c56', title: 'Place', ...options });
    }

    getLocation(): Location {
      return this.#location;
    }

    setOptions({ color, title, icon }: PinOptions): void {
      if (color) this.element.style.background = color;
      if (icon) this.element.style.background = `center / contain no-repeat url(${icon})`;
      if (title) this.element.setAttribute('aria-label', title);
    }
  }

  interface ShapeOptions {
    readonly fillColor?: string;
    readonly strokeColor?: string;
    readonly strokeThickness?: number;
  }

  class Polygon {
    readonly outline: readonly Location[];
    readonly options: ShapeOptions;
    constructor(outline: readonly Location[], options: ShapeOptions = {}) {
      this.outline = outline;
      this.options = options;
    }
  }

  type Primitive = Pushpin | Polygon;

  class Entities {
    #primitives: Primitive[] = [];
    readonly #changed: () => void;
    constructor(changed: () => void) {
      this.#changed = changed;
    }
    push(added: Primitive | Primitive[]): void {
      this.#primitives.push(...[added].flat());
      this.#changed();
    }
    clear(): void {
      this.#primitives = [];
      this.#changed();
    }
    getPrimitives(): readonly Primitive[] {
      return this.#primitives;
    }
  }

  const THEMES: Readonly<Record<string, Record<'land' | 'road' | 'text', string>>> = {
    road: { land: '#e9efe6', road: '#fff', text: '#4b5653' },
    canvasLight: { land: '#eef0ea', road: '#fff', text: '#4b5653' },
    canvasDark: { land: '#22302c', road: '#3a4d47', text: '#c4cfcb' },
  };

  interface ViewOptions {
    readonly center?: Location;
    readonly zoom?: number;
    readonly mapTypeId?: string;
  }

  class MapControl {
    readonly entities = new Entities(() => this.#draw());
    readonly #holder = document.createElement('div');
    readonly #canvas = document.createElement('canvas');
    #view = { center: new Location(51, 0), zoom: 5, mapTypeId: 'road' };
    #towns: readonly Place[] = [];
    #isDisposed = false;
    readonly #observer = new ResizeObserver(() => {
      if (!this.#holder.isConnected) throw new Error('a map has left the page without dispose()');
      this.#draw();
    });

    constructor(element: HTMLElement, options: ViewOptions = {}) {
      Object.assign(this.#holder.style, { position: 'absolute', inset: '0', overflow: 'hidden' });
      Object.assign(this.#canvas.style, { width: '100%', height: '100%' });
      if (getComputedStyle(element).position === 'static') element.style.position = 'relative';
      element.replaceChildren(this.#holder);
      this.#observer.observe(this.#holder);
      this.setView(options);
      void find('towns').then((towns) => {
        this.#towns = towns;
        if (!this.#isDisposed) this.#draw();
      });
    }

    dispose(): void {
      this.#isDisposed = true;
      this.#observer.disconnect();
      this.#holder.remove();
    }

    setView({ center, zoom, mapTypeId }: ViewOptions): void {
      const view = this.#view;
      this.#view = {
        center: center ?? view.center,
        zoom: zoom ?? view.zoom,
        mapTypeId: mapTypeId ?? view.mapTypeId,
      };
      this.#draw();
    }

    getCenter(): Location {
      return this.#view.center;
    }

    #toPixels(location: Location): Point {
      const scale = TILE_SIZE * 2 ** this.#view.zoom;
      const [middle, { x, y }] = [project(this.#view.center), project(location)];
      const { clientWidth, clientHeight } = this.#holder;
      return new Point(
        clientWidth / 2 + (x - middle.x) * scale,
        clientHeight / 2 + (y - middle.y) * scale,
      );
    }

    #draw(): void {
      if (this.#isDisposed) throw new Error('the map is used after dispose()');
      const { clientWidth: width, clientHeight: height } = this.#holder;
      const { land, road, text } = THEMES[this.#view.mapTypeId];
      Object.assign(this.#canvas, { width, height });
      const context = this.#canvas.getContext('2d');
      if (!context) return;
      context.fillStyle = land;
      context.fillRect(0, 0, width, height);
      this.#drawRoads(context, road);
      context.fillStyle = text;
      context.font = '14px system-ui';
      const labelled: { x: number; y: number }[] = [];
      for (const { name, latitude, longitude } of this.#towns) {
        const { x, y } = this.#toPixels(new Location(latitude, longitude));
        // A name that would overlap an earlier one shows only when zoomed in.
        if (labelled.some((one) => Math.abs(one.x - x) < 70 && Math.abs(one.y - y) < 16)) continue;
        labelled.push({ x, y });
        context.fillRect(x - 2, y - 2, 4, 4);
        context.fillText(name, x + 6, y + 5);
      }

      const pins: HTMLElement[] = [];
      for (const primitive of this.entities?.getPrimitives() ?? []) {
        if (primitive instanceof Polygon) {
          this.#drawPolygon(context, primitive);
          continue;
        }
        const { x, y } = this.#toPixels(primitive.getLocation());
        Object.assign(primitive.element.style, { left: `${x}px`, top: `${y}px` });
        pins.push(primitive.element);
      }
      this.#holder.replaceChildren(this.#canvas, ...pins);
    }

    /** Draws roads between places that are near one another. */
    #drawRoads(context: CanvasRenderingContext2D, color: string): void {
      context.beginPath();
      for (const from of this.#towns) {
        for (const to of this.#towns) {
          const distance =
            Math.abs(from.latitude - to.latitude) + Math.abs(from.longitude - to.longitude);
          if (distance > 1) continue;
          const [start, end] = [from, to].map(({ latitude, longitude }) =>
            this.#toPixels(new Location(latitude, longitude)),
          );
          context.moveTo(start.x, start.y);
          context.lineTo(end.x, end.y);
        }
      }
      context.strokeStyle = color;
      context.lineWidth = 6;
      context.stroke();
    }

    #drawPolygon(context: CanvasRenderingContext2D, { outline, options }: Polygon): void {
      context.beginPath();
      for (const location of outline) {
        const { x, y } = this.#toPixels(location);
        context.lineTo(x, y);
      }
      context.closePath();
      context.fillStyle = options.fillColor ?? 'transparent';
      context.strokeStyle = options.strokeColor ?? 'transparent';
      context.lineWidth = options.strokeThickness ?? 1;
      context.fill();
      context.stroke();
    }
  }

  const SpatialMath = {
    DistanceUnits: { Kilometers: 'km' },
    getRegularPolygon(center: Location, radius: number, points: number): Location[] {
      const degrees = radius / KILOMETRES_PER_DEGREE;
      return Array.from({ length: points }, (_, index) => {
        const angle = (index / points) * 2 * Math.PI;
        const width = degrees / Math.cos((center.latitude * Math.PI) / 180);
        return new Location(
          center.latitude + Math.cos(angle) * degrees,
          center.longitude + Math.sin(angle) * width,
        );
      });
    },
  };

  interface Suggestion {
    readonly title: string;
    readonly formattedSuggestion: string;
    /** Only towns have one. */
    readonly location?: Location;
  }

  async function suggest(query: string): Promise<Suggestion[]> {
    if (!query.trim()) return [];
    const [towns, addresses] = await Promise.all([
      find('towns', query),
      find('street-addresses', query),
    ]);
    return [
      ...towns.map(({ name, latitude, longitude }) => ({
        title: name,
        formattedSuggestion: name,
        location: new Location(latitude, longitude),
      })),
      ...addresses.map(({ name }) => ({ title: name, formattedSuggestion: name })),
    ];
  }

  class AutosuggestManager {
    readonly #maximum: number;
    readonly #disposal = new AbortController();
    constructor({ maxResults = 5 }: { readonly maxResults?: number } = {}) {
      this.#maximum = maxResults;
    }

    attachAutosuggest(
      inputSelector: string,
      listSelector: string,
      selected: (suggestion: Suggestion) => void,
    ): void {
      const input = document.querySelector<HTMLInputElement>(inputSelector);
      const list = document.querySelector(listSelector);
      if (!input || !list) throw new Error(`no element ${inputSelector} or ${listSelector}`);
      const showSuggestions = async () => {
        const suggestions = await suggest(input.value);
        const buttons = suggestions.slice(0, this.#maximum).map((suggestion) => {
          const button = document.createElement('button');
          button.type = 'button';
          button.textContent = suggestion.title;
          Object.assign(button.style, {
            display: 'block',
            width: '100%',
            padding: '0.75rem 1rem',
            borderBottom: '1px solid #8884',
            textAlign: 'start',
            cursor: 'pointer',
          });
          button.addEventListener('click', () => {
            input.value = suggestion.formattedSuggestion;
            list.replaceChildren();
            selected(suggestion);
          });
          return button;
        });
        list.replaceChildren(...buttons);
      };
      const { signal } = this.#disposal;
      input.addEventListener('input', () => void showSuggestions(), { signal });
    }

    dispose(): void {
      this.#disposal.abort();
    }
  }

  interface GeocodeRequest {
    readonly where: string;
    readonly callback: (found: { readonly results: readonly { location: Location }[] }) => void;
    readonly errorCallback?: () => void;
  }

  class SearchManager {
    geocode({ where, callback, errorCallback }: GeocodeRequest): void {
      find('street-addresses', where).then(
        (found) => {
          const results = found.map(({ latitude, longitude }) => ({
            location: new Location(latitude, longitude),
          }));
          callback({ results });
        },
        () => errorCallback?.(),
      );
    }
  }

  /** What these modules add to the control exists only once they have been loaded. */
  const MODULES: Readonly<Record<string, object>> = {
    'Microsoft.Maps.SpatialMath': { SpatialMath },
    'Microsoft.Maps.AutoSuggest': { AutosuggestManager },
    'Microsoft.Maps.Search': { Search: { SearchManager } },
  };

  const Maps = {
    Map: MapControl,
    Location,
    Point,
    Pushpin,
    Polygon,
    MapTypeId: { road: 'road', canvasLight: 'canvasLight', canvasDark: 'canvasDark' },
    Events: {
      addHandler({ element }: Pushpin, event: string, handler: (event: Event) => void): void {
        element.addEventListener(event, handler);
      },
    },
    loadModule(names: string | readonly string[], loaded: () => void): void {
      setTimeout(() => {
        for (const name of [names].flat()) Object.assign(Maps, MODULES[name]);
        loaded();
      });
    },
  };
  Object.assign(window, { Microsoft: { Maps } });

  const callback = new URL(script.src).searchParams.get('callback');
  if (callback) (window as unknown as Record<string, () => void>)[callback]();
}
