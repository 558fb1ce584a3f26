import { inject, signal } from '@angular/core';
import { map, type Observable, switchMap, tap } from 'rxjs';
import type { VeterinarianDto } from '#api/veterinarian';
import { type AppointmentOptions, AppointmentService } from '#core/contracts/appointment-service';
import { LoadingService } from '#core/contracts/loading-service';
import { endOfShownMonth, preloadEndDate } from '#features/appointments/timeslots/slot-period';
import { LoadedData } from '#shared/loaded-data/loaded-data';

interface Offer extends AppointmentOptions {
  readonly loadedUntil: Date;
}

/**
 * What a practice has free for a newcomer. A reservation names the answer that its slots come from, so later months
 * are not added to the loaded ones: one answer brings them all.
 */
export class ReservableTimes {
  private readonly appointmentService = inject(AppointmentService);
  private readonly loadingService = inject(LoadingService);

  readonly offer: LoadedData<Offer, VeterinarianDto> = new LoadedData(
    (practice: VeterinarianDto) => this.loadOffer(practice),
    () => this.practice(),
  ).keepCurrent();

  private readonly shownMonth = signal<Date | null>(null);
  /** Loading or failed while the calendar shows a month beyond the loaded slots. */
  readonly furtherMonths = new LoadedData(
    (until: number) => this.loadUntil(new Date(until)),
    () => {
      const [offer, month] = [this.offer.value(), this.shownMonth()];
      if (!offer || !month || this.isHeld()) return null;
      const until = endOfShownMonth(month, this.practice().lastKnownTimeZoneIana);
      return until > offer.loadedUntil ? until.getTime() : null;
    },
  );

  constructor(
    private readonly practice: () => VeterinarianDto,
    /** Whether a time is reserved, which the practice offers nobody meanwhile. */
    private readonly isHeld: () => boolean,
  ) {}

  changeMonth(month: Date): void {
    this.shownMonth.set(month);
  }

  private loadOffer(practice: VeterinarianDto): Observable<Offer> {
    return this.appointmentService
      .getAppointmentReservationOptionsPreloadConfiguration(practice.id)
      .pipe(
        switchMap(({ numberOfDaysLoadedInAdvance }) => {
          const end = preloadEndDate(numberOfDaysLoadedInAdvance, practice.lastKnownTimeZoneIana);
          const loadedUntil = this.offer.value()?.loadedUntil;
          return this.requestOffer(loadedUntil && loadedUntil > end ? loadedUntil : end);
        }),
      );
  }

  private loadUntil(until: Date): Observable<Offer> {
    return this.loadingService.showWaitObservable(this.requestOffer(until)).pipe(
      tap((offer) => {
        if (offer.loadedUntil < until) throw new Error('practice not reachable');
        this.offer.take(offer);
      }),
    );
  }

  private requestOffer(loadedUntil: Date): Observable<Offer> {
    return this.appointmentService
      .getAppointmentReservationOptions(this.practice().id, new Date(), loadedUntil)
      .pipe(
        map((latest) => {
          const known = this.offer.value();
          // The practice offers nobody what it holds for the newcomer, and nothing while it cannot be reached.
          return known && (this.isHeld() || latest.communicationWithPracticeFailed)
            ? known
            : { ...latest, loadedUntil };
        }),
      );
  }
}
