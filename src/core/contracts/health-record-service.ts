import type { HealthRecordView } from '../models/health-record-view';

/** The health records that practices have sent for an animal. */
export abstract class HealthRecordService {
  abstract getHealthRecords(patientId: string): Promise<HealthRecordView[]>;
}
