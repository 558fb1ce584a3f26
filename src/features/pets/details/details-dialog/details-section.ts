import { Component, input, output } from '@angular/core';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { TranslatePipe } from '#i18n/translate-pipe';

/** A heading with an edit button above its content. The label tells the edit buttons apart. */
@Component({
  selector: 'kal-details-section',
  imports: [KuiHeadlineComponent, TranslatePipe],
  template: `
    <section class="flex flex-col gap-2" [attr.aria-label]="headline() | translate">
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
