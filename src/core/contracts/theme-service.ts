import type { Observable } from 'rxjs';

/** The light or dark colour scheme: the owner's choice, or else the device's. */
export abstract class ThemeService {
  static readonly KalmioLight = 'kalmio-light';
  static readonly KalmioDark = 'kalmio-dark';

  abstract readonly darkSchemePreference: boolean;
  abstract readonly onDarkThemeChange$: Observable<boolean>;

  abstract init(): void;
  /** Without a value the scheme follows the device. */
  abstract setUserPreferenceForDarkScheme(dark?: boolean | null): void;
  abstract setSystemDefaultForDarkScheme(dark: boolean): void;
}
