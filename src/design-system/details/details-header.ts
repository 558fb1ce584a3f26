/*
 * Works out which parts of the header have something to show, from its inputs and from queries on
 * the projected content. The results build on each other: bar and people give the upper part, and
 * that part, the buttons or an alert give the whole section.
 */
import { Component, computed, contentChild, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { AttentionLevel } from '#core/models/attention-level';
import { KuiAlertComponent } from '../alert/alert';
import { KuiDetailsButtonComponent } from './details-button';
import { KuiDetailsHeaderBarComponent } from './details-header-bar';
import { KuiHeaderPatientDirective, KuiHeaderVeterinarianDirective } from './details-slots';

/** The head of a details view: what it shows, whose it is, and what can be done. */
@Component({
  selector: 'kui-details-header',
  imports: [KuiDetailsHeaderBarComponent],
  templateUrl: './details-header.html',
  host: { class: 'flex flex-col gap-y-5', '[attr.title]': 'null' },
})
export class KuiDetailsHeaderComponent {
  readonly title = input('');
  readonly iconName = input<IconName>();
  readonly infoText = input('');
  readonly attentionLevel = input<AttentionLevel>();

  /**
   * Only direct children count for the people and the buttons, whereas the alert may be nested
   * deeper.
   */
  private readonly patient = contentChild(KuiHeaderPatientDirective, { descendants: false });
  private readonly veterinarian = contentChild(KuiHeaderVeterinarianDirective, {
    descendants: false,
  });
  private readonly button = contentChild(KuiDetailsButtonComponent, { descendants: false });
  protected readonly alert = contentChild(KuiAlertComponent);

  /**
   * The bar needs both: a title without an icon shows none, nor does an icon without a title.
   */
  protected readonly showsBar = computed(() => !!this.title() && !!this.iconName());
  /**
   * True for the bar alone, too, even when neither patient nor veterinarian is given.
   */
  readonly showAvatars = computed(
    () => !!(this.patient() || this.veterinarian()) || this.showsBar(),
  );
  readonly showActionButtons = computed(() => !!this.button());
  readonly showSection = computed(
    () => this.showAvatars() || this.showActionButtons() || !!this.alert(),
  );
}
