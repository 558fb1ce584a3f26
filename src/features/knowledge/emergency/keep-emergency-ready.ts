import { inject } from '@angular/core';
import { quietly } from '#api/quiet-requests';
import type { UserSettingsDto } from '#api/user';
import type { VeterinarianListDto } from '#api/veterinarian';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/**
 * Loads ahead what an emergency needs, since the connection may be bad by then: the unit in which the owner weighs, and
 * the practices' numbers, whose state it returns. What was lost is requested again whenever the owner comes back.
 */
export function keepEmergencyReady(start?: Promise<void>): LoadedData<VeterinarianListDto> {
  const veterinarianService = inject(VeterinarianService);
  requestUnknownSettings(start).keepCurrent();
  return new LoadedData(async () => {
    await start;
    return quietly(() => veterinarianService.getVeterinarianList());
  }).keepCurrent();
}

/**
 * Waits for the owner's settings only while nobody knows them: the first response ends it, whoever has asked for them.
 * A needless request would also hold back other screens, since browsers send equal ones one after another.
 */
export function requestUnknownSettings(start?: Promise<void>) {
  const userService = inject(UserService);
  return new LoadedData<UserSettingsDto>(
    async () => {
      await start;
      return quietly(() => userService.getUserSettings());
    },
    () => (userService.lastUserSettings() ? null : ''),
  );
}
