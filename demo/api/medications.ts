/*
 * Answers the demo's requests for medications, dosage products and localization updates. The
 * handlers only read: medications and their sources come from the logged-in owner's records,
 * products from a fixed table, and localization works without a session. Each entry declares its
 * endpoint and query parameters, and its handler reads them through the helpers of the request.
 */
import type { DosolixBackendService } from '#api/dosolix';
import type { LocalizationBackendService } from '#api/localization';
import type { MedicationBackendService } from '#api/medication';
import { DOSAGE_PRODUCTS } from '../world/dosage-database.ts';
import { toSourceDetails } from '../world/medications.ts';
import { type Operations, refuse } from './operations.ts';

export const medications: Operations<MedicationBackendService> = {
  getMedications: {
    endpoint: 'GET /api/medication',
    query: ['filterMedicationIds', 'filterPatientIds'],
    answer({ world, owner, many }) {
      // A filter that was not sent arrives as an empty array and lets everything through. With
      // both filters, a medication must pass both.
      const medicationIds = many('filterMedicationIds');
      const patientIds = many('filterPatientIds');
      return world.medications
        .of(owner)
        .filter(({ id }) => !medicationIds.length || medicationIds.includes(id))
        .filter(({ patientId }) => !patientIds.length || patientIds.includes(patientId));
    },
  },
  getSources: {
    endpoint: 'GET /api/medication/sources',
    query: ['filterMedicationSourceIds'],
    answer({ world, owner, many }) {
      // Unlike in `getMedications`, an empty list matches nothing here: without ids the answer is
      // `[]`.
      const wanted = many('filterMedicationSourceIds');
      return world.medicationSources
        .of(owner)
        .filter(({ source }) => wanted.includes(source.id))
        .map((record) => toSourceDetails(record, world.medications.of(owner)));
    },
  },
  getSourcesByMedication: {
    endpoint: 'GET /api/medication/sources-by-medication',
    query: ['filterMedicationIds'],
    answer({ world, owner, many }) {
      const wanted = many('filterMedicationIds');
      // One shared id is enough: a source with medications A and B is found when only B is wanted,
      // and appears once when both are.
      return world.medicationSources
        .of(owner)
        .filter(({ medicationIds }) => medicationIds.some((id) => wanted.includes(id)))
        .map((record) => toSourceDetails(record, world.medications.of(owner)));
    },
  },
};

export const dosageDatabase: Operations<DosolixBackendService> = {
  getProduct: {
    endpoint: 'GET /api/dosolix/product',
    query: ['id'],
    answer: ({ one }) =>
      DOSAGE_PRODUCTS[one('id')] ?? refuse(404, `the dosage database has no product ${one('id')}`),
  },
};

export const localization: Operations<LocalizationBackendService> = {
  getUpdatesAfter: {
    endpoint: 'GET /api/i18n',
    anonymous: true,
    query: ['lastLocalizationUpdateUtc'],
    answer({ one }) {
      const since = one('lastLocalizationUpdateUtc');
      if (Number.isNaN(Date.parse(since))) refuse(400, 'lastLocalizationUpdateUtc is no date');
      // All texts are bundled with the application, and the demo has no updates.
      return [];
    },
  },
};
