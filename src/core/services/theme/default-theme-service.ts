import { DestroyRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, fromEvent, map, of, Subject, switchMap, take } from 'rxjs';
import { LoginService } from '../../contracts/login-service';
import { PlatformService } from '../../contracts/platform-service';
import { StatusBarService } from '../../contracts/status-bar-service';
import { ThemeService } from '../../contracts/theme-service';
import { UserService } from '../../contracts/user-service';

@Injectable()
export class DefaultThemeService extends ThemeService {
  private readonly loginService = inject(LoginService);
  private readonly userService = inject(UserService);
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

  init(): void {
    this.loginService
      .onUserLoginChanged()
      .pipe(
        switchMap(({ isLoggedIn }) => (isLoggedIn ? this.ownersChoice() : of(null))),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((dark) => this.setUserPreferenceForDarkScheme(dark));
  }

  setUserPreferenceForDarkScheme(dark?: boolean | null): void {
    this.darkSchemeUserPreference = dark ?? undefined;
    this.applyScheme();
  }

  setSystemDefaultForDarkScheme(dark: boolean): void {
    this.systemDefaultIsDarkScheme = dark;
    this.applyScheme();
  }

  private ownersChoice() {
    return this.userService.getUser().pipe(
      take(1),
      map(({ darkTheme }) => darkTheme ?? null),
      // An unreadable profile leaves the scheme as it is, and this service listening.
      catchError(() => EMPTY),
    );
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
