import type { DocumentType, SelfCheckInResponseCode } from './enumerations';

/** One entry of a choice list. Its text is the translation of the resource key. */
export interface ReferenceDataItemDto {
  id: string;
  resourceKey: string;
  sortOrder: number;
}

/** A stored picture; the addresses of its sizes are derived from `uri`. */
export interface ImageDto {
  id: string;
  uri: string;
  createdUtc: string;
  focalRatioX: number | null;
  focalRatioY: number | null;
}

/** An uploaded picture that is not yet in use. */
export interface TemporaryImage {
  temporaryId: string;
  previewUri: string;
}

/** The part of an uploaded picture, in its pixels, that becomes an avatar or background. */
export interface TemporaryImageViewPort {
  temporaryImageId: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface AddressDto {
  addressTypeId: string;
  recipient1: string | null;
  recipient2: string | null;
  recipient3: string | null;
  streetHouseNumber: string;
  postalCode: string;
  city: string;
  state: string | null;
  countryId: string;
  /** Set by the backend. */
  latitude?: number | null;
  longitude?: number | null;
}

export interface AnimalSpecificDataDto {
  genderId?: string | null;
  /** The UTC midnight of the calendar day, as for every birth date. */
  dateOfBirth?: string | null;
  coatId?: string | null;
  coatText?: string | null;
  colorText?: string | null;
  chipNo?: string | null;
  euDomesticAnimalsPass?: string | null;
  studBookNo?: string | null;
}

export interface LivestockSpecificDataDto {
  averageDateOfBirth?: string | null;
  sizeOfStock?: number | null;
}

/** The body that creates or updates a patient. */
export interface PatientUpdateModel {
  name: string;
  speciesId?: string | null;
  speciesText?: string | null;
  breedId?: string | null;
  breedText?: string | null;
  breedTypeId?: string | null;
  animalSpecificData?: AnimalSpecificDataDto | null;
  livestockSpecificData?: LivestockSpecificDataDto | null;
  foodProducing?: boolean | null;
  deceased?: boolean | null;
  federalOperationsUnitIdentifier?: string | null;
}

/** A message that a practice attaches to something it sends. With an invoice or a statement it may be a mere text. */
export interface AttachedMessageDto {
  subject: string;
  body: string;
}

export interface DocumentDto {
  id: string;
  documentType: DocumentType;
  createdUtc: string;
  veterinarianId: string;
  image: ImageDto | null;
}

/** The outcome of a self check-in for one animal. */
export interface SelfCheckInPatientResult {
  responseCode: SelfCheckInResponseCode;
}
