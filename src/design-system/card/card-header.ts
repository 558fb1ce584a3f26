import { booleanAttribute, Component, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { AttentionLevel } from '#core/models/attention-level';
import { AttentionColorClasses } from './attention-colors';

/** The card clips what lies outside, so the focus ring lies inside. */
const CLASSES =
  'flex w-full items-center gap-4 max-[22rem]:gap-3 p-4 text-start -outline-offset-4 transition-[filter] enabled:hover:brightness-98 focus-visible:rounded-xl sm:px-5 dark:enabled:hover:brightness-110';

/** A card's header button. It draws its icons inline, since child components would slow down long lists. */
@Component({
  selector: 'button[kuiCardHeader]',
  template: `
    @if (icon(); as icon) {
      <span
        class="relative flex size-14 max-[22rem]:size-10 flex-shrink-0 items-center justify-center rounded-lg bg-elevated/70 dark:bg-primary-dark/50"
      >
        <svg class="aspect-square w-icon-md fill-none stroke-[currentColor]" aria-hidden="true">
          <use [attr.href]="'#' + icon" />
        </svg>
      </span>
    }
    <span class="flex min-w-0 grow flex-col text-sm leading-sm">
      <span class="text-secondary-card dark:text-secondary-card-dark">{{ topTitle() }}</span>
      <span class="text-base leading-base font-semibold"><ng-content /></span>
      @if (stateText()) {
        <span
          class="my-1 self-start rounded-md bg-elevated/70 px-2 py-0.5 font-semibold dark:bg-primary-dark/50"
        >
          {{ stateText() }}
        </span>
      }
      <span class="text-secondary-card dark:text-secondary-card-dark">{{ subTitle() }}</span>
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
    '[disabled]': 'iconForwardHidden()',
    '[attr.class]': 'classes()',
  },
})
export class KuiCardHeaderComponent {
  readonly attentionLevel = input<AttentionLevel>('medium');
  /** Whether this is the card's second row, which has the deeper tint. */
  readonly extra = input(false, { transform: booleanAttribute });
  readonly icon = input<IconName>();
  readonly topTitle = input('');
  readonly subTitle = input('');
  readonly stateText = input('');
  /** A header without an arrow leads nowhere, so it is no tab stop either. */
  readonly iconForwardHidden = input(false, { transform: booleanAttribute });

  protected classes(): string {
    const colors = AttentionColorClasses[this.attentionLevel()];
    if (!colors) return CLASSES;
    return `${CLASSES} ${colors.text} ${this.extra() ? colors.backgroundAlt : colors.background}`;
  }
}
