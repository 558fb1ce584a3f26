import { Component, DestroyRef, inject, input, output } from '@angular/core';
import type { KnowledgeBaseArticlePreview } from '#core/contracts/knowledge-base-article';
import { KuiArticleTeaserComponent } from '#design-system/article/article-teaser';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { ArticleMarks, type MarkChange } from '../article-marks';
import { AllTagsExceptAuthorsPipe } from '../article-tag-pipes';

/** An article in a list. It saves its own like and bookmark, so that a failure shows beside it. */
@Component({
  selector: 'kal-good-to-know-article-teaser',
  imports: [AllTagsExceptAuthorsPipe, KuiArticleTeaserComponent, SavingFailedComponent],
  template: `
    @let preview = article();
    <kui-article-teaser
      [articleImage]="preview.teaserImage"
      [imageQuality]="imageQuality()"
      [title]="preview.title"
      [description]="preview.teaserText"
      [tags]="preview.tags | allTagsExceptAuthors"
      [liked]="preview.isLiked"
      [bookmarked]="preview.isFavorite"
      (teaserPressed)="pressed.emit()"
      (likeButtonPressed)="marks.toggleLike(preview)"
      (bookmarkButtonPressed)="marks.toggleBookmark(preview)"
    />
    <kal-saving-failed [saving]="marks" />
  `,
  host: { class: 'flex flex-col gap-3' },
})
export class GoodToKnowArticleTeaserComponent {
  private readonly destroyRef = inject(DestroyRef);

  readonly article = input.required<KnowledgeBaseArticlePreview>();
  readonly imageQuality = input(0);

  readonly pressed = output();
  readonly changed = output<MarkChange>();

  protected readonly marks = new ArticleMarks((change) => {
    if (!this.destroyRef.destroyed) this.changed.emit(change);
  });
}
