/*
 * Takes the texts, icons and options of a block as inputs and works out the colours of its icon,
 * title and body. A reverted block has one colour for all three; otherwise the attention level
 * colours the icon alone.
 */
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { MixinBase } from '#base/mixin-base';
import type { AttentionLevel } from '#core/models/attention-level';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiIconComponent } from '../icon/icon';
import type { IconSize } from '../icon/icon-size';
import { withReverted } from '../reverted/with-reverted';
import { KuiTextComponent } from '../text/text';

/**
 * The record type demands an entry for each level, so a new attention level does not compile until
 * it has a colour here.
 */
const ATTENTION_COLORS: Readonly<Record<AttentionLevel, string>> = {
  neutral: 'text-neutral-solid dark:text-neutral-solid-dark',
  urgent: 'text-urgent-solid dark:text-urgent-solid-dark',
  medium: 'text-medium-solid dark:text-medium-solid-dark',
  info: 'text-info-solid dark:text-info-solid-dark',
};
const ON_BRAND = 'text-brand dark:text-brand-dark';

/** A title with a short explanation; optionally led by an icon and followed by an edit button. */
@Component({
  selector: 'kui-text-block',
  imports: [KuiIconButtonComponent, KuiIconComponent, KuiTextComponent, TranslatePipe],
  templateUrl: './text-block.html',
  host: { class: 'flex w-full items-center gap-3', '[attr.title]': 'null' },
})
export class KuiTextBlockComponent extends withReverted(MixinBase) {
  /**
   * A title written as a plain attribute would also stay on the host element and make the browser
   * show a tooltip; the host binding to null removes it.
   */
  readonly title = input('');
  /** May contain simple markup; the caller must escape untrusted text. */
  readonly bodyText = input('');
  readonly bodyTextLines = input<readonly string[]>([]);
  readonly iconName = input<IconName>();
  readonly buttonIconName = input<IconName>('edit-pencil');
  readonly iconSize = input<IconSize>('lg');
  readonly attentionLevel = input<AttentionLevel>('neutral');
  readonly editButtonVisible = input(false, { transform: booleanAttribute });

  readonly editButtonPressed = output();

  protected readonly colors = computed(() => {
    // Goes before the attention level, so even an urgent block shows its icon in the brand colour
    // when reverted.
    if (this.reverted) return { icon: ON_BRAND, title: ON_BRAND, body: ON_BRAND };
    // A level outside the type, which can still arrive at run time, is shown as neutral.
    return {
      icon: ATTENTION_COLORS[this.attentionLevel()] ?? ATTENTION_COLORS.neutral,
      title: 'text-primary dark:text-primary-dark',
      body: 'text-secondary dark:text-secondary-dark',
    };
  });
}
