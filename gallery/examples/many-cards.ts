import { Component, signal } from '@angular/core';
import { KuiCardComponent } from '#design-system/card/card';

/** A long timeline, which must appear at once. */
@Component({
  imports: [KuiCardComponent],
  template: `
    <button type="button" (click)="cards.set(many)">Show</button>
    <div class="flex max-w-xl flex-col gap-4 p-5">
      @for (card of cards(); track card) {
        <kui-card
          patientVisible
          patientName="Bello"
          icon="invoice"
          attentionLevel="neutral"
          topTitle="Practice am Park"
          subTitle="64.50 € open"
          [label]="'Entry ' + card"
          [title]="'New invoice 2026-' + card"
        />
      }
    </div>
  `,
})
export default class ManyCardsExamples {
  protected readonly many = Array.from({ length: 200 }, (_, index) => index);
  protected readonly cards = signal<readonly number[]>([]);
}
