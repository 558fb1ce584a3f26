import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { AttentionLevel } from '#core/models/attention-level';
import { AttentionColorClasses } from './attention-colors';

/** The card clips what lies outside, so the focus ring lies inside. */
const CLASSES =
  'group flex items-center gap-3 text-start -outline-offset-4 focus-visible:rounded-xl';

/** A card's header button. It draws its icons inline, since child components would slow down long lists. */
@Component({
  selector: 'button[kuiCardHeader]',
  template: `
    @if (icon(); as icon) {
      <span
        class="flex size-10 flex-shrink-0 items-center justify-center rounded-lg"
        [class]="colors()?.backgroundAlt"
      >
        <svg class="aspect-square w-icon-sm fill-none stroke-[currentColor]" aria-hidden="true">
          <use [attr.href]="'#' + icon" />
        </svg>
      </span>
    }
    <span class="flex min-w-0 grow flex-wrap items-center gap-x-2 text-sm leading-sm">
      <span class="w-full text-secondary-card dark:text-secondary-card-dark">{{ topTitle() }}</span>
      <span class="font-semibold" [class]="extra() ? 'text-base leading-base' : colors()?.title"
        ><ng-content
      /></span>
      @if (stateText()) {
        <span
          class="my-0.5 rounded-md px-2 py-0.5 text-xs leading-xs font-semibold"
          [class]="colors()?.backgroundAlt"
        >
          {{ stateText() }}
        </span>
      }
      <span class="w-full text-secondary-card dark:text-secondary-card-dark">{{ subTitle() }}</span>
    </span>
    @if (!iconForwardHidden()) {
      <svg
        class="aspect-square w-icon-sm flex-shrink-0 fill-none stroke-[currentColor] transition-transform group-hover:translate-x-1"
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
  /** Whether this is the card's second row, a tinted panel. */
  readonly extra = input(false, { transform: booleanAttribute });
  readonly icon = input<IconName>();
  readonly topTitle = input('');
  readonly subTitle = input('');
  readonly stateText = input('');
  /** A header without an arrow leads nowhere, so it is no tab stop either. */
  readonly iconForwardHidden = input(false, { transform: booleanAttribute });

  protected readonly colors = computed(() => AttentionColorClasses[this.attentionLevel()]);
  protected readonly classes = computed(() => {
    const colors = this.colors();
    if (!colors) return `${CLASSES} p-4`;
    const row = this.extra()
      ? `mx-2 mb-3 rounded-lg p-2 ${colors.backgroundAlt}`
      : `p-4 ${colors.background}`;
    return `${CLASSES} ${row} ${colors.text}`;
  });
}
