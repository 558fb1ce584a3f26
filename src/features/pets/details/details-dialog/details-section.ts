import { Component, input, output } from '@angular/core';
import { KuiHeadlineComponent } from '#design-system/headline/headline';

/** A heading with an edit button above its content. */
@Component({
  selector: 'kal-details-section',
  imports: [KuiHeadlineComponent],
  template: `
    <section class="flex flex-col gap-2">
      <kui-headline
        level="h2"
        leftButtonIconName="edit-pencil"
        [title]="headline()"
        (leftButtonPressed)="editPressed.emit()"
      />
      <ng-content />
    </section>
  `,
  host: { class: 'block' },
})
export class DetailsSectionComponent {
  readonly headline = input.required<string>();

  readonly editPressed = output();
}
