import { NgTemplateOutlet } from '@angular/common';
import { Component, input, linkedSignal, viewChildren } from '@angular/core';
import type { KnowledgeBaseArticle } from '#core/contracts/knowledge-base-article';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiArticleImageComponent } from '#design-system/article/article-image';
import { KuiContainerComponent } from '#design-system/container/container';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiListItemComponent } from '#design-system/list/list-item';
import { KuiStatefulButtonComponent } from '#design-system/stateful-button/stateful-button';
import { KuiTagComponent } from '#design-system/tag/tag';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { ArticleMarks, type MarkChange } from '../article-marks';
import { AllTagsExceptAuthorsPipe, AuthorPipe } from '../article-tag-pipes';
import { GoodToKnowArticleChapterComponent } from './article-chapter';

/** A whole article. It reports likes and bookmarks, for the list underneath to follow. */
@Component({
  selector: 'kal-good-to-know-article-details',
  imports: [
    AllTagsExceptAuthorsPipe,
    AuthorPipe,
    GoodToKnowArticleChapterComponent,
    KuiAlertComponent,
    KuiArticleImageComponent,
    KuiContainerComponent,
    KuiDialogComponent,
    KuiHeadlineComponent,
    KuiListItemComponent,
    KuiStatefulButtonComponent,
    KuiTagComponent,
    KuiTextComponent,
    NgTemplateOutlet,
    SavingFailedComponent,
    TranslatePipe,
  ],
  templateUrl: './article-details.html',
})
export default class GoodToKnowArticleDetailsComponent extends DialogBase {
  readonly article = input.required<KnowledgeBaseArticle>();
  readonly imageQuality = input(0);
  /** A callback, not an output: a like can be stored after the dialog has closed. */
  readonly markChanged = input<(change: MarkChange) => void>();

  protected readonly shownArticle = linkedSignal(this.article);
  protected readonly chapters = viewChildren(GoodToKnowArticleChapterComponent);
  protected readonly marks = new ArticleMarks((change) => {
    this.shownArticle.update((article) => ({ ...article, ...change }));
    this.markChanged()?.(change);
  });
}
