/*
 * Wraps the general button at full width, handing type and disabled state down and the press up.
 * Being a component of its own, it can be found by the details header, which shows its actions
 * only if it holds one.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { KuiButtonComponent } from '../button/button';
import type { ButtonType } from '../button/button-classes';

/** An action on the record that a details view shows. */
@Component({
  selector: 'kui-details-button',
  imports: [KuiButtonComponent],
  template: `
    <kui-button
      fullWidth
      sizeSM="big"
      [type]="type()"
      [disabled]="disabled()"
      (pressed)="pressed.emit()"
    >
      <ng-content />
    </kui-button>
  `,
  host: { class: 'block' },
})
export class KuiDetailsButtonComponent {
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly type = input<ButtonType>('secondary');

  readonly pressed = output();
}
