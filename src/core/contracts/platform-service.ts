/** Where the application runs. */
export abstract class PlatformService {
  abstract isNativePlatform(): boolean;
  abstract isIosPlatform(): boolean;
  abstract isAndroidPlatform(): boolean;
  abstract getPlatform(): string;
  /** Whether the application is in the foreground. */
  abstract isActive(): Promise<boolean>;
  abstract isPluginAvailable(name: string): boolean;
}
