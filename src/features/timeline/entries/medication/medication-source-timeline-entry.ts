/*
 * Draws the card for a medication document. Its type determines illustration, icon and title, and
 * whether the entry belongs to a pet's page decides between two wordings and whether the patient
 * is shown.
 */
import {
  getMedicationSourceIconName,
  getMedicationSourceIllustrationName,
  getMedicationSourceResourceKey,
} from '#features/plans/medication-sources/medication-source-types';
import { loadMedicationSourceDetailDialog } from '#features/plans/plan-dialogs';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { lookUp, TimelineEntryBase } from '../timeline-entry-base';

/** A medication document: new to the owner on home, and on a pet's page one that names that pet. */
export class MedicationSourceTimelineEntry extends TimelineEntryBase {
  cards(): TimelineCard[] {
    // The part that needs no document, so it can also stand alone as the card when the lookup
    // finds nothing.
    const card = {
      attentionLevel: 'neutral',
      patientVisible: this.isPatientTimelineEntry,
    } as const;
    const source = lookUp(
      this.references.referencedMedicationSources,
      this.item.medicationSourceId,
    );
    if (!source) return [card];

    const type = source.medicationSourceTypeId;
    // Serves as the title's key on a pet's page. Elsewhere `.new` is appended to it, so both keys
    // must exist for each type.
    const name = getMedicationSourceResourceKey(type);
    return [
      {
        ...card,
        illustration: getMedicationSourceIllustrationName(type),
        icon: getMedicationSourceIconName(type),
        title: this.translate(this.isPatientTimelineEntry ? name : `${name}.new`),
        attachedMessage: source.attachedMessage,
        pressed: () =>
          this.openDialog(loadMedicationSourceDetailDialog, () => ({
            medicationSourceId: source.id,
          })),
      },
    ];
  }
}
