/*
 * Maps each operation on patients to a route of the backend. Methods that return data go through
 * the inherited `request`, those that return nothing through `command`; both get the route, the
 * method's own name and the parts of the call. A placeholder in braces in a route is filled from
 * the `path` entry of the same name. Where a method has further parameters after the API version
 * and the token, these two are spelled out and packed into `session` by hand, because a rest
 * parameter must be the last one.
 */
import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import type { MedicationDto } from './medication';
import type {
  AvailableMergeTargets,
  CreatedPatient,
  MedicalData,
  PatientAdditionalDetails,
  PatientDto,
  PatientMergeRequest,
  PatientReferenceDataFavorites,
  PatientWeight,
  PatientWeightCreateModel,
  PrimaryAndEmergencyVeterinarians,
} from './patient-records';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';
import type { ImageDto, PatientUpdateModel, TemporaryImageViewPort } from './shared-records';

/** The owner's animals and livestock groups, with all that is recorded about them. */
@Service()
export class PatientBackendService extends RestBackendService {
  /** Without identifiers it returns all patients, hidden and deceased ones included. */
  getPatients(
    apiVersion: string,
    authorization: SessionToken,
    filterPatientIds?: readonly string[],
  ): Observable<PatientDto[]> {
    // The callback's parameter shadows the one of the method. The query therefore carries the
    // identifiers that `requestByIds` hands over, which need not be the caller's whole list.
    return this.requestByIds(filterPatientIds, 'patientId', (filterPatientIds) =>
      this.request('GET /api/patient', 'getPatients', {
        session: [apiVersion, authorization],
        query: { filterPatientIds },
      }),
    );
  }

  /**
   * Takes the same model as `update`, but no identifier, since the patient gets one only through
   * this call.
   */
  create(body: PatientUpdateModel, ...session: Session): Observable<CreatedPatient> {
    return this.request('POST /api/patient', 'create', { session, body });
  }

  /**
   * The body replaces what is stored. The spec shows that a species identifier left out comes back
   * as null, so send every value that is to be kept, even when only one has changed.
   */
  update(
    body: PatientUpdateModel,
    apiVersion: string,
    authorization: SessionToken,
    patientId: string,
  ): Observable<void> {
    return this.command('PUT /api/patient/{patientId}', 'update', {
      session: [apiVersion, authorization],
      body,
      path: { patientId },
    });
  }

  /**
   * One route serves both directions, with the choice in the query and no body. When `hide` is
   * left out, this method puts no default in its place.
   */
  markAsHidden(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
    hide?: boolean,
  ): Observable<void> {
    return this.command('PUT /api/patient/visibility/{patientId}', 'markAsHidden', {
      session: [apiVersion, authorization],
      path: { patientId },
      query: { hide },
    });
  }

  /**
   * The list inside the answer can be absent, so callers need a fallback such as the empty list
   * that the spec uses.
   */
  getAvailableMergeTargetsFor(
    patientId: string,
    ...session: Session
  ): Observable<AvailableMergeTargets> {
    return this.request(
      'GET /api/patient/get-available-merge-targets',
      'getAvailableMergeTargetsFor',
      { session, query: { patientId } },
    );
  }

  /**
   * Names the surviving and the perishing patients in the body, not in the route. Afterwards the
   * weights of the perishing ones are listed under the survivor, so a screen that shows any of
   * them must load its patients again.
   */
  merge(body: PatientMergeRequest, ...session: Session): Observable<void> {
    return this.command('PUT /api/patient/merge', 'merge', { session, body });
  }

  /**
   * The second step of two: the body points to a picture that `saveTemporaryImage` has uploaded
   * before, and gives the area to cut out. The returned image is the one that `getPatients` then
   * reports as the patient's avatar.
   */
  addAvatar(
    body: TemporaryImageViewPort,
    apiVersion: string,
    authorization: SessionToken,
    patientId: string,
  ): Observable<ImageDto> {
    return this.request('POST /api/patient/{patientId}/images/avatar', 'addAvatar', {
      session: [apiVersion, authorization],
      body,
      path: { patientId },
    });
  }

  /**
   * Takes the same kind of body as `addAvatar`, with an earlier upload and an area; only the route
   * decides which of the two images is set.
   */
  addBackground(
    body: TemporaryImageViewPort,
    apiVersion: string,
    authorization: SessionToken,
    patientId: string,
  ): Observable<ImageDto> {
    return this.request('POST /api/patient/{patientId}/images/background', 'addBackground', {
      session: [apiVersion, authorization],
      body,
      path: { patientId },
    });
  }

  /**
   * The patient alone identifies the image, so a caller needs no image identifier.
   */
  deleteAvatar(patientId: string, ...session: Session): Observable<void> {
    return this.command('DELETE /api/patient/{patientId}/images/avatar', 'deleteAvatar', {
      session,
      path: { patientId },
    });
  }

  deleteBackground(patientId: string, ...session: Session): Observable<void> {
    return this.command('DELETE /api/patient/{patientId}/images/background', 'deleteBackground', {
      session,
      path: { patientId },
    });
  }

  /**
   * The weights' routes take the patient from the query and not from the path. Weights marked as
   * hidden are in the answer only when `includeHidden` is true.
   */
  getWeights(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
    includeHidden?: boolean,
  ): Observable<PatientWeight[]> {
    return this.request('GET /api/patient/weights', 'getWeights', {
      session: [apiVersion, authorization],
      query: { patientId, includeHidden },
    });
  }

  /**
   * `patientId` comes last here but first in `getWeights`. It is a plain string like `apiVersion`,
   * so the compiler does not notice when the two are swapped. The body says which unit its number
   * is in, and the answer holds the value in both units.
   */
  addWeight(
    body: PatientWeightCreateModel,
    apiVersion: string,
    authorization: SessionToken,
    patientId: string,
  ): Observable<PatientWeight> {
    return this.request('POST /api/patient/weights', 'addWeight', {
      session: [apiVersion, authorization],
      body,
      query: { patientId },
    });
  }

  /**
   * Hides the weight in spite of the DELETE: `getWeights` still returns it when hidden ones are
   * asked for. When it was the patient's only visible weight, the patient's own `weight` becomes
   * null.
   */
  markWeightAsHidden(weightId: string, ...session: Session): Observable<void> {
    return this.command('DELETE /api/patient/weights/{weightId}', 'markWeightAsHidden', {
      session,
      path: { weightId },
    });
  }

  /**
   * The patient is a query parameter here, while `getActiveMedications` puts it into the path.
   */
  getMedicalData(patientId: string, ...session: Session): Observable<MedicalData> {
    return this.request('GET /api/patient/medical-data', 'getMedicalData', {
      session,
      query: { patientId },
    });
  }

  /**
   * Neither the route nor the query names a patient, so only the body can tell whose data it is.
   */
  saveMedicalData(body: MedicalData, ...session: Session): Observable<void> {
    return this.command('PUT /api/patient/medical-data', 'saveMedicalData', { session, body });
  }

  getExtendedMedicalData(
    patientId: string,
    ...session: Session
  ): Observable<PatientAdditionalDetails> {
    return this.request('GET /api/patient/extended-medical-data', 'getExtendedMedicalData', {
      session,
      query: { patientId },
    });
  }

  /**
   * Separate from `saveMedicalData`: a form that edits both kinds of data has to make two calls,
   * and one can fail after the other has succeeded.
   */
  saveExtendedMedicalData(body: PatientAdditionalDetails, ...session: Session): Observable<void> {
    return this.command('PUT /api/patient/extended-medical-data', 'saveExtendedMedicalData', {
      session,
      body,
    });
  }

  getFavoriteReferenceDataForPatient(
    patientId: string,
    ...session: Session
  ): Observable<PatientReferenceDataFavorites> {
    return this.request(
      'GET /api/patient/reference-data-favorites',
      'getFavoriteReferenceDataForPatient',
      { session, query: { patientId } },
    );
  }

  getPrimaryAndEmergencyVeterinarians(
    patientId: string,
    ...session: Session
  ): Observable<PrimaryAndEmergencyVeterinarians> {
    return this.request(
      'GET /api/patient/primary-and-emergency-veterinarians',
      'getPrimaryAndEmergencyVeterinarians',
      { session, query: { patientId } },
    );
  }

  /**
   * The counterpart of the getter on the same route. As no patient is passed beside the body, the
   * body has to be the whole message.
   */
  savePrimaryAndEmergencyVeterinarians(
    body: PrimaryAndEmergencyVeterinarians,
    ...session: Session
  ): Observable<void> {
    return this.command(
      'PUT /api/patient/primary-and-emergency-veterinarians',
      'savePrimaryAndEmergencyVeterinarians',
      { session, body },
    );
  }

  getActiveMedications(patientId: string, ...session: Session): Observable<MedicationDto[]> {
    return this.request('GET /api/patient/{patientId}/medications/active', 'getActiveMedications', {
      session,
      path: { patientId },
    });
  }
}
