/*
 * Narrows the second choice of the detail dialog to the blood groups of the species picked in the
 * first. The picked species becomes an id, each new id starts a request, and the answer filters
 * the items that the opener passed in. `switchMap` drops the answer for a species that is no
 * longer chosen.
 */
import { Component, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, of, switchMap } from 'rxjs';
import { CommonService } from '#core/contracts/common-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { isCustomValue } from '#design-system/select/select-value';
import { MedicalDataDetailFormComponent } from '../detail-form/medical-data-detail-form';
import MedicalDataDetailDialogComponent from './medical-data-detail-dialog';

/** The detail dialog of a transfusion: it offers the blood groups of the chosen donor species. */
@Component({
  selector: 'kal-medical-data-detail-blood-transfusion-dialog',
  imports: [KuiDialogComponent, MedicalDataDetailFormComponent],
  templateUrl: './medical-data-detail-dialog.html',
})
export default class MedicalDataDetailBloodTransfusionDialogComponent extends MedicalDataDetailDialogComponent {
  private readonly commonService = inject(CommonService);

  /**
   * Null for no choice and for a typed species, which has no id to ask for; the offer then falls
   * back to all items.
   */
  private readonly speciesId = computed(() => {
    const species = this.firstDetail();
    return species && !isCustomValue(species) ? String(species.value) : null;
  });
  /** A failed request leaves the offer as it was. */
  private readonly bloodGroupsOfSpecies = toSignal(
    toObservable(this.speciesId).pipe(
      switchMap((id) =>
        id
          ? this.commonService.onFavoriteBloodGroupsForSpecies(id).pipe(catchError(() => EMPTY))
          : of([]),
      ),
    ),
    { initialValue: [] },
  );

  /**
   * With items A, B and C and an answer of B and X, only B is offered. If the answer is X alone,
   * or empty, all three are offered, so the field never loses its choices through the filter.
   */
  protected override readonly offeredSecondItems = computed(() => {
    const ids = new Set<unknown>(this.bloodGroupsOfSpecies().map(({ id }) => id));
    const ofSpecies = this.secondDetailItems().filter(({ value }) => ids.has(value));
    return ofSpecies.length ? ofSpecies : this.secondDetailItems();
  });
}
