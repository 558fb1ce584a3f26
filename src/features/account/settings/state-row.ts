import { Component, input } from '@angular/core';
import { KuiStateBlockComponent } from '#design-system/state-block/state-block';

/** A read-only yes or no in a panel of the account page. */
@Component({
  selector: 'kal-state-row',
  imports: [KuiStateBlockComponent],
  template: `
    <kui-state-block
      editButtonHidden
      [title]="label()"
      [bodyText]="bodyText()"
      [state]="isOn() ? 'performed' : 'unperformed'"
    />
  `,
  host: { class: 'block' },
})
export class StateRowComponent {
  readonly label = input.required<string>();
  readonly isOn = input.required<boolean>();
  readonly bodyText = input('');
}
