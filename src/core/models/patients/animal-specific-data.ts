import type { AnimalSpecificDataDto } from '#api/shared-records';
import { UtcDateConverter } from '#base/dates/utc-date-converter';

/** What is recorded about a single animal. */
export class AnimalSpecificData {
  genderId: string | null;
  /** The local midnight of the day. */
  dateOfBirth: Date | null;
  coatId: string | null;
  coatText: string | null;
  colorText: string | null;
  chipNo: string | null;
  euDomesticAnimalsPass: string | null;
  studBookNo: string | null;

  constructor(record?: AnimalSpecificDataDto | null) {
    this.genderId = record?.genderId ?? null;
    this.dateOfBirth = UtcDateConverter.convertUTC2LocalBirthDate(record?.dateOfBirth);
    this.coatId = record?.coatId ?? null;
    this.coatText = record?.coatText ?? null;
    this.colorText = record?.colorText ?? null;
    this.chipNo = record?.chipNo ?? null;
    this.euDomesticAnimalsPass = record?.euDomesticAnimalsPass ?? null;
    this.studBookNo = record?.studBookNo ?? null;
  }

  static copyFrom(source: AnimalSpecificData): AnimalSpecificData {
    return Object.assign(new AnimalSpecificData(), source);
  }
}
