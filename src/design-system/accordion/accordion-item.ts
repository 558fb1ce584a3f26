/*
 * Keeps the open or closed state of one card and derives from its inputs whether there is an
 * avatar, whether there is a summary and which colours the card has. The state starts from the
 * `expanded` input and is then flipped by `collapseOrExpand`, which emits nothing: a parent reads
 * `expanded` to learn the result. Two levels of `RevertedStyleService` meet here, the card's own
 * one for its content and one further out that decides the card's surface.
 */
import {
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { ImageModel } from '#core/models/image-model';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiAvatarComponent } from '../avatar/avatar';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { type InfoTextLevel, KuiInfoTextComponent } from '../info-text/info-text';
import { RevertedStyleService } from '../reverted/reverted-style-service';
import { KuiTextComponent } from '../text/text';

/** A card that shows its summary, and on a press everything. */
@Component({
  selector: 'kui-accordion-item',
  imports: [
    KuiAvatarComponent,
    KuiIconButtonComponent,
    KuiInfoTextComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  templateUrl: './accordion-item.html',
  providers: [RevertedStyleService],
  host: {
    class:
      'block rounded-lg border border-subtle wrap-anywhere shadow-sm transition-shadow hover:shadow-md sm:rounded-xl dark:border-subtle-dark',
    '[class]': 'surfaceColors()',
  },
})
export class KuiAccordionItemComponent {
  readonly headline = input('');
  readonly infoText = input('');
  readonly infoTextLevel = input<InfoTextLevel>('neutral');
  // eslint-disable-next-line @angular-eslint/no-input-rename -- `expanded` is the state that screens read
  readonly expandedInput = input(false, { alias: 'expanded', transform: booleanAttribute });
  readonly editButtonVisible = input(false, { transform: booleanAttribute });
  readonly editButtonIcon = input<IconName>('edit-pencil');
  readonly avatarImageData = input<ImageModel | null>();
  readonly avatarPlaceholder = input('');
  readonly topBodyText = input('');
  readonly middleBodyText = input('');
  readonly bottomBodyText = input('');

  readonly editPressed = output();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The surface around the card; the card's content gets its own `RevertedStyleService`. */
  private readonly surface = inject(RevertedStyleService, { optional: true, skipSelf: true });

  /** Follows the input and the owner's toggling, whichever came last. */
  readonly expanded = linkedSignal(this.expandedInput);
  /**
   * A placeholder is enough, so a card without image data can still have an avatar.
   */
  protected readonly showsAvatar = computed(
    () => !!this.avatarImageData() || !!this.avatarPlaceholder(),
  );
  /**
   * With an avatar this is true even when the three body texts are empty.
   */
  protected readonly showsSummary = computed(
    () =>
      this.showsAvatar() ||
      !!(this.topBodyText() || this.middleBodyText() || this.bottomBodyText()),
  );
  /**
   * Without a service further out `surface` is null, and the elevated colours apply.
   */
  protected readonly surfaceColors = computed(() =>
    this.surface?.$reverted()
      ? 'bg-primary dark:bg-primary-dark'
      : 'bg-elevated dark:bg-elevated-dark',
  );

  /**
   * Overrides the state without touching the input. After a close by this method, a parent that
   * passes `true` once more changes nothing, since the input's value has not changed; it has to go
   * through `false` first.
   */
  collapseOrExpand(): void {
    this.expanded.update((expanded) => !expanded);
  }

  scrollIntoView(): void {
    this.element.scrollIntoView();
  }
}
