import type { AttachedMessageDto } from '#api/shared-records';
import type { IconName } from '#base/icon-name';
import type {
  CardIllustrations,
  TimelineSpecialIllustrations,
} from '#core/models/assets/illustrations';
import type { AttentionLevel } from '#core/models/attention-level';

/** The pressable top of a card. Without `pressed` it shows no arrow. */
export interface CardHeader {
  readonly icon?: IconName;
  readonly topTitle?: string;
  readonly title?: string;
  readonly subTitle?: string;
  readonly pressed?: () => unknown;
}

export interface CardButton {
  /** A translated text or a resource key. An empty one hides the button. */
  readonly text: string;
  readonly pressed: () => unknown;
}

/** What a card shows and does. Its texts are translated and plain: the card escapes them. */
export interface TimelineCard extends CardHeader {
  readonly attentionLevel: AttentionLevel;
  /** Says in words what the attention level tells by colour, unless the titles say it. */
  readonly stateText?: string;
  readonly illustration?: CardIllustrations;
  /** Unless set, the animal shows everywhere but on its own page. */
  readonly patientVisible?: boolean;
  /** A second header, which shows when it has a title. */
  readonly extra?: CardHeader;
  readonly listTitle?: string;
  readonly list?: readonly string[];
  readonly alertText?: string;
  readonly buttonLeft?: CardButton;
  readonly buttonRight?: CardButton;
  readonly bodyTitle?: string;
  readonly bodyText?: string;
  /** Gives way to the message that the item itself names. A text is one without a subject. */
  readonly attachedMessage?: AttachedMessageDto | string | null;
}

/** The card of a greeting: a picture and two texts. */
export interface SpecialCard {
  readonly illustrationName: TimelineSpecialIllustrations;
  readonly title: string;
  readonly subTitle: string;
}

export const isSpecialCard = (card: TimelineCard | SpecialCard): card is SpecialCard =>
  'illustrationName' in card;
