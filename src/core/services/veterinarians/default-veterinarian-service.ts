/*
 * Loads veterinarians and practice profiles from the backend. Calls for a logged-in owner run
 * through the session, which supplies the session arguments that each backend method takes after
 * its own. The anonymous lookup goes around that and passes the API version itself. Lookups by id,
 * for one or for many, end in the same request, and the list request also publishes its result in
 * a signal.
 */
import { inject, Injectable, signal } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import {
  type PracticeProfileDto,
  VeterinarianBackendService,
  type VeterinarianDto,
  type VeterinarianListDto,
} from '#api/veterinarian';
import { mapByKey } from '#base/lists';
import { VeterinarianService } from '../../contracts/veterinarian-service';
import { BackendSession } from '../backend-session';
import { RequestOrder } from '../request-order';

@Injectable()
export class DefaultVeterinarianService extends VeterinarianService {
  private readonly session = inject(BackendSession);
  private readonly veterinarianBackendService = inject(VeterinarianBackendService);
  private readonly listRequests = new RequestOrder();
  readonly lastVeterinarianList = signal<VeterinarianListDto | undefined>(undefined);

  getVeterinarians(): Promise<VeterinarianDto[]> {
    return this.session.promise((...session) =>
      this.veterinarianBackendService.getLinkedVeterinarians(...session),
    );
  }

  async getVeterinarianList(): Promise<VeterinarianListDto> {
    // Taken before the request starts, so that the order of the calls counts and not the order of
    // the answers.
    const isStillNewest = this.listRequests.begin();
    const list = await this.session.promise((...session) =>
      this.veterinarianBackendService.getVeterinarianList(...session),
    );
    // An answer that has been overtaken leaves the signal alone, but its own caller still gets the
    // list.
    if (isStillNewest()) this.lastVeterinarianList.set(list);
    return list;
  }

  async getVeterinariansById(ids: readonly string[]): Promise<VeterinarianDto[]> {
    // No ids, no request.
    if (!ids.length) return [];
    return this.session.promise((...session) =>
      this.veterinarianBackendService.getVeterinarian(ids, ...session),
    );
  }

  async getVeterinarian(id: string): Promise<VeterinarianDto | undefined> {
    // An empty answer leaves this undefined instead of throwing.
    const [veterinarian] = await this.getVeterinariansById([id]);
    return veterinarian;
  }

  getPracticeProfile(veterinarianId: string): Observable<PracticeProfileDto> {
    return this.session.stream((...session) =>
      this.veterinarianBackendService.getPracticeProfile(veterinarianId, ...session),
    );
  }

  getVeterinarianAsAnonymous(
    externalVetId: string,
    branch: string | null = null,
  ): Promise<VeterinarianDto> {
    // Takes the first answer as the result; the promise rejects if the stream ends without one.
    return firstValueFrom(
      this.veterinarianBackendService.getVeterinarianForAnonymous(
        this.session.apiVersion,
        externalVetId,
        branch ?? undefined,
      ),
    );
  }

  async getVeterinariansMap<T>(
    items: readonly T[],
    idSelector: (item: T) => string,
  ): Promise<Map<string, VeterinarianDto>> {
    // Items with the ids a, b, a ask for a and b only.
    const ids = new Set(items.map(idSelector));
    return mapByKey(await this.getVeterinariansById([...ids]), 'id');
  }
}
