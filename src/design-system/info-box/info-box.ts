import { booleanAttribute, Component, computed, input, linkedSignal, output } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiDividerLineComponent } from '../divider-line/divider-line';
import { KuiIconComponent } from '../icon/icon';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { InfoTextColorClasses, type InfoTextLevel } from '../info-text/info-text';
import { RevertedStyleService } from '../reverted/reverted-style-service';
import { KuiTextBlockComponent } from '../text-block/text-block';

/** A framed note that can be edited, deleted, and opened for more. */
@Component({
  selector: 'kui-info-box',
  imports: [
    KuiDividerLineComponent,
    KuiIconButtonComponent,
    KuiIconComponent,
    KuiTextBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './info-box.html',
  providers: [RevertedStyleService],
  host: { class: 'block', '[attr.title]': 'null' },
})
export class KuiInfoBoxComponent {
  readonly title = input('');
  readonly bodyText = input('');
  readonly iconName = input<IconName>();
  readonly iconHidden = input(false, { transform: booleanAttribute });
  readonly editButtonVisible = input(false, { transform: booleanAttribute });
  readonly deleteButtonVisible = input(false, { transform: booleanAttribute });
  readonly expandCollapseButtonVisible = input(false, { transform: booleanAttribute });
  readonly infoLevel = input<InfoTextLevel>('neutral');
  readonly opened = input(false);

  readonly editButtonPressed = output();
  readonly deleteButtonPressed = output();

  protected readonly isOpened = linkedSignal(() => this.opened());
  protected readonly iconColors = computed(
    () => InfoTextColorClasses[this.infoLevel()] ?? InfoTextColorClasses.neutral,
  );

  protected onEditButtonClicked(): void {
    this.editButtonPressed.emit();
  }

  toggleInfoBox(): void {
    this.isOpened.update((opened) => !opened);
  }
}
