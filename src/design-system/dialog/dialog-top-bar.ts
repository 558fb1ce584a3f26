/*
 * Lays out a translated title between an icon button and a link button, both projected by the
 * parent. A static `title` attribute would also stay on the host element and appear as the
 * browser's tooltip, so the host removes it.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiTextComponent } from '../text/text';

/** The title bar of dialogs. */
@Component({
  selector: 'kui-dialog-top-bar',
  imports: [KuiTextComponent, TranslatePipe],
  template: `
    <div
      class="flex min-w-0 grow basis-40 items-center gap-3 pr-2 select-none large-text:basis-[min-content]"
    >
      <ng-content select="kui-icon-button" />
      <h2
        kuiText
        class="w-full min-w-0 hyphens-auto"
        fontStyle="text_lg_strong"
        lineClamp="line_clamp_3"
      >
        {{ title() | translate }}
      </h2>
    </div>
    <ng-content select="kui-link-button" />
  `,
  host: {
    class:
      'z-20 flex min-h-14 shrink-0 flex-wrap items-center justify-end overflow-hidden px-[20px] py-2 sm:px-6 bg-elevated text-primary dark:bg-elevated-dark dark:text-primary-dark',
    '[attr.title]': 'null',
  },
})
export class KuiDialogTopBarComponent {
  /**
   * A translation key; the template passes it through the `translate` pipe.
   */
  readonly title = input('');
}
