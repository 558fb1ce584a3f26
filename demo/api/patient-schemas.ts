/*
 * Checks the bodies with which the client saves a patient's medical data, travels, notes and
 * choice of practices. `readBody` applies a schema before the handler runs and answers 400 with
 * the path of each problem. The handlers in patients.ts store the parsed medical data and details
 * as they are, so whatever passes here is what the next read returns.
 */
import { z } from 'zod';
import type {
  MedicalData,
  PatientAdditionalDetails,
  PrimaryAndEmergencyVeterinarians,
} from '#api/patient-records';
import { dateTime, text, unknownFields } from './schemas.ts';

/**
 * Takes an empty string as well as a date, so that a surgery or transfusion can be saved without a
 * day.
 */
const day = z.union([dateTime, z.literal('')]);
/**
 * Shared by the entries of all five lists in `medicalData`. A missing `sortOrder` becomes null, so
 * stored entries have the field in any case.
 */
const entry = {
  id: z.guid(),
  notes: text,
  sortOrder: z.number().nullish().default(null),
  ...unknownFields,
};

/**
 * The lists are required, even when empty, but `bloodGroup` may be absent. As saving replaces the
 * whole record, a body without it removes the stored blood group.
 */
export const medicalData: z.ZodType<MedicalData> = z.strictObject({
  patientId: z.guid(),
  bloodGroup: z
    .strictObject({
      ...unknownFields,
      id: z.guid(),
      bloodGroupId: text,
      bloodGroupResourceKey: text,
      customText: text,
    })
    .optional(),
  intolerancesOrAllergies: z.array(
    z.strictObject({
      ...entry,
      intoleranceOrAllergyId: text,
      intoleranceOrAllergyResourceKey: text,
      customText: text,
    }),
  ),
  preExistingConditions: z.array(
    z.strictObject({
      ...entry,
      preExistingConditionId: text,
      preExistingConditionResourceKey: text,
      customText: text,
    }),
  ),
  medicationInformation: z.array(
    z.strictObject({ ...entry, medicationId: text, medicationText: text, customText: text }),
  ),
  surgeries: z.array(
    z.strictObject({
      ...entry,
      surgeryId: text,
      surgeryResourceKey: text,
      customText: text,
      timeStampUtc: day,
    }),
  ),
  bloodTransfusions: z.array(
    z.strictObject({
      ...entry,
      donorSpeciesId: text,
      donorSpeciesResourceKey: text,
      donorSpeciesText: text,
      donorBloodGroupId: text,
      donorBloodGroupResourceKey: text,
      donorBloodGroupText: text,
      timeStampUtc: day,
    }),
  ),
});

export const extendedMedicalData: z.ZodType<PatientAdditionalDetails> = z.strictObject({
  patientId: z.guid(),
  nonDomesticTravels: z.array(
    z.strictObject({
      ...unknownFields,
      id: z.guid(),
      countryId: z.string(),
      countryResourceKey: z.string().nullish(),
      regionText: z.string(),
      startUtc: dateTime.nullish(),
      endUtc: dateTime.nullish(),
      notes: z.string(),
      sortOrder: z.number(),
    }),
  ),
  notes: z.array(
    z.strictObject({
      ...unknownFields,
      id: z.guid(),
      text: z.string(),
      timeStampUtc: dateTime,
      sortOrder: z.number().nullish(),
    }),
  ),
});

/** The client sends `referencedVeterinarians` back as it received them; they are ignored. */
export const practiceChoice: z.ZodType<PrimaryAndEmergencyVeterinarians> = z.strictObject({
  ...unknownFields,
  patientId: z.guid(),
  primary: z.array(z.guid()),
  emergency: z.array(z.guid()),
  referencedVeterinarians: z.array(z.any()),
});
