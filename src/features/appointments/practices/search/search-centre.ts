import { computed, inject, signal } from '@angular/core';
import type { AddressDto } from '#api/shared-records';
import type { Position } from '#base/distance';
import { LoggingService } from '#base/logging-service';
import { UserService } from '#core/contracts/user-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { NavigatorService } from './navigator-service';

const NO_HOME =
  'kalmio.ui.dashboard.appointment.appointment-process.vet-vicinity.errors.home-geolocation-failed';
const NO_POSITION =
  'kalmio.ui.dashboard.appointment.appointment-process.vet-vicinity.errors.current-geolocation-failed';
const NO_ADDRESS =
  'kalmio.ui.dashboard.appointment.appointment-process.vet-vicinity.errors.address-not-found';

const POSITION_TIMEOUT_MS = 15_000;

/** The coordinates of an address, if the backend has found it on the map. */
export function positionOf(address: AddressDto | null | undefined): Position | undefined {
  const { latitude, longitude } = address ?? {};
  if (typeof latitude !== 'number' || typeof longitude !== 'number') return undefined;
  return { latitude, longitude };
}

/** The point around which practices are searched: the owner's latest choice, or else their home. */
export class SearchCentre {
  private readonly userService = inject(UserService);
  private readonly navigatorService = inject(NavigatorService);
  private readonly log = inject(LoggingService);

  readonly homeAddress = new LoadedData(() => this.userService.getAddress());
  private readonly home = computed(() => {
    const home = positionOf(this.homeAddress.value());
    return home?.latitude || home?.longitude ? home : undefined;
  });
  private readonly chosen = signal<Position | undefined>(undefined);
  /** Counts the choices, so that a position that arrives late does not replace a newer one. */
  private latestChoice = 0;

  readonly position = computed(() => this.chosen() ?? this.home());
  /** The key of the warning that a choice could not be followed. */
  readonly error = signal<string | undefined>(undefined);

  choose({ latitude, longitude }: Position): void {
    this.latestChoice++;
    this.chosen.set({ latitude, longitude });
  }

  /** A street address is suggested without its position, which is looked up then. */
  chooseSuggestion(
    { formattedSuggestion, location }: Microsoft.Maps.Suggestion,
    searchManager: Microsoft.Maps.Search.SearchManager,
  ): void {
    if (location) return this.choose(location);
    const settle = this.startChoice(NO_ADDRESS);
    searchManager.geocode({
      where: formattedSuggestion,
      count: 1,
      callback: ({ results }) => settle(results?.[0]?.location),
      errorCallback: () => settle(),
    });
  }

  async chooseHome(): Promise<void> {
    const settle = this.startChoice(NO_HOME);
    if (this.homeAddress.value() === undefined) await this.homeAddress.reload();
    settle(this.home());
  }

  chooseDevicePosition(): void {
    const settle = this.startChoice(NO_POSITION);
    // Some devices neither find a position nor give up.
    setTimeout(settle, POSITION_TIMEOUT_MS);
    this.navigatorService.geolocation?.getCurrentPosition(
      ({ coords }) => settle(coords),
      (failure) => {
        this.log.error('no position', failure);
        settle();
      },
    );
  }

  /** Returns what to call with the position once it is known, or without one to show the warning. */
  private startChoice(warning: string): (position?: Position) => void {
    const choice = ++this.latestChoice;
    return (position) => {
      if (choice !== this.latestChoice) return;
      if (position) this.choose(position);
      else this.error.set(warning);
    };
  }
}
