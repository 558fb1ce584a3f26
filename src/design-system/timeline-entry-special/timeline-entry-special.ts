import { Component, input } from '@angular/core';
import dayjs from '#base/dates/dayjs';
import type { TimelineSpecialIllustrations } from '#core/models/assets/illustrations';
import { KuiIllustrationComponent } from '../illustration/illustration';
import { KuiTextComponent } from '../text/text';

/** The timeline's card for an occasion: a birthday, a greeting, a welcome. Its texts show as they are. */
@Component({
  selector: 'kui-timeline-entry-special',
  imports: [KuiIllustrationComponent, KuiTextComponent],
  templateUrl: './timeline-entry-special.html',
  host: { class: 'flex flex-col gap-1', '[attr.title]': 'null' },
})
export class KuiTimelineEntrySpecialComponent {
  readonly title = input('');
  readonly subTitle = input('');
  readonly dateUtc = input<string | null>('');
  readonly illustrationName = input<TimelineSpecialIllustrations | '' | null>();

  protected formatDateUtc(dateUtc: string): string {
    return dayjs(dateUtc).format('L');
  }
}
