import { computed, inject } from '@angular/core';
import { filter, map, partition } from 'rxjs';
import type { PatientWeight } from '#api/patient-records';
import { SortComparers } from '#base/sort-comparers';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { PatientService, type WeightsChange } from '#core/contracts/patient-service';
import { PatientsMergedEvent, TimelineReloadEvent } from '#core/models/events/application-events';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedData, type LoadState } from '#shared/loaded-data/loaded-data';

/**
 * The weights of the animal that a screen shows, newest first. A change shows at once, wherever it was made.
 */
export class PatientWeights implements LoadState {
  private readonly patientService = inject(PatientService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly openDialog = dialogOpener();

  private readonly answer = new LoadedData(
    (patientId) => this.patientService.getWeights(patientId),
    () => this.patientId() || null,
  );

  /** Undefined until the weights have loaded. */
  readonly list = computed(() => this.answer.value()?.toSorted(SortComparers.byDate));
  readonly isLoading = this.answer.isLoading;
  readonly hasFailed = this.answer.hasFailed;

  constructor(private readonly patientId: () => string | null) {
    const merged$ = this.applicationStateService.getObservableEvent(PatientsMergedEvent);
    const changes$ = this.patientService
      .onWeightsChanged()
      .pipe(filter((change) => change.patientId === this.patientId()));
    // A list that is being read may lack the change, and is read again.
    const isCurrent = () => !!this.answer.value() && !this.answer.isOutdated();
    const [applicable$, early$] = partition(changes$, isCurrent);
    this.answer
      .takeFrom(applicable$.pipe(map((change) => this.apply(change))))
      .keepCurrent(early$, merged$);
  }

  reload(): void {
    void this.answer.reload();
  }

  /** Lets the owner enter a weight, and stores it. */
  async enter(): Promise<void> {
    const dialog = await this.openDialog(
      () => import('./weight-add-dialog/patient-weight-add-dialog'),
    );
    // Capture the id now: the screen may show another animal by the time the dialog emits.
    const patientId = this.patientId() ?? '';
    dialog?.events.saveWeightPressed.subscribe((weight) => {
      void dialog.instance.closeAfter(() =>
        this.reloadTimelineAfter(this.patientService.createWeight(patientId, weight)),
      );
    });
  }

  delete({ id }: PatientWeight): Promise<void> {
    return this.reloadTimelineAfter(this.patientService.deleteWeight(this.patientId() ?? '', id));
  }

  private async reloadTimelineAfter(change: Promise<unknown>): Promise<void> {
    await change;
    this.applicationStateService.raiseEventSpecific(new TimelineReloadEvent());
  }

  private apply({ added, deletedId }: WeightsChange): PatientWeight[] {
    const others = (this.answer.value() ?? []).filter(({ id }) => id !== deletedId);
    return added ? [added, ...others] : others;
  }
}
