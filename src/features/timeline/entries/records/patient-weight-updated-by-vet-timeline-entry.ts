/*
 * Supplies the titles for a weight taken by the practice, while the base class builds the card
 * around them and opens the weights when it is pressed. The timeline decides the wording: that of
 * a single animal has other texts than the one on the home page. The weight itself is not looked
 * up here, so the titles name the animal but get no value or date.
 */
import { WeightTimelineEntryBase } from './weight-timeline-entry-base';

const ON_PET_PAGE = {
  topTitle:
    'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.patient-weight-data-updated-by-vet.headline',
  title:
    'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.patient-weight-data-updated-by-vet.text',
  subTitle:
    'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-timeline.patient-weight-data-updated-by-vet.sub-headline',
};

const ON_HOME = {
  topTitle:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.weight-update-by-vet.headline',
  title:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.weight-update-by-vet.action.text',
  subTitle:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.weight-update-by-vet.action.sub-headline',
};

/** The practice has weighed the animal. */
export class PatientWeightUpdatedByVetTimelineEntry extends WeightTimelineEntryBase {
  protected titles() {
    const keys = this.isPatientTimelineEntry ? ON_PET_PAGE : ON_HOME;
    const parameters = [this.patientNameAs('PATIENT_NAME')];
    return {
      topTitle: this.translate(keys.topTitle, parameters),
      title: this.translate(keys.title, parameters),
      subTitle: this.translate(keys.subTitle, parameters),
    };
  }
}
