/*
 * Builds the one card that weight entries have in common and opens the animal's weights when it is
 * pressed. Subclasses supply only the titles.
 */
import { loadPatientWeightDialog } from '#features/pets/pet-dialogs';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { TimelineEntryBase } from '../timeline-entry-base';

/** An entry that leads to all weights of its animal. */
export abstract class WeightTimelineEntryBase extends TimelineEntryBase {
  cards(): TimelineCard[] {
    return [
      {
        ...this.titles(),
        illustration: 'tl-weight',
        icon: 'weight',
        attentionLevel: 'neutral',
        pressed: () => this.openDialog(loadPatientWeightDialog, () => ({ patient: this.patient })),
      },
    ];
  }

  /**
   * Called on each run of `cards()`, so the titles follow the signals they read. A title that is
   * left out is missing from the card.
   */
  protected abstract titles(): Pick<TimelineCard, 'topTitle' | 'title' | 'subTitle'>;
}
