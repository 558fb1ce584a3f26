import { DestroyRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, Subject } from 'rxjs';
import { LoginService } from '../../contracts/login-service';
import { PlatformService } from '../../contracts/platform-service';
import { StatusBarService } from '../../contracts/status-bar-service';
import { ThemeService } from '../../contracts/theme-service';

@Injectable()
export class DefaultThemeService extends ThemeService {
  private readonly loginService = inject(LoginService);
  private readonly platformService = inject(PlatformService);
  private readonly statusBarService = inject(StatusBarService);
  private readonly root = inject(DOCUMENT).documentElement;
  private readonly destroyRef = inject(DestroyRef);

  private readonly prefersDarkColorSchemeMediaQueryList = matchMedia(
    '(prefers-color-scheme: dark)',
  );
  private systemDefaultIsDarkScheme = this.prefersDarkColorSchemeMediaQueryList.matches;
  private darkSchemeUserPreference?: boolean;

  readonly onDarkThemeChange$ = new Subject<boolean>();

  constructor() {
    super();
    fromEvent<MediaQueryListEvent>(this.prefersDarkColorSchemeMediaQueryList, 'change')
      .pipe(takeUntilDestroyed())
      .subscribe(({ matches }) => this.setSystemDefaultForDarkScheme(matches));
  }

  get darkSchemePreference(): boolean {
    return this.darkSchemeUserPreference ?? this.systemDefaultIsDarkScheme;
  }

  /** The owner's choice comes with the profile; from a logout on, the device decides again. */
  init(): void {
    this.loginService
      .onUserLoginChanged()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ isLoggedIn }) => {
        if (isLoggedIn) this.applyScheme();
        else this.setUserPreferenceForDarkScheme();
      });
  }

  setUserPreferenceForDarkScheme(dark?: boolean | null): void {
    this.darkSchemeUserPreference = dark ?? undefined;
    this.applyScheme();
  }

  setSystemDefaultForDarkScheme(dark: boolean): void {
    this.systemDefaultIsDarkScheme = dark;
    this.applyScheme();
  }

  private applyScheme(): void {
    const dark = this.darkSchemePreference;
    this.root.classList.toggle('dark', dark);
    if (this.platformService.isNativePlatform()) {
      if (dark) void this.statusBarService.setStatusBarStyleDark();
      else void this.statusBarService.setStatusBarStyleLight();
    }
    this.onDarkThemeChange$.next(dark);
  }
}
