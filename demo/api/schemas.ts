/*
 * Checks and normalizes request bodies before an operation sees them. Small formats such as text
 * and birthDate are put together into strict objects, which refuse a key that they do not name.
 * The ZodType annotations tie each result to the API's own model, so a schema that drifts from it
 * fails to compile.
 */
import { z } from 'zod';
import type { AddressDto, PatientUpdateModel, TemporaryImageViewPort } from '#api/shared-records';
import type { UserUpdateModel } from '#api/user';

/** The wire formats that several operations share. */
export const dateTime = z.iso.datetime({ precision: 3 });
/**
 * Accepts 2019-03-12T00:00:00.000Z, but not the same day at 01:00 or without the milliseconds.
 */
export const birthDate = dateTime.endsWith('T00:00:00.000Z', 'a birth date is midnight in UTC');
/** A client may leave out what is empty. */
export const text = z.string().nullish().default(null);
/** A client sends some records back with all that it has received, also with what only another system knows. */
export const unknownFields = { revision: z.unknown().optional() };

/**
 * Kept as bare fields, so that two strict objects can spread them. Because text fills in null, a
 * field that is left out is later stored as null.
 */
const personalDataFields = {
  title: text,
  salutationId: text,
  firstName: text,
  lastName: text,
  phoneNumber: text,
  mobileNumber: text,
  faxNumber: text,
  website: text,
  culture: text,
  dateOfBirth: birthDate.nullish().default(null),
};

export const personalData: z.ZodType<Omit<UserUpdateModel, 'darkTheme'>> =
  z.strictObject(personalDataFields);

/**
 * darkTheme has no default: left out, it stays absent from the result, and an Object.assign keeps
 * the old value.
 */
export const userUpdate: z.ZodType<UserUpdateModel> = z.strictObject({
  ...personalDataFields,
  darkTheme: z.boolean().nullish(),
});

export const address: z.ZodType<AddressDto> = z.strictObject({
  ...unknownFields,
  addressTypeId: z.guid(),
  recipient1: text,
  recipient2: text,
  recipient3: text,
  streetHouseNumber: z.string(),
  postalCode: z.string(),
  city: z.string(),
  state: text,
  countryId: z.string(),
  latitude: z.number().nullish(),
  longitude: z.number().nullish(),
});

/**
 * Nothing here has a default, so a field left out stays distinguishable from one sent as null.
 */
export const patientUpdate: z.ZodType<PatientUpdateModel> = z.strictObject({
  name: z.string(),
  speciesId: z.guid().nullish(),
  speciesText: z.string().nullish(),
  breedId: z.guid().nullish(),
  breedText: z.string().nullish(),
  breedTypeId: z.guid().nullish(),
  animalSpecificData: z
    .strictObject({
      genderId: z.guid().nullish(),
      dateOfBirth: birthDate.nullish(),
      coatId: z.guid().nullish(),
      coatText: z.string().nullish(),
      colorText: z.string().nullish(),
      chipNo: z.string().nullish(),
      euDomesticAnimalsPass: z.string().nullish(),
      studBookNo: z.string().nullish(),
    })
    .nullish(),
  livestockSpecificData: z
    .strictObject({
      averageDateOfBirth: birthDate.nullish(),
      sizeOfStock: z.number().int().nullish(),
    })
    .nullish(),
  foodProducing: z.boolean().nullish(),
  deceased: z.boolean().nullish(),
  federalOperationsUnitIdentifier: z.string().nullish(),
});

/**
 * The corner may lie anywhere, but a width or height of 0 is refused: the section must have an
 * area.
 */
export const viewPort: z.ZodType<TemporaryImageViewPort> = z.strictObject({
  temporaryImageId: z.string(),
  x: z.number(),
  y: z.number(),
  width: z.number().positive(),
  height: z.number().positive(),
});
