import type { UserUpdateModel } from '#api/user';
import { UtcDateConverter } from '#base/dates/utc-date-converter';

/** The part of a profile that the owner can change, in the form in which the backend takes it. */
export function toUpdateUserModel(user: UserUpdateModel): UserUpdateModel {
  return {
    title: user.title,
    salutationId: user.salutationId,
    firstName: user.firstName,
    lastName: user.lastName,
    phoneNumber: user.phoneNumber,
    mobileNumber: user.mobileNumber,
    faxNumber: user.faxNumber,
    website: user.website,
    culture: user.culture,
    dateOfBirth: UtcDateConverter.convertBirthDate2UTC(user.dateOfBirth)?.toISOString() ?? null,
    darkTheme: user.darkTheme,
  };
}
