/*
 * Builds the illustrated cards for greetings and for changed links to practices. The type of the
 * item selects a row in a table, which gives the picture and the part of the translation key that
 * differs, and title and subtitle are then translated with one shared set of parameters.
 */
import { formatShortDate } from '#base/dates/format-date';
import type { TimelineSpecialIllustrations } from '#core/models/assets/illustrations';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import type { SpecialCard } from '../../entry-card/timeline-card';
import { TimelineEntryBase } from '../timeline-entry-base';

/**
 * The second element is the part of the key between the timeline prefix and `.title` or
 * `.sub-title`.
 */
type Greeting = readonly [illustration: TimelineSpecialIllustrations, texts: string];

/**
 * Several types may share a picture and still have their own texts. A text part may contain a dot:
 * `branch.new-vet-linked` leads to the key ending in `branch.new-vet-linked.title`.
 */
const GREETINGS: Readonly<Record<string, Greeting>> = {
  [Type.AnimalBirth]: ['animal-birth', 'animal-birth'],
  [Type.AnimalBirthDay]: ['animal-birthday', 'animal-birth-day'],
  [Type.NationalAnimalDay]: ['animal-day', 'national-animal-day'],
  [Type.LoveYourPetDay]: ['pet-day', 'love-your-pet'],
  [Type.UserBirthDay]: ['user-birthday', 'user-birth-day'],
  [Type.Easter]: ['easter', 'easter'],
  [Type.HappyNewYear]: ['new-year', 'happy-new-year'],
  [Type.Christmas]: ['christmas', 'christmas'],
  [Type.NewVetLinked]: ['new-vet', 'new-vet-linked'],
  [Type.NewBranchVetLinked]: ['new-vet', 'branch.new-vet-linked'],
  [Type.NewPatientAddedFromVet]: ['new-animal', 'new-patient-added-from-vet'],
  [Type.NewUserWelcome]: ['kalmio', 'new-user-welcome'],
  [Type.VeterinarianLinkRemoved]: ['vet-left', 'veterinarian-link-removed'],
  [Type.VeterinarianDeactivated]: ['vet-left', 'veterinarian-deactivated'],
};

/** Births, birthdays, days of celebration, welcomes and changed links to practices. */
export class GreetingTimelineEntry extends TimelineEntryBase {
  cards(): SpecialCard[] {
    // Destructuring a missing row throws, so a type needs its row in the table before items of
    // that type reach this class.
    const [illustrationName, texts] = GREETINGS[this.item.activityStreamItemTypeId];
    const dateOfBirth = this.patient.animalSpecificData?.dateOfBirth ?? null;
    // Every greeting gets all three parameters, whether or not its texts use them. Without a
    // practice the clinic name is an empty text.
    const parameters = [
      this.patientNameAs('PatientName'),
      { name: 'Birthdate', text: formatShortDate(dateOfBirth) },
      { name: 'VETERINARIAN_CLINIC_NAME', text: this.veterinarian?.clinicName ?? '' },
    ];
    return [
      {
        illustrationName,
        title: this.translate(
          `kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.${texts}.title`,
          parameters,
        ),
        subTitle: this.translate(
          `kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.${texts}.sub-title`,
          parameters,
        ),
      },
    ];
  }
}
