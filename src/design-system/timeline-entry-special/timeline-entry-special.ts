/*
 * Passes the texts, date and illustration name of one timeline card to its template, together with
 * the function that formats the date.
 */
import { Component, input } from '@angular/core';
import { formatShortDate } from '#base/dates/format-date';
import type { TimelineSpecialIllustrations } from '#core/models/assets/illustrations';
import { KuiIllustrationComponent } from '../illustration/illustration';
import { KuiTextComponent } from '../text/text';

/** The timeline's card for an occasion: a birthday, a greeting, a welcome. Its texts are not translated. */
@Component({
  selector: 'kui-timeline-entry-special',
  imports: [KuiIllustrationComponent, KuiTextComponent],
  templateUrl: './timeline-entry-special.html',
  host: { role: 'listitem', class: 'flex flex-col gap-1 wrap-anywhere', '[attr.title]': 'null' },
})
export class KuiTimelineEntrySpecialComponent {
  /**
   * Written as a plain attribute, `title` would also stay on the host element as a browser
   * tooltip; the host binding to null removes it.
   */
  readonly title = input('');
  readonly subTitle = input('');
  readonly dateUtc = input<string | null>('');
  readonly illustrationName = input<TimelineSpecialIllustrations | '' | null>();

  protected readonly formatDateUtc = formatShortDate;
}
