import { computed, inject, type Signal } from '@angular/core';
import { quietly } from '#api/quiet-requests';
import type { UserSettingsDto } from '#api/user';
import type { VeterinarianDto, VeterinarianListDto } from '#api/veterinarian';
import { sortBy } from '#base/lists';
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

/** The practices that the app knows by now: first those that were chosen for emergencies, then the regular ones. */
export function practicesToCall(): Signal<VeterinarianDto[] | undefined> {
  const veterinarianService = inject(VeterinarianService);
  return computed(() => {
    const list = veterinarianService.lastVeterinarianList();
    return list && inCallingOrder(list);
  });
}

function inCallingOrder({ referencedVeterinarians, primary, emergency }: VeterinarianListDto) {
  return sortBy(referencedVeterinarians, ({ id }) =>
    emergency?.includes(id) ? 0 : primary?.includes(id) ? 1 : 2,
  );
}

/** Waits for the owner's settings only while nobody knows them: the first response ends it, whoever has asked. */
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
