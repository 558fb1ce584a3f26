/*
 * Writes the window title in one effect, while updateTitle only stores the current route's key in
 * a signal that the effect reads.
 */
import { effect, inject, Injectable, signal } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { type RouterStateSnapshot, TitleStrategy } from '@angular/router';
import { CONFIG } from '#base/app-environment';
import { LanguageService } from '#i18n/language-service';
import { WINDOW_NAME } from '#shared/window-name/window-name';

/** Sets the window title for the current page. A route's title is a resource key. */
@Injectable()
export class PageTitleStrategy extends TitleStrategy {
  private readonly pageTitle = signal('');

  constructor() {
    super();
    const window = inject(Title);
    const languageService = inject(LanguageService);
    const { AppDisplayName } = inject(CONFIG);
    const windowName = inject(WINDOW_NAME);
    // Created in the constructor, because effect needs an injection context.
    effect(() => {
      // A window name goes before the route's title.
      const page = windowName() || languageService.translate(this.pageTitle());
      window.setTitle(page ? `${page} – ${AppDisplayName}` : AppDisplayName);
    });
  }

  /**
   * A route without a title clears the key, so the previous page's title does not linger.
   */
  override updateTitle(page: RouterStateSnapshot): void {
    this.pageTitle.set(this.buildTitle(page) ?? '');
  }
}
