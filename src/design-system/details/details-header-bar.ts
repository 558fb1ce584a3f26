/*
 * Shows an optional icon beside up to two lines of text, in colours looked up by attention level.
 * One computed entry supplies both the host's background and the colour of icon and headline, so
 * they change together; the second line keeps its own colour.
 */
import { Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { AttentionLevel } from '#core/models/attention-level';
import { TranslatePipe } from '#i18n/translate-pipe';
import { AttentionColorClasses } from '../card/attention-colors';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';

/** The coloured bar that says what kind of record a details view shows. */
@Component({
  selector: 'kui-details-header-bar',
  imports: [KuiIconComponent, KuiTextComponent, TranslatePipe],
  template: `
    @if (iconName(); as icon) {
      <kui-icon size="md" [iconName]="icon" [class]="colors().text" />
    }
    <div class="flex min-w-0 flex-col">
      @if (headline()) {
        <kui-text fontStyle="text_base_strong" [class]="colors().text">
          {{ headline() | translate }}
        </kui-text>
      }
      @if (infoText()) {
        <kui-text class="text-secondary-card dark:text-secondary-card-dark">
          {{ infoText() | translate }}
        </kui-text>
      }
    </div>
  `,
  host: { class: 'flex items-center gap-3 rounded-xl p-4', '[class]': 'colors().background' },
})
export class KuiDetailsHeaderBarComponent {
  /**
   * Both texts are translation keys, since the template passes them through the translate pipe. An
   * empty one leaves out its line.
   */
  readonly headline = input('');
  readonly infoText = input('');
  readonly iconName = input<IconName>();
  readonly attentionLevel = input<AttentionLevel>();

  /**
   * Falls back twice: a missing level becomes 'neutral', and a level without an entry in the table
   * gets the neutral colours as well. The template can therefore read `text` and `background`
   * without a check.
   */
  protected readonly colors = computed(
    () =>
      AttentionColorClasses[this.attentionLevel() ?? 'neutral'] ?? AttentionColorClasses.neutral,
  );
}
