import { computed, inject, linkedSignal } from '@angular/core';
import { forkJoin, map, type Observable, shareReplay, switchMap, tap } from 'rxjs';
import type { AppointmentOptionsModel } from '#api/appointment-records';
import { AppointmentService } from '#core/contracts/appointment-service';
import { LoadingService } from '#core/contracts/loading-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { endOfShownMonth, getLoadUntil, preloadEndDate } from '../timeslots/slot-period';
import type { PatientChoice } from './patient-choice';
import type { PracticeChoice } from './practice-choice';

interface Query {
  readonly practiceId: string;
  readonly patientIds: readonly string[];
}

/** The answer to a query, with the slots of all months loaded since. */
interface Offer extends AppointmentOptionsModel {
  readonly query: Query;
  readonly timeZone: string;
  readonly daysInAdvance: number;
  readonly loadedUntil: Date;
}

const keyOf = (query: Query | null) => query && [query.practiceId, ...query.patientIds].join();

/** What the chosen practice offers for the chosen animals. Another choice drops all that was loaded. */
export class BookableTimes {
  private readonly appointmentService = inject(AppointmentService);
  private readonly loadingService = inject(LoadingService);

  /** Compared by value, so that records which arrive late or are edited cause no new request. */
  private readonly query = computed(
    (): Query | null => {
      const practiceId = this.practices.chosenId();
      return practiceId ? { practiceId, patientIds: this.patients.selectedIds() } : null;
    },
    { equal: (one, other) => keyOf(one) === keyOf(other) },
  );
  /** Cached for the chosen practice; a failure is not cached. */
  private readonly preload$ = computed(() =>
    this.appointmentService
      .getAppointmentOptionsPreloadConfiguration(this.practices.chosenId() ?? '')
      .pipe(shareReplay(1)),
  );

  readonly offer: LoadedData<Offer, Query> = new LoadedData(
    (query: Query) => this.loadOffer(query),
    this.query,
  ).keepCurrent();

  private readonly shownMonth = linkedSignal({
    source: this.query,
    computation: (): Date | null => null,
  });
  /** Loading or failed while the calendar shows a month beyond the loaded slots. */
  readonly furtherMonths = new LoadedData(
    ({ offer, displayUntil }) => this.loadFurtherMonths(offer, displayUntil),
    () => {
      const [offer, month] = [this.offer.value(), this.shownMonth()];
      if (!offer || !month) return null;
      const displayUntil = endOfShownMonth(month, offer.timeZone);
      return displayUntil > offer.loadedUntil ? { offer, displayUntil } : null;
    },
  );

  /** The time of the appointment that is being moved counts as free. */
  constructor(
    private readonly patients: PatientChoice,
    private readonly practices: PracticeChoice,
    private readonly movedAppointmentId: () => string | undefined,
    private readonly mayBeBooked: () => boolean,
  ) {}

  changeMonth(month: Date): void {
    this.shownMonth.set(month);
  }

  private loadOffer(query: Query): Observable<Offer> {
    const known = this.offer.value();
    return forkJoin([this.practices.resolve(query.practiceId), this.preload$()]).pipe(
      switchMap(([{ lastKnownTimeZoneIana: timeZone }, preload]) => {
        const daysInAdvance = preload.numberOfDaysLoadedInAdvance;
        const preloadedUntil = preloadEndDate(daysInAdvance, timeZone);
        const loadedUntil = new Date(Math.max(+preloadedUntil, +(known?.loadedUntil ?? 0)));
        return this.requestOptions(query, new Date(), loadedUntil).pipe(
          map((latest) => {
            // An unreachable practice answers with no slots, which would look fully booked.
            if (known && latest.communicationWithPracticeFailed) return known;
            // The practice no longer offers what it may have just booked, and the next attempt must ask for the same.
            if (known && this.mayBeBooked()) return known;
            return { ...latest, query, timeZone, daysInAdvance, loadedUntil };
          }),
        );
      }),
    );
  }

  private loadFurtherMonths(offer: Offer, displayUntil: Date): Observable<unknown> {
    const { query, loadedUntil, daysInAdvance, timeZone } = offer;
    const end = getLoadUntil(displayUntil, loadedUntil, daysInAdvance, timeZone);
    return this.loadingService
      .showWaitObservable(this.requestOptions(query, loadedUntil, end))
      .pipe(
        tap(({ timeSlots, communicationWithPracticeFailed }) => {
          // An unreachable practice answers with no slots, which would look fully booked.
          if (communicationWithPracticeFailed) throw new Error('practice not reachable');
          if (this.offer.value() !== offer) return;
          this.offer.value.set({
            ...offer,
            timeSlots: [...offer.timeSlots, ...timeSlots],
            loadedUntil: end,
          });
        }),
      );
  }

  private requestOptions({ practiceId, patientIds }: Query, start: Date, end: Date) {
    const patients = patientIds.map((patientId) => ({ patientId }));
    const movedId = this.movedAppointmentId();
    const ignored = movedId ? [movedId] : [];
    return this.appointmentService.getAppointmentsOptions(
      practiceId,
      start,
      end,
      patients,
      ignored,
    );
  }
}
