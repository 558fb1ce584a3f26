import { Component, computed, input } from '@angular/core';
import type { AttachedMessageDto } from '#api/shared-records';
import { escapeMarkup } from '#base/escape-markup';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiCardFooterContentDirective } from '#design-system/card/card-footer-content';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { DateFormatPipe } from '#shared/pipes/date-format-pipe';
import type { TimelineEntryBase } from '../entries/timeline-entry-base';
import type { TimelineCard } from './timeline-card';

/** Shows a card with what all entries share: the date, the animal, the practice and its message. */
@Component({
  selector: 'kal-timeline-entry',
  imports: [
    DateFormatPipe,
    KuiCardComponent,
    KuiCardFooterContentDirective,
    VeterinarianBarComponent,
  ],
  templateUrl: './timeline-entry.html',
  host: { class: 'block' },
})
export class TimelineEntryComponent {
  readonly entry = input.required<TimelineEntryBase>();
  readonly card = input.required<TimelineCard>();

  protected readonly escapeMarkup = escapeMarkup;

  protected readonly attachedMessage = computed((): Partial<AttachedMessageDto> => {
    const message = this.entry().attachedMessage ?? this.card().attachedMessage ?? {};
    return typeof message === 'string' ? { body: message } : message;
  });
  protected readonly list = computed(() => this.card().list ?? []);
  protected readonly hasBodyContent = computed(() => {
    const { alertText, bodyTitle, bodyText } = this.card();
    const { subject, body } = this.attachedMessage();
    return !!(alertText || bodyTitle || bodyText || subject || body || this.list().length);
  });
}
