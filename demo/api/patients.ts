/*
 * Serves everything the client does with an owner's patients: reading, creating, merging and
 * hiding them, and keeping their weights, medical records, pictures and preferred practices.
 * Nearly every handler first resolves the patient, with an id from the query, the path or the
 * body, and all three ways end in `findPatient`, which searches only the logged-in owner's
 * patients. The handlers then read or change that record in place, so a change shows in the next
 * request. Handlers that return nothing lead to an empty response with status 200.
 */
import { z } from 'zod';
import type { PatientBackendService } from '#api/patient';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { daysFromNow } from '../world/clock.ts';
import { linkedPractices } from '../world/features.ts';
import { mergePatients, mergeTargetsOf } from '../world/patient-merge.ts';
import {
  createPatient,
  toPatientDto,
  updatePatient,
  visibleWeights,
  weigh,
  type Patient,
} from '../world/patients.ts';
import { toVeterinarian } from '../world/practices.ts';
import { bloodGroupsOf } from '../world/reference-data.ts';
import { cropPicture } from './images.ts';
import { refuse, type ApiRequest, type Operations } from './operations.ts';
import { extendedMedicalData, medicalData, practiceChoice } from './patient-schemas.ts';
import { dateTime, patientUpdate, viewPort } from './schemas.ts';

/**
 * Spread into operations that call `patientOf`. Without the declaration, `readRequest` would
 * refuse `patientId` as an unknown parameter.
 */
const ofPatient = { query: ['patientId'] };

/** Literal paths must come before paths that have a parameter in the same position. */
export const patients: Operations<PatientBackendService> = {
  getPatients: {
    endpoint: 'GET /api/patient',
    query: ['filterPatientIds'],
    answer({ world, owner, many }) {
      // No ids means all patients. Hidden ones are not filtered out here.
      const wanted = many('filterPatientIds');
      return world.patients
        .of(owner)
        .filter(({ id }) => !wanted.length || wanted.includes(id))
        .map(toPatientDto);
    },
  },
  create: {
    endpoint: 'POST /api/patient',
    body: patientUpdate,
    answer({ world, owner, body }) {
      const patient = createPatient(body);
      world.patients.of(owner).push(patient);
      return { patientId: patient.id };
    },
  },
  merge: {
    endpoint: 'PUT /api/patient/merge',
    body: z.strictObject({
      survivingPatientId: z.guid(),
      perishingPatientIds: z.array(z.guid()).min(1),
      survivingPatientUpdate: patientUpdate.nullable(),
      survivingPatientHidden: z.boolean(),
      survivingPatientAvatarImageId: z.string().nullable(),
      survivingPatientBackgroundImageId: z.string().nullable(),
    }),
    answer(request) {
      const { world, owner, body } = request;
      // All patients are looked up before anything is merged, so one unknown id gives a 404 and
      // leaves every record as it was.
      const surviving = findPatient(request, body.survivingPatientId);
      const perishing = body.perishingPatientIds.map((id) => findPatient(request, id));
      // Compares records, which works because `findPatient` returns the stored object itself:
      // survivor A with perishing B and A is refused.
      if (perishing.includes(surviving)) refuse(400, 'a patient cannot merge into itself');
      mergePatients(world, owner, surviving, perishing, body);
    },
  },
  getAvailableMergeTargetsFor: {
    endpoint: 'GET /api/patient/get-available-merge-targets',
    ...ofPatient,
    answer(request) {
      const targets = mergeTargetsOf(request.world, request.owner, patientOf(request));
      return { availableMergeTargets: targets.map(toPatientDto) };
    },
  },
  getWeights: {
    endpoint: 'GET /api/patient/weights',
    query: ['patientId', 'includeHidden'],
    answer(request) {
      const { weights } = patientOf(request);
      // Only the exact text `true` includes hidden weights; `1` or a missing parameter gives the
      // visible ones.
      return request.optional('includeHidden') === 'true' ? weights : visibleWeights(weights);
    },
  },
  addWeight: {
    endpoint: 'POST /api/patient/weights',
    ...ofPatient,
    body: z.strictObject({
      timeStampUtc: dateTime,
      usesPoundsInsteadOfKilograms: z.boolean(),
      weight: z.number().positive(),
      estimated: z.boolean(),
    }),
    answer(request) {
      const patient = patientOf(request);
      const weight = weigh(request.body);
      patient.weights.push(weight);
      // The timeline item points to the weight by id and takes the time of the weighing, not of
      // the request, so a weight entered afterwards is dated to when it was measured.
      request.world.timeline.add(request.owner, {
        activityStreamItemTypeId: ActivityStreamItemType.WeightNew,
        createdUtc: weight.timeStampUtc,
        patientId: patient.id,
        weightId: weight.id,
      });
      return weight;
    },
  },
  markWeightAsHidden: {
    endpoint: 'DELETE /api/patient/weights/{weightId}',
    answer({ world, owner, path }) {
      // The path names no patient, so the weights of all the owner's patients are searched.
      const weights = world.patients.of(owner).flatMap((patient) => patient.weights);
      const weight = weights.find(({ id }) => id === path['weightId']);
      if (!weight) refuse(404, `no weight ${path['weightId']}`);
      // The weight stays in the list and is only flagged, so `getWeights` can still return it with
      // `includeHidden=true`. Repeating the request changes nothing.
      weight.markedHidden = true;
    },
  },
  getMedicalData: {
    endpoint: 'GET /api/patient/medical-data',
    ...ofPatient,
    answer: (request) => patientOf(request).medicalData,
  },
  saveMedicalData: {
    endpoint: 'PUT /api/patient/medical-data',
    body: medicalData,
    answer(request) {
      // Replaces the whole record instead of merging fields: entries that the client leaves out
      // are gone.
      findPatient(request, request.body.patientId).medicalData = request.body;
    },
  },
  getExtendedMedicalData: {
    endpoint: 'GET /api/patient/extended-medical-data',
    ...ofPatient,
    answer: (request) => patientOf(request).details,
  },
  saveExtendedMedicalData: {
    endpoint: 'PUT /api/patient/extended-medical-data',
    body: extendedMedicalData,
    answer(request) {
      findPatient(request, request.body.patientId).details = request.body;
    },
  },
  getFavoriteReferenceDataForPatient: {
    endpoint: 'GET /api/patient/reference-data-favorites',
    ...ofPatient,
    answer: (request) => ({ bloodGroups: bloodGroupsOf(patientOf(request).record.speciesId) }),
  },
  getPrimaryAndEmergencyVeterinarians: {
    endpoint: 'GET /api/patient/primary-and-emergency-veterinarians',
    ...ofPatient,
    answer(request) {
      const { id, primary, emergency } = patientOf(request);
      // These are all practices linked with the owner, not just the chosen ones, so the client can
      // offer them for selection.
      const referencedVeterinarians = linkedPractices(request.owner).map(toVeterinarian);
      return { patientId: id, primary, emergency, referencedVeterinarians };
    },
  },
  savePrimaryAndEmergencyVeterinarians: {
    endpoint: 'PUT /api/patient/primary-and-emergency-veterinarians',
    body: practiceChoice,
    answer(request) {
      const { primary, emergency, patientId } = request.body;
      const { practiceIds } = request.owner;
      // Both lists are checked before anything is stored. One practice that is not linked with the
      // owner refuses the whole request.
      const stranger = [...primary, ...emergency].find((id) => !practiceIds.includes(id));
      if (stranger) refuse(400, `the owner is not linked with the practice ${stranger}`);
      // Overwrites both lists, so an empty array clears a choice. `patientId` and the referenced
      // veterinarians are not written.
      Object.assign(findPatient(request, patientId), { primary, emergency });
    },
  },
  markAsHidden: {
    endpoint: 'PUT /api/patient/visibility/{patientId}',
    query: ['hide'],
    answer(request) {
      // Any value but `true`, or none at all, makes the patient visible again.
      patientInPath(request).record.isHidden = request.optional('hide') === 'true';
    },
  },
  update: {
    endpoint: 'PUT /api/patient/{patientId}',
    body: patientUpdate,
    // `PUT /api/patient/merge` fits this path as well. Were this operation registered first, it
    // would take that request and look for a patient with the id "merge".
    answer: (request) => updatePatient(patientInPath(request), request.body),
  },
  addAvatar: {
    endpoint: 'POST /api/patient/{patientId}/images/avatar',
    body: viewPort,
    // The assignment is also the answer, so the client gets the picture that was stored. The
    // patient is resolved before the picture is cropped, so an unknown id ends in a 404 first.
    answer: (request) => (patientInPath(request).record.avatarImage = cropPicture(request)),
  },
  deleteAvatar: {
    endpoint: 'DELETE /api/patient/{patientId}/images/avatar',
    answer(request) {
      patientInPath(request).record.avatarImage = null;
    },
  },
  addBackground: {
    endpoint: 'POST /api/patient/{patientId}/images/background',
    body: viewPort,
    answer: (request) => (patientInPath(request).record.backgroundImage = cropPicture(request)),
  },
  deleteBackground: {
    endpoint: 'DELETE /api/patient/{patientId}/images/background',
    answer(request) {
      patientInPath(request).record.backgroundImage = null;
    },
  },
  getActiveMedications: {
    endpoint: 'GET /api/patient/{patientId}/medications/active',
    answer(request) {
      const { id } = patientInPath(request);
      // A medication counts as active when it was given within the last 30 days and has usage
      // instructions. One from 29 days ago with instructions is listed; one from 31 days ago, or
      // one without instructions, is not.
      const recently = daysFromNow(-30);
      return request.world.medications
        .of(request.owner)
        .filter(
          ({ patientId, treatmentDateUtc, usageInstructions }) =>
            patientId === id && treatmentDateUtc > recently && usageInstructions,
        );
    },
  },
};

/**
 * A patient of another owner gives the same 404 as an id that does not exist. The result is the
 * stored record, so callers change the world by writing to it.
 */
export function findPatient({ world, owner }: ApiRequest<unknown>, patientId: string): Patient {
  const patient = world.patients.of(owner).find(({ id }) => id === patientId);
  return patient ?? refuse(404, `the owner has no patient "${patientId}"`);
}

/**
 * A request without `patientId` ends in a 400 from `one`, before any lookup.
 */
const patientOf = (request: ApiRequest<unknown>) => findPatient(request, request.one('patientId'));

/**
 * Works only in operations whose endpoint has a `{patientId}` part; the name must match exactly.
 */
const patientInPath = (request: ApiRequest<unknown>) =>
  findPatient(request, request.path['patientId']);
