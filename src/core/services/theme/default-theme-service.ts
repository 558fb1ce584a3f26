/*
 * Chooses between the dark and the light scheme and applies it to the root element, to the status
 * bar on native platforms and to the subscribers of `onDarkThemeChange$`. A preference of the user
 * outranks the setting of the device, and a change of either ends in `applyScheme`. The device is
 * followed from construction on, login changes only once `init` has been called.
 */
import { DestroyRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, Subject, switchMap } from 'rxjs';
import { LoginService } from '../../contracts/login-service';
import { PlatformService } from '../../contracts/platform-service';
import { StatusBarService } from '../../contracts/status-bar-service';
import { StorageService } from '../../contracts/storage-service';
import { ThemeService } from '../../contracts/theme-service';

const DARK_KEY = 'darkTheme';

@Injectable()
export class DefaultThemeService extends ThemeService {
  private readonly loginService = inject(LoginService);
  private readonly platformService = inject(PlatformService);
  private readonly statusBarService = inject(StatusBarService);
  private readonly storageService = inject(StorageService);
  private readonly root = inject(DOCUMENT).documentElement;
  private readonly destroyRef = inject(DestroyRef);

  private readonly prefersDarkColorSchemeMediaQueryList = matchMedia(
    '(prefers-color-scheme: dark)',
  );
  private systemDefaultIsDarkScheme = this.prefersDarkColorSchemeMediaQueryList.matches;
  /**
   * Undefined means that the device decides; false is a choice of its own, for the light scheme.
   */
  private darkSchemeUserPreference?: boolean;

  /**
   * Does not replay: a late subscriber reads the present state from `darkSchemePreference`.
   */
  readonly onDarkThemeChange$ = new Subject<boolean>();

  constructor() {
    super();
    fromEvent<MediaQueryListEvent>(this.prefersDarkColorSchemeMediaQueryList, 'change')
      .pipe(takeUntilDestroyed())
      .subscribe(({ matches }) => this.setSystemDefaultForDarkScheme(matches));
  }

  get darkSchemePreference(): boolean {
    // Needs `??` rather than `||`: a preference of false on a dark device must give false.
    return this.darkSchemeUserPreference ?? this.systemDefaultIsDarkScheme;
  }

  /**
   * The owner's choice comes with the profile, which only the dashboard loads: the pages before it take the choice
   * that this device has seen last. From a logout on, the device decides again, also for whoever logs in next.
   */
  init(): void {
    // `switchMap` drops the result of a storage access that is still running when the login state
    // changes again, so an old choice cannot be applied late.
    this.loginService
      .onUserLoginChanged()
      .pipe(
        switchMap(async ({ isLoggedIn }) => {
          if (isLoggedIn) return this.storageService.get(DARK_KEY);
          await this.storageService.remove(DARK_KEY);
          return null;
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((dark) => this.apply(JSON.parse(dark ?? 'null')));
  }

  setUserPreferenceForDarkScheme(dark?: boolean | null): void {
    // No preference is stored as the text `null`, which `init` parses back to null.
    void this.storageService.set(DARK_KEY, JSON.stringify(dark ?? null));
    this.apply(dark);
  }

  setSystemDefaultForDarkScheme(dark: boolean): void {
    this.systemDefaultIsDarkScheme = dark;
    this.applyScheme();
  }

  private apply(dark?: boolean | null): void {
    this.darkSchemeUserPreference = dark ?? undefined;
    this.applyScheme();
  }

  private applyScheme(): void {
    const dark = this.darkSchemePreference;
    // The second argument sets the class outright, so applying the same scheme twice does not flip
    // it.
    this.root.classList.toggle('dark', dark);
    if (this.platformService.isNativePlatform()) {
      if (dark) void this.statusBarService.setStatusBarStyleDark();
      else void this.statusBarService.setStatusBarStyleLight();
    }
    this.onDarkThemeChange$.next(dark);
  }
}
