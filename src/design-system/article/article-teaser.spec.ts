/*
 * Measures the rendered teaser to check where its text stands at various widths. The teaser itself
 * is given the width, not the window, so this covers a layout that depends on the space it gets.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { ThemeService } from '#core/contracts/theme-service';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiArticleTeaserComponent } from './article-teaser';

describe('kui-article-teaser', () => {
  it.each([
    [335, 'below'],
    [408, 'below'],
    [474, 'below'],
    [663, 'beside'],
    [776, 'beside'],
  ])('at a width of %i, has room for its text %s the picture', async (width, place) => {
    // The picture in the teaser injects the theme; one that never emits leaves it with its initial
    // scheme.
    const theme = { provide: ThemeService, useValue: { onDarkThemeChange$: NEVER } };
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest(), theme] });
    const teaser = TestBed.createComponent(KuiArticleTeaserComponent);
    teaser.nativeElement.style.width = `${width}px`;
    await teaser.whenStable();
    // Relies on the picture being the first child and the text the second.
    const [picture, text] = [...teaser.nativeElement.firstElementChild.children].map(
      (part: Element) => part.getBoundingClientRect(),
    );
    // Text that starts left of the picture's right edge cannot stand beside it.
    expect(text.left < picture.right ? 'below' : 'beside').toBe(place);
    expect(text.width).toBeGreaterThan(300);
  });
});
