/*
 * Supplies the titles for a weight that was added, in the wording of the timeline it appears in.
 * The record is looked up first, since its value and date fill the texts and its state decides how
 * many titles there are and which subtitle is used. The base class puts the result on its card.
 */
import { inject } from '@angular/core';
import type { PatientWeight } from '#api/patient-records';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { FormatService } from '#core/contracts/format-service';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { lookUp } from '../timeline-entry-base';
import { WeightTimelineEntryBase } from './weight-timeline-entry-base';

const ON_PET_PAGE = {
  topTitle: 'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.weight-new.headline',
  title: 'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.weight-new.text',
  subTitle:
    'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.weight-new.sub-headline',
  deleted:
    'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.weight-new.weight-was-deleted',
};

const ON_HOME = {
  topTitle: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.weight-new.headline',
  title: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.weight-new.text',
  subTitle: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.weight-new.sub-headline',
  deleted:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.weight-new.weight-was-deleted',
};

/** A new weight. It stays in the timeline after it has been deleted, and says so. */
export class WeightNewTimelineEntry extends WeightTimelineEntryBase {
  private readonly formatService = inject(FormatService);

  protected titles(): Pick<TimelineCard, 'topTitle' | 'title' | 'subTitle'> {
    const weight = lookUp(this.references.referencedWeights, this.item.weightId);
    const keys = this.isPatientTimelineEntry ? ON_PET_PAGE : ON_HOME;
    // Built even when the weight is missing, because the top title is translated in that case too
    // and takes the same parameters.
    const parameters = [this.patientNameAs('PATIENT_NAME'), ...this.parametersOf(weight)];
    const topTitle = this.translate(keys.topTitle, parameters);
    // The other two titles are left out, not set to empty texts, so the card consists of its top
    // title and what the base class adds.
    if (!weight) return { topTitle };
    // A deleted weight keeps its value as the title. Only the subtitle changes, to the text that
    // says it was deleted.
    return {
      topTitle,
      title: this.translate(keys.title, parameters),
      subTitle: this.translate(weight.markedHidden ? keys.deleted : keys.subTitle, parameters),
    };
  }

  /**
   * Accepts a missing weight: its value becomes an empty text, and the date parameters are made
   * from undefined.
   */
  private parametersOf(weight: PatientWeight | undefined) {
    const text = weight ? this.formatService.getFormattedWeightValueWithUnit(weight) : '';
    return [
      { name: 'PATIENT_WEIGHT', text },
      ...dateTranslationParameters('PATIENT_WEIGHT', weight?.timeStampUtc),
    ];
  }
}
