import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { AttentionLevel } from '#core/models/attention-level';
import { KuiIconComponent } from '../icon/icon';
import { AttentionColorClasses } from './attention-colors';

/**
 * What a card is about; it fills the button that it stands in. Long lists consist of these, so it is
 * made of as few components and conditions as can be.
 */
@Component({
  selector: 'kui-card-header',
  imports: [KuiIconComponent],
  template: `
    @if (icon(); as icon) {
      <span
        class="flex h-14 w-14 flex-shrink-0 items-center justify-center rounded-lg"
        [class]="iconColors()"
      >
        <kui-icon size="md" [iconName]="icon" />
      </span>
    }
    <span
      class="flex min-w-0 grow flex-col text-sm leading-sm wrap-anywhere text-secondary-card dark:text-secondary-card-dark"
    >
      <span>{{ topTitle() }}</span>
      <span class="text-base leading-base font-semibold text-primary dark:text-primary-dark">{{
        headline()
      }}</span>
      <span>{{ subTitle() }}</span>
    </span>
    @if (!iconForwardHidden()) {
      <kui-icon iconName="arrow-forward" />
    }
  `,
  host: { class: 'flex items-center gap-4 p-4 text-start sm:px-5' },
})
export class KuiCardHeaderComponent {
  readonly attentionLevel = input<AttentionLevel>('medium');
  readonly icon = input<IconName>();
  readonly topTitle = input('');
  readonly headline = input('');
  readonly subTitle = input('');
  readonly iconForwardHidden = input(false, { transform: booleanAttribute });

  protected readonly iconColors = computed(() => {
    const colors = AttentionColorClasses[this.attentionLevel()];
    return colors ? `${colors.text} ${colors.background}` : '';
  });
}
