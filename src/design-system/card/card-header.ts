import { booleanAttribute, Component, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { AttentionLevel } from '#core/models/attention-level';
import { AttentionColorClasses } from './attention-colors';

/**
 * The button that says what a card is about. Long lists consist of these, and each component in it
 * would delay them, so it draws its icons itself.
 */
@Component({
  selector: 'button[kuiCardHeader]',
  template: `
    @if (icon(); as icon) {
      <span [attr.class]="iconClasses()">
        <svg class="aspect-square w-icon-md fill-none stroke-[currentColor]" aria-hidden="true">
          <use [attr.href]="'#' + icon" />
        </svg>
      </span>
    }
    <span
      class="flex min-w-0 grow flex-col text-sm leading-sm text-secondary-card dark:text-secondary-card-dark"
    >
      <span>{{ topTitle() }}</span>
      <span class="text-base leading-base font-semibold text-primary dark:text-primary-dark"
        ><ng-content
      /></span>
      <span>{{ subTitle() }}</span>
    </span>
    @if (!iconForwardHidden()) {
      <svg
        class="aspect-square w-icon-sm flex-shrink-0 fill-none stroke-[currentColor]"
        aria-hidden="true"
      >
        <use href="#arrow-forward" />
      </svg>
    }
  `,
  host: {
    type: 'button',
    // The card clips what lies outside, so the focus ring lies inside.
    class:
      'flex w-full items-center gap-4 p-4 text-start transition-colors -outline-offset-4 hover:bg-hover focus-visible:rounded-xl sm:px-5 hover:dark:bg-hover-dark',
  },
})
export class KuiCardHeaderComponent {
  readonly attentionLevel = input<AttentionLevel>('medium');
  readonly icon = input<IconName>();
  readonly topTitle = input('');
  readonly subTitle = input('');
  readonly iconForwardHidden = input(false, { transform: booleanAttribute });

  protected iconClasses(): string {
    const colors = AttentionColorClasses[this.attentionLevel()];
    const box = 'flex h-14 w-14 flex-shrink-0 items-center justify-center rounded-lg';
    return colors ? `${box} ${colors.text} ${colors.background}` : box;
  }
}
