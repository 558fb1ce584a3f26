import type { LivestockSpecificDataDto } from '#api/shared-records';
import { UtcDateConverter } from '#base/dates/utc-date-converter';

/** What is recorded about a group of farm animals. */
export class LivestockSpecificData {
  /** The local midnight of the day. */
  averageDateOfBirth: Date | null;
  sizeOfStock: number | null;

  constructor(record?: LivestockSpecificDataDto | null) {
    this.averageDateOfBirth = UtcDateConverter.convertUTC2LocalBirthDate(
      record?.averageDateOfBirth,
    );
    this.sizeOfStock = record?.sizeOfStock ?? null;
  }

  static copyFrom(source: LivestockSpecificData): LivestockSpecificData {
    return Object.assign(new LivestockSpecificData(), source);
  }
}
