import type { HealthRecordDto } from '#api/health-record';
import type { VeterinarianDto } from '#api/veterinarian';

export class HealthRecordView {
  constructor(
    readonly formattedHealthRecordDateTime: string,
    readonly healthRecordModel: HealthRecordDto,
    readonly veterinarian?: VeterinarianDto | null,
    /** Whether the view is unfolded. */
    public expand = false,
  ) {}

  get id(): string {
    return this.healthRecordModel.ids.join('');
  }
}
