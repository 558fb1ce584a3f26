import type { HealthRecordView } from '../models/health-record-view';

/** What the practices have found out about an animal. */
export abstract class HealthRecordService {
  abstract getHealthRecords(patientId: string): Promise<HealthRecordView[]>;
}
