import { booleanAttribute, Component, input, numberAttribute, output } from '@angular/core';

/** The steps of a process, one below the other; only the current one is open. */
@Component({
  selector: 'kui-progress-accordion',
  template: '<ng-content select="kui-progress-accordion-item" />',
  host: { class: 'block', '(focusin)': 'focusEntered = true' },
})
export class KuiProgressAccordionComponent {
  readonly currentStep = input(0, { transform: numberAttribute });
  /** For the items without a label of their own. The first step gets no back button from it. */
  readonly backButtonLabel = input('');
  readonly nextButtonLabel = input('');
  /** Locks the headers of all items. */
  readonly itemPressDisabled = input(false, { transform: booleanAttribute });

  /** Emits the `itemPressed` of every item. */
  readonly itemPressed = output<number>();

  /** Whether the focus has ever been inside the accordion; until then its steps do not take the focus. */
  focusEntered = false;
}
