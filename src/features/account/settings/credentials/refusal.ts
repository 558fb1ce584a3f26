import { Component, computed, input } from '@angular/core';
import { type MonoTypeOperatorFunction, tap } from 'rxjs';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';

class Refusal extends Error {
  constructor(readonly messages: readonly string[]) {
    super('The backend refused the change');
  }
}

/** Turns an answer with a set flag into a failed save. `messages` has a resource key for each flag. */
export function failIfRefused<Answer>(
  messages: Readonly<Record<keyof Answer, string>>,
): MonoTypeOperatorFunction<Answer> {
  return tap((answer) => {
    const flags = (Object.keys(messages) as (keyof Answer)[]).filter((flag) => answer[flag]);
    if (flags.length) throw new Refusal(flags.map((flag) => messages[flag]));
  });
}

/** Says why a save failed: each reason that the backend gave, or else the general message. */
@Component({
  selector: 'kal-refusal',
  imports: [ComesIntoViewDirective, KuiAlertComponent, SavingFailedComponent, TranslatePipe],
  template: `
    @for (message of messages(); track message) {
      <kui-alert
        kalComesIntoView
        level="error"
        iconName="warning-error"
        [text]="message | translate"
      />
    } @empty {
      <kal-saving-failed />
    }
  `,
  host: { class: 'flex flex-col gap-2' },
})
export class RefusalComponent {
  readonly error = input.required<unknown>();

  protected readonly messages = computed(() => {
    const error = this.error();
    return error instanceof Refusal ? error.messages : [];
  });
}
