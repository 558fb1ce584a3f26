/*
 * Chooses the renditions of a picture once its rendered width is known, and chooses again when the
 * picture, its quality or the colour scheme changes. The addresses and the `sizes` value come from
 * the same signals, so until there is a width the image has neither.
 */
import { Component, computed, DOCUMENT, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { KnowledgeBaseImage } from '#core/contracts/knowledge-base-article';
import { ThemeService } from '#core/contracts/theme-service';
import { injectRenderedWidth } from '../image/rendered-width';
import { articleImageSources, type ArticleImageType } from './article-image-sources';

/** A picture of an article, in the size that fits and in the page's colour scheme. */
@Component({
  selector: 'kui-article-image',
  template: `
    <img
      class="w-full rounded-md"
      loading="lazy"
      [alt]="articleImage()?.altText ?? ''"
      [attr.width]="sources()?.width"
      [attr.height]="sources()?.height"
      [attr.sizes]="sizes()"
      [attr.srcset]="sources()?.srcset"
      [attr.src]="sources()?.src"
    />
  `,
  host: { class: 'block' },
})
export class KuiArticleImageComponent {
  readonly articleImage = input<KnowledgeBaseImage | null>();
  readonly imageType = input<ArticleImageType>('header');
  /** The quality in which the pictures are loaded, as the knowledge base names it. */
  readonly imageQuality = input(0);

  private readonly width = injectRenderedWidth();
  /**
   * The class on the root element bridges the time until the service emits, so the first picture
   * already matches the page.
   */
  private readonly dark = toSignal(inject(ThemeService).onDarkThemeChange$, {
    initialValue: inject(DOCUMENT).documentElement.classList.contains('dark'),
  });

  protected readonly sources = computed(() => {
    const baseUri = this.articleImage()?.baseUri;
    // Only `undefined` means that there is no width yet; 0 passes.
    if (!baseUri || this.width() === undefined) return undefined;
    return articleImageSources(baseUri, this.imageType(), this.imageQuality(), this.dark());
  });
  /**
   * Tells the browser the real width, by which it picks from `srcset`. A width of 0 falls back to
   * the widest rendition, for a header "1728px".
   */
  protected readonly sizes = computed(() => {
    const sources = this.sources();
    return sources && `${this.width() || sources.width}px`;
  });
}
