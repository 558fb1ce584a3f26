/*
 * Takes the texts of one row and the switches for its buttons as inputs, and reports presses on
 * edit and delete to the parent, which has to act on them. The background follows a signal that
 * the surrounding list may write, so a row works both alone and in an alternating list.
 */
import { booleanAttribute, Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { type InfoTextLevel, KuiInfoTextComponent } from '../info-text/info-text';
import { RevertedStyleService } from '../reverted/reverted-style-service';
import { KuiTextComponent } from '../text/text';

/** A row with a label and its value. */
@Component({
  selector: 'kui-definition-list-item',
  imports: [KuiIconButtonComponent, KuiInfoTextComponent, KuiTextComponent, TranslatePipe],
  templateUrl: './definition-list-item.html',
  providers: [RevertedStyleService],
  host: {
    class:
      'flex flex-wrap items-center justify-between gap-2 border-t border-subtle py-3 first:border-0 dark:border-subtle-dark',
    '[class]':
      "isAlt() ? 'bg-primary-alt dark:bg-primary-alt-dark' : 'bg-primary dark:bg-primary-dark'",
  },
})
export class KuiDefinitionListItemComponent {
  readonly label = input('');
  readonly bodyText = input('');
  readonly bodyTextLines = input<readonly string[]>([]);
  readonly infoText = input('');
  readonly infoLevel = input<InfoTextLevel>();
  readonly infoTextHidden = input(false, { transform: booleanAttribute });
  /** Whether the row has the alternate background; an alternating list overrides it. */
  readonly alt = input(false, { transform: booleanAttribute });
  readonly editButtonVisible = input(false, { transform: booleanAttribute });
  readonly deleteButtonVisible = input(false, { transform: booleanAttribute });

  readonly editPressed = output();
  readonly deletePressed = output();

  /**
   * Starts from `alt` but stays writable for the list's effect. With the default start index 0,
   * the list sets rows 0, 2 and 4 to true. A later change of `alt` resets this signal to the
   * input's value, and the list does not react to that, since its effect does not read `alt`.
   */
  readonly isAlt = linkedSignal(() => this.alt());
}
