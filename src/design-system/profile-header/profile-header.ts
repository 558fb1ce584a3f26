/*
 * Gathers what a profile's head shows, as signal inputs, and offers outputs for the presses on its
 * buttons. The class keeps no state and calculates nothing: the parent supplies pictures, texts
 * and button flags, and decides what a press leads to.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import type { ImageModel } from '#core/models/image-model';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiIconComponent } from '../icon/icon';
import { KuiImageComponent } from '../image/image';
import { KuiTextComponent } from '../text/text';

/** The head of a profile: a wide picture, a round one over its lower edge, a name. */
@Component({
  selector: 'kui-profile-header',
  imports: [
    KuiIconButtonComponent,
    KuiIconComponent,
    KuiImageComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  templateUrl: './profile-header.html',
  host: {
    class: 'flex flex-col gap-3 px-5 pb-2 sm:px-0',
    '[attr.title]': 'null',
  },
})
export class KuiProfileHeaderComponent {
  readonly avatarImage = input<ImageModel | null>();
  readonly profileBackgroundImage = input<ImageModel | null>();
  /**
   * This default holds while the parent leaves the input unbound; a bound picture replaces it.
   */
  readonly placeholderImage = input<ImageModel>({ uri: PageHeaderIllustrations['my-pets'] });
  readonly profileBackgroundEditButtonVisible = input(false, { transform: booleanAttribute });
  readonly profileBackgroundMoreButtonVisible = input(false, { transform: booleanAttribute });
  readonly avatarEditButtonVisible = input(false);
  /**
   * The host binds `attr.title` to null because a static `title` attribute would otherwise also
   * stay on the element and appear as the browser's tooltip.
   */
  readonly title = input<string | null>();
  readonly subtitle = input<string | null>();

  readonly profileBackgroundEditPressed = output();
  readonly profileBackgroundMorePressed = output();
  readonly avatarEditPressed = output();
}
