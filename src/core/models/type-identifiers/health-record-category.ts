/*
 * Lists the categories of examinations by id and gives each of them the same icon. The map is
 * built from the constant when the module loads, so a category added there gets its icon without
 * further change.
 */
import type { IconName } from '#base/icon-name';

/** What kind of examination a health record is about. */
export const HealthRecordCategory = {
  Common: '997d6b30-efd4-4a88-a033-4b9d02e60b20',
  Eye: 'db3c5cbb-2f0b-460a-96c0-cfd2ae045b2c',
  Heart: '5d5b3aa5-31af-4f75-a48e-3da05c165e6d',
  Labor: '81850b05-6b9d-4220-b565-dc2d67d04827',
  Ear: 'be64fa0e-ab74-437e-a566-0a18f7e5d32c',
  Tooth: '906567f7-7cb5-4238-b70c-f7bbb4255e00',
  LamenessHorse: 'b7d1945f-bf4a-4672-a50b-1a05e237b6fd',
  AcquisitionExaminationHorse: 'd1dafec9-ec77-4418-b8d2-065f0bf4522d',
  MusculoskeletalSystem: 'c7b69e2f-d010-48f5-80d8-07f12a0c67fe',
  ExaminationProcess: '620e40af-c2e8-4384-bab7-185317d96138',
  HairCoveringSkin: '86331721-f152-45cd-9413-9e4822983c7c',
  GenitalApparatus: '1d8a53e7-0401-48e1-af68-6d389db437b0',
  RespiratoryTract: 'e0253de5-05cf-440a-9901-ca6541740849',
  AlimentaryTract: '30657f36-7428-4f8e-b619-38321146e699',
} as const;
export type HealthRecordCategory = (typeof HealthRecordCategory)[keyof typeof HealthRecordCategory];

/**
 * Each id becomes a pair such as `[HealthRecordCategory.Eye, 'doctor']`. `as const` keeps 'doctor'
 * a literal; widened to `string`, it would not fit `IconName`.
 */
export const healthRecordCategoryToIconNameMap: Readonly<Record<string, IconName>> =
  Object.fromEntries(Object.values(HealthRecordCategory).map((id) => [id, 'doctor' as const]));

/** The icon of a category; none for an unknown one. */
export const iconNameFor = (categoryId: string): IconName | undefined =>
  healthRecordCategoryToIconNameMap[categoryId];
