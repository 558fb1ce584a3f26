type DateValue = Date | string | number | null | undefined;

function isMissing(value: DateValue): value is null | undefined | '' {
  return value == null || value === '';
}

/** Conversions between what the backend stores in UTC and what the owner's calendar and clock show. */
export class UtcDateConverter {
  /** The UTC midnight of the value's local calendar day, as birth dates are sent. */
  static convertBirthDate2UTC(value: DateValue): Date | null {
    if (isMissing(value)) return null;
    const date = new Date(value);
    return new Date(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()));
  }

  /** The local midnight of the value's UTC calendar day, so that a birthday is the same in every zone. */
  static convertUTC2LocalBirthDate(value: DateValue): Date | null {
    if (isMissing(value)) return null;
    const date = new Date(value);
    return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate());
  }

  /** The local time at which the device's clock shows what a clock in UTC shows at the value. */
  static convertUTCString2LocalDate(value: DateValue): Date | null {
    if (isMissing(value)) return null;
    const date = new Date(value);
    return new Date(
      date.getUTCFullYear(),
      date.getUTCMonth(),
      date.getUTCDate(),
      date.getUTCHours(),
      date.getUTCMinutes(),
      date.getUTCSeconds(),
    );
  }

  /** The opposite of `convertUTCString2LocalDate`; null for anything but a date object. */
  static convertLocalDate2UTC(value: unknown): Date | null {
    if (!(value instanceof Date)) return null;
    return new Date(
      Date.UTC(
        value.getFullYear(),
        value.getMonth(),
        value.getDate(),
        value.getHours(),
        value.getMinutes(),
        value.getSeconds(),
      ),
    );
  }
}
