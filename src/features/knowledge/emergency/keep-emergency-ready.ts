import { computed, inject, type Signal } from '@angular/core';
import { from, mergeMap, switchMap, take, timer } from 'rxjs';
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
  return new LoadedData(() =>
    repeatUntilAnswered(() => veterinarianService.getVeterinarianList(), start),
  ).keepCurrent();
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
    () => repeatUntilAnswered(() => userService.getUserSettings(), start),
    () => (userService.lastUserSettings() ? null : ''),
  );
}

/** A request that was sent in a dead spot may never be answered, though an equal one would be by now. */
function repeatUntilAnswered<T>(request: () => Promise<T>, start = Promise.resolve()) {
  return from(start).pipe(
    switchMap(() => timer(0, 10_000)),
    mergeMap(() => quietly(request)),
    take(1),
  );
}
