import type { AnimalSpecificDataDto } from '#api/shared-records';
import { UtcDateConverter } from '#base/dates/utc-date-converter';

/** What is recorded about a single animal. */
export class AnimalSpecificData {
  genderId: string | null = null;
  /** The local midnight of the day. */
  dateOfBirth: Date | null;
  coatId: string | null = null;
  coatText: string | null = null;
  colorText: string | null = null;
  chipNo: string | null = null;
  euDomesticAnimalsPass: string | null = null;
  studBookNo: string | null = null;

  constructor(record?: AnimalSpecificDataDto | null) {
    Object.assign(this, record);
    this.dateOfBirth = UtcDateConverter.convertUTC2LocalBirthDate(record?.dateOfBirth);
  }

  static copyFrom(source: AnimalSpecificData): AnimalSpecificData {
    return Object.assign(new AnimalSpecificData(), source);
  }
}
