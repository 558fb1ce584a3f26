/*
 * Prepares the row's text styles and details for the template, which receives the remaining inputs
 * as they are. Both are derived from inputs alone, so the bar follows its parent without state of
 * its own. As the input is called `title`, the host's attribute of that name is removed to avoid a
 * browser tooltip.
 */
import { Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { ImageModel } from '#core/models/image-model';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiAvatarComponent } from '../avatar/avatar';
import { KuiIconComponent } from '../icon/icon';
import type { FontStyle } from '../styling/font-style';
import { KuiTextComponent } from '../text/text';
import { KuiPhoneNumberComponent } from './phone-number';

export const AvatarBarSize = { sm: 'sm', md: 'md', lg: 'lg' } as const;
export type AvatarBarSize = keyof typeof AvatarBarSize;

const SMALL: { title: FontStyle; details: FontStyle } = {
  title: 'text_sm_strong',
  details: 'text_sm',
};
const LARGE: { title: FontStyle; details: FontStyle } = {
  title: 'text_base_strong',
  details: 'text_base',
};

/** Who or what something is about, in one row: avatar, name and a line of details. */
@Component({
  selector: 'kui-avatar-bar',
  imports: [
    KuiAvatarComponent,
    KuiIconComponent,
    KuiPhoneNumberComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  templateUrl: './avatar-bar.html',
  host: {
    class: 'flex max-w-full items-center gap-3 text-left large-text:gap-2',
    '[attr.title]': 'null',
  },
})
export class KuiAvatarBarComponent {
  readonly title = input<string | null>();
  readonly size = input<AvatarBarSize>('lg');
  readonly imageData = input<ImageModel | null>();
  readonly avatarName = input<string | null>('');
  readonly phoneNumber = input<string | null>();
  /**
   * Has no `booleanAttribute` transform, so it needs a bound boolean, not the bare attribute.
   */
  readonly callButton = input(false);
  readonly leftSubtitle = input<string | null>();
  readonly leftIconName = input<IconName>();
  readonly rightSubtitle = input<string | null>();
  readonly rightIconName = input<IconName>();

  /**
   * Only 'sm' has smaller text; 'md' and 'lg' share one pair of styles.
   */
  protected readonly fontStyles = computed(() => (this.size() === 'sm' ? SMALL : LARGE));
  /**
   * Left comes before right, and an entry without text is dropped together with its icon. With no
   * left subtitle and "Room 2" on the right, one entry remains, so the template needs no check for
   * empty ones.
   */
  protected readonly details = computed(() =>
    [
      { text: this.leftSubtitle(), iconName: this.leftIconName() },
      { text: this.rightSubtitle(), iconName: this.rightIconName() },
    ].flatMap(({ text, iconName }) => (text ? [{ text, iconName }] : [])),
  );
}
