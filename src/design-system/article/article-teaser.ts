/*
 * Passes the parts of an article preview to its template and reports three kinds of press. It
 * keeps no state of its own: a press on like or bookmark changes nothing until the parent passes
 * new values. The host is a size container, so styles inside can follow the teaser's width instead
 * of the window's. Its `title` attribute is removed, or the browser would show the title as a
 * tooltip.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import type { KnowledgeBaseImage } from '#core/contracts/knowledge-base-article';
import { KuiStatefulButtonComponent } from '../stateful-button/stateful-button';
import { KuiTagComponent } from '../tag/tag';
import { KuiTextComponent } from '../text/text';
import { KuiArticleImageComponent } from './article-image';

/** An article in a list: its picture with like and bookmark, its tags, title and first lines. */
@Component({
  selector: 'kui-article-teaser',
  imports: [
    KuiArticleImageComponent,
    KuiStatefulButtonComponent,
    KuiTagComponent,
    KuiTextComponent,
  ],
  templateUrl: './article-teaser.html',
  host: { class: 'block @container', '[attr.title]': 'null' },
})
export class KuiArticleTeaserComponent {
  readonly articleImage = input<KnowledgeBaseImage | null>();
  readonly imageQuality = input(0);
  readonly title = input<string | null>();
  readonly description = input<string | null>();
  /** The first one is the main category. */
  readonly tags = input<readonly string[]>([]);
  /**
   * The bare attribute counts as true, the string "false" as false.
   */
  readonly liked = input(false, { transform: booleanAttribute });
  readonly bookmarked = input(false, { transform: booleanAttribute });
  /**
   * Not derived from `liked`; a parent that changes one has to update the other.
   */
  readonly likesCount = input<number | null>(0);

  readonly teaserPressed = output();
  readonly likeButtonPressed = output();
  readonly bookmarkButtonPressed = output();
}
