export type ScreenOrientationName =
  | 'any'
  | 'natural'
  | 'landscape'
  | 'portrait'
  | 'portrait-primary'
  | 'portrait-secondary'
  | 'landscape-primary'
  | 'landscape-secondary';

/**
 * Whether the page turns with the phone.
 * Nothing in this application asks for it, but a white-label brand may rely on it.
 */
export abstract class ScreenOrientationService {
  abstract lock(orientation: ScreenOrientationName): Promise<void>;
  abstract unlock(): Promise<void>;
}
