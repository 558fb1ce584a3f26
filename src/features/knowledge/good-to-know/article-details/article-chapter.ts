import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { ArticleLayoutType } from '#core/contracts/article-layout';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import type { KnowledgeBaseChapter } from '#core/contracts/knowledge-base-article';
import { hasHttpProtocol } from '#core/validation/web-address';
import { KuiArticleImageComponent } from '#design-system/article/article-image';
import { KuiTextComponent } from '#design-system/text/text';

const PARAGRAPH = [
  'space-y-3 leading-relaxed wrap-anywhere',
  '[&_ul]:list-disc [&_ul]:pl-5 [&_ol]:list-decimal [&_ol]:pl-5 [&_li+li]:mt-1',
  '[&_a]:underline [&_strong]:font-semibold',
].join(' ');

/** One chapter of an article. Its layout limits how many paragraphs and pictures show. */
@Component({
  selector: 'kal-good-to-know-article-chapter',
  imports: [KuiArticleImageComponent, KuiTextComponent],
  template: `
    <h2 kuiText fontStyle="text_lg_strong">{{ chapter().headline }}</h2>
    @for (paragraph of paragraphs().slice(0, 1); track $index) {
      <div [class]="PARAGRAPH" [innerHTML]="paragraph.text"></div>
    }
    @for (image of images(); track $index) {
      <figure class="flex flex-col items-center gap-2">
        <kui-article-image
          [class]="isIllustrated() ? 'w-52 sm:w-60 lg:w-72' : 'w-full max-w-140'"
          [imageType]="isIllustrated() ? 'illustration' : 'medical'"
          [articleImage]="image"
          [imageQuality]="imageQuality()"
        />
        @if (image.caption) {
          <figcaption kuiText fontStyle="text_xs" textColor="secondary">
            {{ image.caption }}
          </figcaption>
        }
      </figure>
    }
    @for (paragraph of paragraphs().slice(1); track $index) {
      <div [class]="PARAGRAPH" [innerHTML]="paragraph.text"></div>
    }
  `,
  host: {
    class: 'flex scroll-mt-4 flex-col gap-4 outline-none',
    tabindex: '-1',
    '(click)': 'followLink($event)',
  },
})
export class GoodToKnowArticleChapterComponent {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly inAppBrowserService = inject(InAppBrowserService);

  readonly chapter = input.required<KnowledgeBaseChapter>();
  readonly imageQuality = input(0);

  protected readonly PARAGRAPH = PARAGRAPH;
  private readonly layout = computed(() => this.chapter().template);
  protected readonly paragraphs = computed(() =>
    this.chapter().paragraphs.slice(0, this.layout().paragraphLimit),
  );
  protected readonly images = computed(() =>
    this.chapter().images.slice(0, this.layout().imageLimit),
  );
  protected readonly isIllustrated = computed(
    () => this.layout().type === ArticleLayoutType.Type2Var1,
  );

  /** The focus moves along, so that keyboard and screen reader continue at this chapter. */
  scrollIntoView(): void {
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    this.host.focus({ preventScroll: true });
    this.host.scrollIntoView({ behavior: isCalm ? 'auto' : 'smooth' });
  }

  /** A link that the browser followed by itself would replace the application. */
  protected followLink(event: Event): void {
    const address = (event.target as Element).closest('a, area')?.getAttribute('href');
    if (typeof address !== 'string') return;
    event.preventDefault();
    if (hasHttpProtocol(address)) void this.inAppBrowserService.open(address, '_system');
  }
}
