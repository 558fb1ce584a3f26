import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, contentChild, input, output } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { withReverted } from '../reverted/with-reverted';
import type { FontStyle } from '../styling/font-style';
import { KuiTextComponent } from '../text/text';
import type { TextAlignment } from '../text/text-classes';
import { KuiFilterDirective } from './filter';

export const HeadlineLevel = { h1: 'h1', h2: 'h2', h3: 'h3' } as const;
export type HeadlineLevel = keyof typeof HeadlineLevel;

interface HeadlineLook {
  readonly ariaLevel: number;
  readonly alignment: TextAlignment;
  readonly fontStyle: FontStyle;
  readonly fontStyleMD?: FontStyle;
}

const LOOKS: Readonly<Record<HeadlineLevel, HeadlineLook>> = {
  h1: {
    ariaLevel: 1,
    alignment: 'center',
    fontStyle: 'text_lg_strong',
    fontStyleMD: 'text_xl_strong',
  },
  h2: { ariaLevel: 2, alignment: 'left', fontStyle: 'text_base_strong_uppercase' },
  h3: { ariaLevel: 3, alignment: 'left', fontStyle: 'text_sm_uppercase' },
};

/** The heading of pages, sections and lists, with up to two buttons and a filter at its end. */
@Component({
  selector: 'kui-headline',
  imports: [KuiIconButtonComponent, KuiTextComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './headline.html',
  host: {
    class: 'items-center',
    '[class]': 'classes()',
    '[attr.title]': 'null',
  },
})
export class KuiHeadlineComponent extends withReverted(MixinBase) {
  readonly title = input('');
  readonly level = input<HeadlineLevel>('h1');
  readonly leftButtonIconName = input<IconName>();
  readonly rightButtonIconName = input<IconName>();
  readonly hideLeftButton = input(false, { transform: booleanAttribute });
  readonly hideRightButton = input(false, { transform: booleanAttribute });
  readonly isLeftButtonActive = input(false, { transform: booleanAttribute });
  readonly isRightButtonActive = input(false, { transform: booleanAttribute });
  readonly isLeftButtonDisabled = input(false, { transform: booleanAttribute });
  readonly isRightButtonDisabled = input(false, { transform: booleanAttribute });

  readonly leftButtonPressed = output();
  readonly rightButtonPressed = output();

  private readonly filter = contentChild(KuiFilterDirective, { descendants: true });

  protected readonly filterTemplate = computed(() => this.filter()?.templateRef);
  protected readonly leftIcon = computed(() =>
    this.hideLeftButton() ? undefined : this.leftButtonIconName(),
  );
  protected readonly rightIcon = computed(() =>
    this.hideRightButton() ? undefined : this.rightButtonIconName(),
  );
  protected readonly hasButtons = computed(
    () => !!(this.leftIcon() || this.rightIcon() || this.filterTemplate()),
  );
  protected readonly look = computed(() => LOOKS[this.level()]);

  protected readonly classes = computed(() => {
    const color = this.reverted
      ? 'text-brand dark:text-brand-dark'
      : 'text-primary dark:text-primary-dark';
    // The grid centres the text on the page, unless it is long enough to need the empty first column.
    if (this.level() === 'h1') return `${color} grid grid-cols-[1fr_auto_1fr]`;
    return `${color} flex justify-between ${this.level() === 'h2' ? 'min-h-10' : ''}`;
  });
}
