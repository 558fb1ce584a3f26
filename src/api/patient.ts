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
import { RestBackendService, type SessionToken } from './rest-backend-service';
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
    return this.requestByIds(filterPatientIds, 'patientId', (filterPatientIds) =>
      this.request('GET /api/patient', 'getPatients', {
        apiVersion,
        authorization,
        query: { filterPatientIds },
      }),
    );
  }

  create(
    body: PatientUpdateModel,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<CreatedPatient> {
    return this.request('POST /api/patient', 'create', { body, apiVersion, authorization });
  }

  update(
    body: PatientUpdateModel,
    apiVersion: string,
    authorization: SessionToken,
    patientId: string,
  ): Observable<void> {
    return this.command('PUT /api/patient/{patientId}', 'update', {
      body,
      apiVersion,
      authorization,
      path: { patientId },
    });
  }

  markAsHidden(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
    hide?: boolean,
  ): Observable<void> {
    return this.command('PUT /api/patient/visibility/{patientId}', 'markAsHidden', {
      apiVersion,
      authorization,
      path: { patientId },
      query: { hide },
    });
  }

  getAvailableMergeTargetsFor(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<AvailableMergeTargets> {
    return this.request(
      'GET /api/patient/get-available-merge-targets',
      'getAvailableMergeTargetsFor',
      { apiVersion, authorization, query: { patientId } },
    );
  }

  merge(
    body: PatientMergeRequest,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/patient/merge', 'merge', { body, apiVersion, authorization });
  }

  addAvatar(
    body: TemporaryImageViewPort,
    apiVersion: string,
    authorization: SessionToken,
    patientId: string,
  ): Observable<ImageDto> {
    return this.request('POST /api/patient/{patientId}/images/avatar', 'addAvatar', {
      body,
      apiVersion,
      authorization,
      path: { patientId },
    });
  }

  addBackground(
    body: TemporaryImageViewPort,
    apiVersion: string,
    authorization: SessionToken,
    patientId: string,
  ): Observable<ImageDto> {
    return this.request('POST /api/patient/{patientId}/images/background', 'addBackground', {
      body,
      apiVersion,
      authorization,
      path: { patientId },
    });
  }

  deleteAvatar(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('DELETE /api/patient/{patientId}/images/avatar', 'deleteAvatar', {
      apiVersion,
      authorization,
      path: { patientId },
    });
  }

  deleteBackground(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('DELETE /api/patient/{patientId}/images/background', 'deleteBackground', {
      apiVersion,
      authorization,
      path: { patientId },
    });
  }

  getWeights(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
    includeHidden?: boolean,
  ): Observable<PatientWeight[]> {
    return this.request('GET /api/patient/weights', 'getWeights', {
      apiVersion,
      authorization,
      query: { patientId, includeHidden },
    });
  }

  addWeight(
    body: PatientWeightCreateModel,
    apiVersion: string,
    authorization: SessionToken,
    patientId: string,
  ): Observable<PatientWeight> {
    return this.request('POST /api/patient/weights', 'addWeight', {
      body,
      apiVersion,
      authorization,
      query: { patientId },
    });
  }

  markWeightAsHidden(
    weightId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('DELETE /api/patient/weights/{weightId}', 'markWeightAsHidden', {
      apiVersion,
      authorization,
      path: { weightId },
    });
  }

  getMedicalData(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<MedicalData> {
    return this.request('GET /api/patient/medical-data', 'getMedicalData', {
      apiVersion,
      authorization,
      query: { patientId },
    });
  }

  saveMedicalData(
    body: MedicalData,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/patient/medical-data', 'saveMedicalData', {
      body,
      apiVersion,
      authorization,
    });
  }

  getExtendedMedicalData(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<PatientAdditionalDetails> {
    return this.request('GET /api/patient/extended-medical-data', 'getExtendedMedicalData', {
      apiVersion,
      authorization,
      query: { patientId },
    });
  }

  saveExtendedMedicalData(
    body: PatientAdditionalDetails,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/patient/extended-medical-data', 'saveExtendedMedicalData', {
      body,
      apiVersion,
      authorization,
    });
  }

  getFavoriteReferenceDataForPatient(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<PatientReferenceDataFavorites> {
    return this.request(
      'GET /api/patient/reference-data-favorites',
      'getFavoriteReferenceDataForPatient',
      { apiVersion, authorization, query: { patientId } },
    );
  }

  getPrimaryAndEmergencyVeterinarians(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<PrimaryAndEmergencyVeterinarians> {
    return this.request(
      'GET /api/patient/primary-and-emergency-veterinarians',
      'getPrimaryAndEmergencyVeterinarians',
      { apiVersion, authorization, query: { patientId } },
    );
  }

  savePrimaryAndEmergencyVeterinarians(
    body: PrimaryAndEmergencyVeterinarians,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command(
      'PUT /api/patient/primary-and-emergency-veterinarians',
      'savePrimaryAndEmergencyVeterinarians',
      { body, apiVersion, authorization },
    );
  }

  getActiveMedications(
    patientId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<MedicationDto[]> {
    return this.request('GET /api/patient/{patientId}/medications/active', 'getActiveMedications', {
      apiVersion,
      authorization,
      path: { patientId },
    });
  }
}
