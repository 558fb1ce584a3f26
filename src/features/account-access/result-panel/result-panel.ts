import { Component, input } from '@angular/core';
import { KuiTextComponent } from '#design-system/text/text';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';

/** Shows the result of a link or a form. The buttons to continue are projected content. */
@Component({
  selector: 'kal-result-panel',
  imports: [KuiTextBlockComponent, KuiTextComponent, TranslatePipe],
  template: `
    <h1 kuiText fontStyle="text_xl_strong" fontStyleSM="text_2xl_strong">
      {{ headline() | translate }}
    </h1>
    @if (text()) {
      <kui-text-block [bodyText]="text()" />
    }
    <ng-content />
  `,
  host: { class: 'flex w-full flex-col gap-5 sm:max-w-96' },
})
export class ResultPanelComponent {
  readonly headline = input.required<string>();
  /** A resource key, or a text whose parts from outside are escaped. */
  readonly text = input('');
}
