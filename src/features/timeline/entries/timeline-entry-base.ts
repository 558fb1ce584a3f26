import { inject } from '@angular/core';
import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import type { AttachedMessageDto } from '#api/shared-records';
import type { VeterinarianDto } from '#api/veterinarian';
import type { TranslationParameter } from '#base/translation-parameter';
import type {
  ActivityStreamItemViewModel,
  ActivityStreamViewModel,
} from '#core/models/activity-stream/activity-stream-view-model';
import { PatientModel } from '#core/models/patients/patient-model';
import { findPatient, type ReferenceLists } from '#core/models/referenced-data';
import { LanguageService } from '#i18n/language-service';
import type { OpenDialog } from '#shared/dialog-opener/dialog-opener';
import type { SpecialCard, TimelineCard } from '../entry-card/timeline-card';
import type { LoadedStream } from '../loading/loaded-stream';
import { TimelineType } from '../timeline-type';

export interface TimelineEntryContext {
  readonly view: ActivityStreamItemViewModel;
  readonly stream: LoadedStream;
  readonly timelineType: TimelineType;
  /** Outlasts the entry: what was pressed on its card still opens when the card has been loaded again meanwhile. */
  readonly openDialog: OpenDialog;
}

/**
 * Turns one item of the stream into cards. An entry is no component, so that an item which makes it
 * throw loses only its own card. It is built in an injection context that ends with its cards.
 */
export abstract class TimelineEntryBase {
  protected readonly languageService = inject(LanguageService);
  protected readonly openDialog: OpenDialog;

  readonly item: ActivityStreamItemModel;
  readonly isPatientTimelineEntry: boolean;
  /** An empty model when the item names no animal, or an unknown one. */
  readonly patient: PatientModel;
  readonly veterinarian: VeterinarianDto | undefined;
  readonly attachedMessage: AttachedMessageDto | undefined;
  protected readonly references: ActivityStreamViewModel['activityStreamDataModel'];
  protected readonly referenceLists: ReferenceLists;

  constructor({ view, stream, timelineType, openDialog }: TimelineEntryContext) {
    this.openDialog = openDialog;
    const item = view.activityStreamItem;
    this.item = item;
    this.isPatientTimelineEntry = timelineType === TimelineType.patient;
    this.references = stream.viewModel.activityStreamDataModel;
    this.referenceLists = stream.referenceLists;
    this.patient =
      view.patient ??
      findPatient(this.referenceLists.patients, item.patientId) ??
      new PatientModel();
    this.veterinarian = lookUp(this.references.referencedVeterinarians, item.veterinarianId);
    this.attachedMessage = lookUp(
      this.references.referencedAttachedMessages,
      item.attachedMessageId,
    );
  }

  /** Runs again whenever a signal that it has read changes, the culture among them. */
  abstract cards(): readonly (TimelineCard | SpecialCard)[];

  protected translate(resourceKey: string, parameters?: readonly TranslationParameter[]): string {
    return this.languageService.translate(resourceKey, parameters);
  }

  /** The animal's name as a parameter; the texts spell its placeholder in two ways. */
  protected patientNameAs(name: 'PatientName' | 'PATIENT_NAME'): TranslationParameter {
    return { name, text: this.patient.name ?? '' };
  }
}

export function lookUp<T>(
  records: Record<string, T>,
  id: string | null | undefined,
): T | undefined {
  return id ? records[id] : undefined;
}

/** For a record without which the entry has nothing to show. */
export function required<T>(record: T | null | undefined, name: string): T {
  if (!record) throw new Error(`the ${name} is not among the referenced data`);
  return record;
}
