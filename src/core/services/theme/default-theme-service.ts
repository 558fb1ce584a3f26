import { DestroyRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, fromEvent, map, of, Subject, switchMap } from 'rxjs';
import { UserBackendService } from '#api/user';
import { LoginService } from '../../contracts/login-service';
import { PlatformService } from '../../contracts/platform-service';
import { StatusBarService } from '../../contracts/status-bar-service';
import { ThemeService } from '../../contracts/theme-service';
import { BackendSession } from '../backend-session';

@Injectable()
export class DefaultThemeService extends ThemeService {
  private readonly loginService = inject(LoginService);
  private readonly userBackendService = inject(UserBackendService);
  private readonly session = inject(BackendSession);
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
    // Asked of the backend itself: the user service is too heavy for the first screen.
    const profile$ = this.session.stream((...session) =>
      this.userBackendService.retrieveUser(...session),
    );
    return profile$.pipe(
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
