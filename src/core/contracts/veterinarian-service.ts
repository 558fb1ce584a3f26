import type { Signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { PracticeProfileDto, VeterinarianDto, VeterinarianListDto } from '#api/veterinarian';

/** The practices that the owner knows. */
export abstract class VeterinarianService {
  abstract getVeterinarians(): Promise<VeterinarianDto[]>;
  /** The practices with the roles that they have for the owner. */
  abstract getVeterinarianList(): Promise<VeterinarianListDto>;
  /** The latest answer of `getVeterinarianList`, for an emergency without a connection. */
  abstract readonly lastVeterinarianList: Signal<VeterinarianListDto | undefined>;
  abstract getVeterinariansById(ids: readonly string[]): Promise<VeterinarianDto[]>;
  abstract getVeterinarian(id: string): Promise<VeterinarianDto | undefined>;
  abstract getPracticeProfile(veterinarianId: string): Observable<PracticeProfileDto>;
  /** The practice behind a link on its web site, for somebody who need not be logged in. */
  abstract getVeterinarianAsAnonymous(
    externalVetId: string,
    branch?: string | null,
  ): Promise<VeterinarianDto>;
  /** The practices that the items name, by identifier. */
  abstract getVeterinariansMap<T>(
    items: readonly T[],
    idSelector: (item: T) => string,
  ): Promise<Map<string, VeterinarianDto>>;
}
