import { DateTime } from '#base/dates/date-time';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { TimelineEntryBase } from '../timeline-entry-base';

const ON_PET_PAGE = {
  performed:
    'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.self-check-in.headline',
  processed:
    'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.self-check-in-processed.headline',
  processedText:
    'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.self-check-in-processed.text',
};

const ON_HOME = {
  performed: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.self-check-in.headline',
  processed:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.self-check-in-processed.headline',
  processedText:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.self-check-in-processed.text',
};

/** The owner has checked in, or the practice has taken the check-in into its waiting room. */
export class SelfCheckInTimelineEntry extends TimelineEntryBase {
  cards(): TimelineCard[] {
    const texts = this.isPatientTimelineEntry ? ON_PET_PAGE : ON_HOME;
    const performed: TimelineCard = {
      illustration: 'tl-digital-registration',
      icon: 'qr-code',
      attentionLevel: 'info',
      topTitle: this.translate(texts.performed),
      title: new DateTime(this.item.createdUtc).toLocalizedDateTimeFormat(),
    };
    if (this.item.activityStreamItemTypeId === ActivityStreamItemType.SelfCheckInPerformed) {
      return [performed];
    }
    return [
      {
        ...performed,
        attentionLevel: 'neutral',
        topTitle: this.translate(texts.processed),
        bodyTitle: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.self-check-in-processed.body-headline',
        ),
        bodyText: this.translate(texts.processedText, [this.patientNameAs('PATIENT_NAME')]),
      },
    ];
  }
}
