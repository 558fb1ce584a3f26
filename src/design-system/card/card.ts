import { booleanAttribute, Component, computed, contentChild, input, output } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { CardIllustrations } from '#core/models/assets/illustrations';
import type { AttentionLevel } from '#core/models/attention-level';
import type { ImageModel } from '#core/models/image-model';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiAlertComponent } from '../alert/alert';
import type { AlertLevel } from '../alert/alert-level';
import { KuiAvatarComponent } from '../avatar/avatar';
import { KuiButtonComponent } from '../button/button';
import { KuiCardIllustrationComponent } from '../illustration/card-illustration';
import { KuiDividerLineComponent } from '../divider-line/divider-line';
import { KuiTextComponent } from '../text/text';
import { KuiTextBlockComponent } from '../text-block/text-block';
import { KuiUnorderedListComponent } from '../unordered-list/unordered-list';
import { AttentionColorClasses } from './attention-colors';
import { KuiCardFooterContentDirective } from './card-footer-content';
import { KuiCardHeaderComponent } from './card-header';

/** An entry of a list or a timeline. Only the buttons' texts are translated. */
@Component({
  selector: 'kui-card',
  imports: [
    KuiAlertComponent,
    KuiAvatarComponent,
    KuiButtonComponent,
    KuiCardHeaderComponent,
    KuiCardIllustrationComponent,
    KuiDividerLineComponent,
    KuiTextBlockComponent,
    KuiTextComponent,
    KuiUnorderedListComponent,
    TranslatePipe,
  ],
  templateUrl: './card.html',
  host: { role: 'listitem', class: 'flex max-w-full flex-col gap-1', '[attr.title]': 'null' },
})
export class KuiCardComponent {
  readonly label = input(' ');
  readonly patientName = input('');
  readonly patientAvatarImageData = input<ImageModel | null>();
  readonly patientVisible = input(false, { transform: booleanAttribute });
  readonly attentionLevel = input<AttentionLevel>('medium');
  readonly icon = input<IconName>();
  readonly topTitle = input('');
  readonly title = input('');
  readonly subTitle = input('');
  /** Says in words what the colour tells, such as "Given at 07:05", unless the titles say it. */
  readonly stateText = input('');
  readonly iconForwardHidden = input(false, { transform: booleanAttribute });
  readonly extraVisible = input(false, { transform: booleanAttribute });
  readonly extraIcon = input<IconName>();
  readonly extraTopTitle = input('');
  readonly extraTitle = input('');
  readonly extraSubTitle = input('');
  readonly extraIconForwardHidden = input(false, { transform: booleanAttribute });
  readonly alertText = input('');
  readonly alertIcon = input<IconName>('bell');
  readonly alertLevel = input<AlertLevel>('warning');
  readonly buttonLeftText = input('');
  readonly buttonLeftDisabled = input(false, { transform: booleanAttribute });
  readonly buttonRightText = input('');
  readonly buttonRightDisabled = input(false, { transform: booleanAttribute });
  readonly bodyTitle = input('');
  readonly bodyText = input('');
  readonly veterinarianAttachedMessageTitle = input('');
  readonly veterinarianAttachedMessageText = input('');
  readonly list = input<readonly string[]>([]);
  readonly listTitle = input('');
  readonly dividerVisible = input(false, { transform: booleanAttribute });
  readonly illustration = input<CardIllustrations | '' | null>();

  readonly pressed = output();
  readonly extraPressed = output();
  readonly buttonLeftPressed = output();
  readonly buttonRightPressed = output();

  protected readonly footerContent = contentChild(KuiCardFooterContentDirective, {
    descendants: false,
  });

  protected readonly look = computed(() => AttentionColorClasses[this.attentionLevel()]);

  /** Tells whose "Confirm dose" a button is. */
  protected groupName(): string {
    return [this.patientName(), this.title(), this.subTitle()].filter(Boolean).join(', ');
  }

  protected buttons() {
    const left = {
      text: this.buttonLeftText(),
      disabled: this.buttonLeftDisabled(),
      pressed: this.buttonLeftPressed,
    };
    const right = {
      text: this.buttonRightText(),
      disabled: this.buttonRightDisabled(),
      pressed: this.buttonRightPressed,
    };
    return [left, right].filter(({ text }) => text);
  }

  protected isButtonSectionVisible(): boolean {
    return !!(this.buttonLeftText() || this.buttonRightText());
  }

  protected isBodyTitleAndTextVisible(): boolean {
    return !!(this.bodyTitle() || this.bodyText());
  }

  protected isVeterinarianAttachedMessageVisible(): boolean {
    return !!(this.veterinarianAttachedMessageTitle() || this.veterinarianAttachedMessageText());
  }

  protected isFooterVisible(): boolean {
    return !!(this.footerContent() || this.illustration());
  }

  protected isMainContentVisible(): boolean {
    return (
      this.isButtonSectionVisible() ||
      this.isBodyTitleAndTextVisible() ||
      this.isVeterinarianAttachedMessageVisible() ||
      this.isFooterVisible() ||
      this.dividerVisible() ||
      !!this.alertText() ||
      this.list().length > 0
    );
  }
}
