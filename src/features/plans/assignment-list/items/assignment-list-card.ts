import { Component, input, output } from '@angular/core';
import type { IconName } from '#base/icon-name';
import type { TranslationParameter } from '#base/translation-parameter';
import type { CardIllustrations } from '#core/models/assets/illustrations';
import type { AssignmentListItem } from '#core/models/assignments/assignment-list-item';
import type { AttentionLevel } from '#core/models/attention-level';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiCardFooterContentDirective } from '#design-system/card/card-footer-content';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import type { CardKeys } from '../assignment-list-keys';

/** What differs between the cards of the three kinds of entries. */
export interface ListCardContent {
  readonly illustration: CardIllustrations;
  readonly icon: IconName | undefined;
  readonly keys: CardKeys;
  readonly parameters: TranslationParameter[];
  readonly attentionLevel: AttentionLevel;
  readonly stateText: string;
  readonly reminder?: string;
  /** A text or a resource key; empty for no button. */
  readonly buttonText: string;
}

/** The card that every entry of a task list shows, with the task's animal and practice. */
@Component({
  selector: 'kal-assignment-list-card',
  imports: [
    KuiCardComponent,
    KuiCardFooterContentDirective,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  template: `
    @let card = content();
    @let patient = item().patient;
    <kui-card
      label=""
      [illustration]="card.illustration"
      [icon]="card.icon"
      [topTitle]="card.keys.top_title | translate: card.parameters"
      [title]="card.keys.title | translate: card.parameters"
      [subTitle]="card.keys.sub_title | translate: card.parameters"
      [attentionLevel]="card.attentionLevel"
      [stateText]="card.stateText"
      [alertText]="card.reminder ?? ''"
      [patientVisible]="!patientHidden() && !!patient"
      [patientName]="patient?.name ?? ''"
      [patientAvatarImageData]="patient?.avatarImage"
      [buttonLeftText]="card.buttonText"
      (pressed)="pressed.emit()"
      (buttonLeftPressed)="buttonPressed.emit()"
    >
      @if (item().veterinarian; as veterinarian) {
        <kal-veterinarian-bar kuiCardFooterContent size="sm" [veterinarian]="veterinarian" />
      }
    </kui-card>
  `,
  host: { class: 'block' },
})
export class AssignmentListCardComponent {
  readonly item = input.required<AssignmentListItem>();
  readonly content = input.required<ListCardContent>();
  readonly patientHidden = input(false);

  readonly pressed = output();
  readonly buttonPressed = output();
}
