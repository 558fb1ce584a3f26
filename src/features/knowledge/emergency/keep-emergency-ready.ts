import { inject } from '@angular/core';
import { quietly } from '#api/quiet-requests';
import type { VeterinarianListDto } from '#api/veterinarian';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';

export const loadChocolateCalculator = () => import('./chocolate-calculator/chocolate-calculator');

/**
 * Loads ahead what an emergency needs, since the connection may be bad by then: the chocolate calculator's code, the
 * unit in which the owner weighs, and the practices' numbers, which it returns. Any request can be lost, so each is
 * repeated whenever the owner comes back, and none waits for another.
 */
export function keepEmergencyReady(start?: Promise<void>): LoadedData<VeterinarianListDto> {
  const userService = inject(UserService);
  const veterinarianService = inject(VeterinarianService);
  const keep = <T>(load: () => Promise<T>) =>
    new LoadedData(async () => {
      await start;
      return load();
    }).keepCurrent();

  keep(loadChocolateCalculator);
  keep(() => quietly(() => userService.getUserSettings()));
  return keep(() => quietly(() => veterinarianService.getVeterinarianList()));
}
