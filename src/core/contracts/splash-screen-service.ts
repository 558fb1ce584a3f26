/**
 * The picture that covers the application while it starts.
 * Nothing in this application asks for it, but a white-label brand may rely on it.
 */
export abstract class SplashScreenService {
  abstract show(): Promise<void>;
  abstract hide(): Promise<void>;
}
