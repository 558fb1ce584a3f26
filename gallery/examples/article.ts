/*
 * Shows article teasers that grow in number through infinite scrolling, followed by a carousel.
 * The titles signal drives both: the template draws one teaser per title, and the scroll component
 * gets the same list and calls load when it wants more.
 */
import { Component, signal } from '@angular/core';
import { KuiArticleTeaserComponent } from '#design-system/article/article-teaser';
import { KuiCarouselComponent } from '#design-system/carousel/carousel';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';

@Component({
  imports: [KuiArticleTeaserComponent, KuiCarouselComponent, KuiInfiniteScrollComponent],
  template: `
    <div class="mx-auto flex max-w-3xl flex-col gap-6 p-6">
      @for (title of titles(); track title) {
        <kui-article-teaser
          [title]="title"
          [description]="description"
          [articleImage]="picture"
          [tags]="['Dogs', 'Nutrition', 'Health']"
          [likesCount]="$index * 12"
          [liked]="$odd"
          [bookmarked]="$even"
        />
      }
      <kui-infinite-scroll [itemSource]="titles()" (doInfinite)="load()" />
      <kui-carousel title="First aid" [slides]="slides" />
    </div>
  `,
})
export default class ArticleExamples {
  protected readonly picture = { baseUri: 'example-picture', caption: null, altText: null };
  protected readonly description =
    'Chocolate, grapes and onions are dangerous for dogs, even in small amounts. What to look out for, and what to do when it has happened. '.repeat(
      4,
    );
  /**
   * The loop tracks teasers by title, so the titles have to be distinct.
   */
  protected readonly titles = signal(['What dogs must not eat']);
  protected readonly slides = [
    { imageUrl: 'assets/introduction-screens/welcome_600x208.png' },
    { imageUrl: 'assets/introduction-screens/plans_600x208.png' },
  ];

  /**
   * Adds one title per call and stops at three: from one title it adds Article 2, then Article 3,
   * and later calls do nothing. It builds a new array because a signal compares by identity and
   * would not report a change made in place.
   */
  protected load(): void {
    if (this.titles().length < 3) {
      this.titles.update((titles) => [...titles, `Article ${titles.length + 1}`]);
    }
  }
}
