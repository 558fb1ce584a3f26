/*
 * Runs a merge in two steps. Step one collects duplicates in `$selectedMergeTargets`; `next`
 * compares them with the stored survivor and fills `$patientPropertyChoices`, which `choose` then
 * changes in step two. `merge` turns the survivor, the duplicates and the choices into one
 * request. Neither `next` nor `merge` does anything until the stored survivor is loaded, and
 * `next` waits for the reference lists as well.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { PatientService } from '#core/contracts/patient-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiAvatarComponent } from '#design-system/avatar/avatar';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiIllustrationComponent } from '#design-system/illustration/illustration';
import { KuiImageComponent } from '#design-system/image/image';
import { KuiProgressAccordionComponent } from '#design-system/progress-accordion/progress-accordion';
import { KuiProgressAccordionItemComponent } from '#design-system/progress-accordion/progress-accordion-item';
import { KuiRadioGroupComponent } from '#design-system/radio-group/radio-group';
import { KuiRadioComponent } from '#design-system/radio/radio';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { PatientBarComponent } from '#shared/avatar-bars/patient-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { loadPatientReferenceLists } from '../core-data/patient-reference-lists';
import { PatientSelectTileGroupComponent } from '../tile-groups/patient-select-tile-group';
import { buildRequest } from './merge-request';
import { loadStoredPatient } from '../core-data/stored-patient';
import {
  calculatePropertyChoices,
  type PatientPropertyChoice,
  type PatientPropertyName,
} from './property-choices';

/** Merges duplicates into a patient: the owner picks them, then whose value each property keeps. */
@Component({
  selector: 'kal-patient-merge-dialog',
  imports: [
    KuiAvatarComponent,
    KuiDialogComponent,
    KuiHeadlineComponent,
    KuiIllustrationComponent,
    KuiImageComponent,
    KuiProgressAccordionComponent,
    KuiProgressAccordionItemComponent,
    KuiRadioComponent,
    KuiRadioGroupComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    PatientBarComponent,
    PatientSelectTileGroupComponent,
    TranslatePipe,
  ],
  templateUrl: './patient-merge-dialog.html',
})
export default class PatientMergeDialogComponent extends DialogBase {
  private readonly patientService = inject(PatientService);

  /** The patient that survives. */
  readonly patient = input.required<PatientModel>();

  readonly merged = output();

  /**
   * The id is read inside a function, because a required input has no value yet while the fields
   * are initialised; reading it directly here would throw.
   */
  protected readonly survivor = loadStoredPatient(() => this.patient().patientId);
  protected readonly lists = loadPatientReferenceLists();
  protected readonly availableMergeTargets = new LoadedData(
    (patientId) => this.patientService.getAvailableMergeTargets(patientId),
    () => this.patient().patientId,
  );

  protected readonly $currentStep = signal(1);
  protected readonly $selectedMergeTargets = signal<readonly PatientModel[]>([]);
  private readonly $patientPropertyChoices = signal<readonly PatientPropertyChoice[]>([]);
  /**
   * A single option means that the patients agree, so there is nothing to ask. If all three
   * patients are called Bello, the name has one option and is left out here.
   */
  protected readonly $filteredPatientPropertyChoices = computed(() =>
    this.$patientPropertyChoices().filter(({ options }) => options.length > 1),
  );

  /**
   * Calculates the choices anew on each call, so going back and then forward again drops what was
   * chosen in step two, even with the same duplicates.
   */
  protected next(): void {
    const [survivor, lists] = [this.survivor.value(), this.lists.value()];
    if (!survivor || !lists) return;
    this.$patientPropertyChoices.set(
      calculatePropertyChoices(survivor, this.$selectedMergeTargets(), lists),
    );
    this.$currentStep.set(2);
  }

  /**
   * The picked duplicates stay selected; only the failure held by `saving` is cleared.
   */
  protected back(): void {
    this.saving.clearFailure();
    this.$currentStep.set(1);
  }

  /**
   * Puts a changed copy in place of the matching choice, because a signal notifies its readers
   * only about a new reference. `selectedIndex` is a position in that choice's `options` and is
   * not checked here.
   */
  protected choose(name: PatientPropertyName, selectedIndex: number): void {
    this.$patientPropertyChoices.update((choices) =>
      choices.map((choice) => (choice.name === name ? { ...choice, selectedIndex } : choice)),
    );
  }

  protected merge(): void {
    const survivor = this.survivor.value();
    if (!survivor) return;
    // The request is built from the full list, not the filtered one, so it also covers the
    // properties that were never shown because they have one option.
    const request = buildRequest(
      survivor,
      this.$selectedMergeTargets(),
      this.$patientPropertyChoices(),
    );
    void this.closeAfter(() => this.patientService.merge(request), this.merged);
  }
}
