/*
 * Projects the content of a section into fixed slots, so the order on the page is that of the
 * template and not that of the caller. Queries look for each accepted kind of content, and their
 * combined result decides both whether the slots are rendered and whether the host is laid out or
 * hidden. The background comes from a separate signal that the surrounding view may write.
 */
import {
  booleanAttribute,
  Component,
  computed,
  contentChild,
  input,
  linkedSignal,
} from '@angular/core';
import { KuiAlertComponent } from '../alert/alert';
import { KuiButtonComponent } from '../button/button';
import { KuiDefinitionListComponent } from '../definition-list/definition-list';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiInfoTextComponent } from '../info-text/info-text';
import { KuiStateBlockComponent } from '../state-block/state-block';
import { KuiTextBlockComponent } from '../text-block/text-block';
import { KuiDetailsContentDirective } from './details-slots';

/** One section of a details view. It orders its content by kind, and without any it does not show. */
@Component({
  selector: 'kui-details-content',
  template: `
    @if (showSection()) {
      <ng-content select="kui-headline" />
      <ng-content select="kui-text-block" />
      <ng-content select="kui-definition-list" />
      <ng-content select="kui-info-text" />
      <ng-content select="kui-state-block" />
      <ng-content select="kui-alert" />
      <ng-content select="kui-button" />
      <ng-content select="[kuiDetailsContent]" />
    }
  `,
  host: {
    class: 'flex-col gap-y-5 border-t border-subtle p-5 sm:p-6 dark:border-subtle-dark',
    '[class]':
      "isAlt() ? 'bg-primary-alt dark:bg-primary-alt-dark' : 'bg-primary dark:bg-primary-dark'",
    '[class.flex]': 'showSection()',
    '[class.hidden]': '!showSection()',
  },
})
export class KuiDetailsContentComponent {
  /** Whether the section has the alternate background; a details view overrides it. */
  readonly alt = input(false, { transform: booleanAttribute });
  /**
   * Writable, unlike the input: a value set from outside holds until `alt` itself changes.
   */
  readonly isAlt = linkedSignal(() => this.alt());

  /**
   * This query and the next three also find components nested deeper in the section's content, as
   * content queries do by default.
   */
  private readonly headline = contentChild(KuiHeadlineComponent);
  private readonly infoText = contentChild(KuiInfoTextComponent);
  private readonly alert = contentChild(KuiAlertComponent);
  private readonly definitionList = contentChild(KuiDefinitionListComponent);
  private readonly textBlock = contentChild(KuiTextBlockComponent, { descendants: false });
  private readonly stateBlock = contentChild(KuiStateBlockComponent, { descendants: false });
  private readonly button = contentChild(KuiButtonComponent, { descendants: false });
  private readonly freeContent = contentChild(KuiDetailsContentDirective, { descendants: false });

  /**
   * The queries see content that the caller declares even while no slot renders it, so a hidden
   * section can appear as soon as something is added. Content of another kind, such as a lone
   * `kui-text`, matches no query and leaves the section hidden.
   */
  readonly showSection = computed(
    () =>
      !!(
        this.headline() ||
        this.infoText() ||
        this.alert() ||
        this.definitionList() ||
        this.textBlock() ||
        this.stateBlock() ||
        this.button() ||
        this.freeContent()
      ),
  );
}
