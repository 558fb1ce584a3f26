/** The part of the map control that the application uses. It exists once its script has loaded. */
declare namespace Microsoft.Maps {
  const MapTypeId: Readonly<Record<'road' | 'canvasLight' | 'canvasDark', string>>;

  // Parts such as `SpatialMath` may be used only once `loaded` has been called for their module.
  function loadModule(names: string | readonly string[], loaded: () => void): void;

  class Location {
    constructor(latitude: number, longitude: number);
    readonly latitude: number;
    readonly longitude: number;
  }

  class Point {
    constructor(x: number, y: number);
    readonly x: number;
    readonly y: number;
  }

  type EventHandlers = Readonly<Record<string, (event: unknown) => void>>;

  // All fields are optional because `setView` takes partial changes: `setLocation` passes a centre
  // and a zoom, `loadMap` just a map type.
  interface ViewOptions {
    readonly center?: Location;
    readonly zoom?: number;
    readonly mapTypeId?: string;
  }

  interface MapLoadOptions extends ViewOptions {
    readonly credentials?: string;
    readonly disableScrollWheelZoom?: boolean;
    readonly showMapTypeSelector?: boolean;
    readonly showLocateMeButton?: boolean;
    readonly showScalebar?: boolean;
    readonly showLogo?: boolean;
    readonly events?: EventHandlers;
  }

  class Map {
    constructor(holder: HTMLElement, options: MapLoadOptions);
    /**
     * Pins and circles share this one collection. `clear` therefore removes both, and code that
     * wants only pins must test each primitive with `instanceof`.
     */
    readonly entities: {
      push(primitive: Pushpin | Polygon): void;
      clear(): void;
      getPrimitives(): readonly (Pushpin | Polygon)[];
    };
    setView(options: ViewOptions): void;
    getCenter(): Location;
    dispose(): void;
  }

  interface PushpinOptions {
    readonly color?: string;
    readonly title?: string;
    readonly enableHoverStyle?: boolean;
    /**
     * May be a data address, as the scaled pictures are.
     */
    readonly icon?: string;
    /**
     * The pixel within the icon that sits on the location, counted from its top left corner: (10,
     * 40) is the bottom centre of a 20 × 40 icon.
     */
    readonly anchor?: Point;
  }

  class Pushpin {
    constructor(location: Location, options: PushpinOptions);
    getLocation(): Location;
    setOptions(options: PushpinOptions): void;
  }

  class Polygon {
    constructor(
      outline: readonly Location[],
      options: { fillColor: string; strokeColor: string; strokeThickness: number },
    );
  }

  // Handlers are attached one by one, after the pin has been made.
  namespace Events {
    function addHandler(pin: Pushpin, event: string, handler: (event: unknown) => void): void;
  }

  namespace SpatialMath {
    // Typed as unknown because the application only passes the unit on to `getRegularPolygon`,
    // which reads `radius` in it.
    const DistanceUnits: { readonly Kilometers: unknown };
    function getRegularPolygon(
      center: Location,
      radius: number,
      points: number,
      unit: unknown,
    ): Location[];
  }

  interface Suggestion {
    readonly formattedSuggestion: string;
    /** Street addresses have none. */
    readonly location?: Location;
  }

  class AutosuggestManager {
    /**
     * Takes a map, so one must have been built first.
     */
    constructor(options: { maxResults: number; map: Map });
    attachAutosuggest(
      inputSelector: string,
      listSelector: string,
      selected: (suggestion: Suggestion) => void,
    ): void;
    dispose(): void;
  }

  namespace Search {
    class SearchManager {
      constructor(map: Map);
      geocode(request: {
        where: string;
        count: number;
        /**
         * `results` can be absent even here, so a caller has to allow for that as well as for an
         * empty list.
         */
        callback: (found: {
          readonly results?: readonly { readonly location: Location }[];
        }) => void;
        /**
         * Receives no reason for the failure.
         */
        errorCallback: () => void;
      }): void;
    }
  }
}
