/*
 * Gathers what the template needs to draw a section: title, picture, the two buttons' states and a
 * projected filter. Button presses go out as events without a payload, so the parent decides what
 * they do and passes any new state back in. The reverted state from the base class decides whether
 * the host gets the brand-coloured background.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, contentChild, input, output } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { MixinBase } from '#base/mixin-base';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import { KuiFlexLayoutComponent } from '../flex-layout/flex-layout';
import { KuiFilterDirective } from '../headline/filter';
import { KuiHeadlineComponent } from '../headline/headline';
import { withReverted } from '../reverted/with-reverted';

/** One part of a page: picture, title with buttons and filter, content. */
@Component({
  selector: 'kui-page-section',
  imports: [KuiFilterDirective, KuiFlexLayoutComponent, KuiHeadlineComponent, NgTemplateOutlet],
  templateUrl: './page-section.html',
  host: {
    class: 'block px-5 py-2 sm:p-0',
    '[class]': "reverted ? 'bg-brand-panel dark:bg-brand-panel-dark' : ''",
    '[attr.title]': 'null',
  },
})
export class KuiPageSectionComponent extends withReverted(MixinBase) {
  /**
   * The host binding sets the attribute of the same name to null, so the text serves as an input
   * only.
   */
  readonly title = input('');
  readonly illustration = input<PageHeaderIllustrations | '' | null>();
  readonly leftButtonIconName = input<IconName>();
  readonly rightButtonIconName = input<IconName>();
  readonly isLeftButtonActive = input(false, { transform: booleanAttribute });
  readonly isRightButtonActive = input(false, { transform: booleanAttribute });
  readonly isLeftButtonDisabled = input(false, { transform: booleanAttribute });
  readonly isRightButtonDisabled = input(false, { transform: booleanAttribute });

  readonly leftButtonPressed = output();
  readonly rightButtonPressed = output();

  /**
   * Finds the filter even when it is nested in other projected elements; undefined when there is
   * none.
   */
  protected readonly filter = contentChild(KuiFilterDirective, { descendants: true });

  /**
   * An empty string, null and undefined all give undefined, so a parent can pass an optional name
   * without checking it first.
   */
  protected readonly illustrationPath = computed(() => {
    const name = this.illustration();
    return name ? PageHeaderIllustrations[name] : undefined;
  });
}
