/*
 * Shows an animal's medical record together with the active medications that the record does not
 * name yet. Both are loaded separately by patient id, so one can fail without the other, and the
 * computed values combine them as they arrive. Editing opens a second dialog, which returns its
 * changes as a function instead of a finished record. That function is applied to a freshly read
 * record, and the result is sorted, stored and then put into the view.
 */
import { Component, computed, inject, input } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { quietly } from '#api/quiet-requests';
import { escapeMarkup } from '#base/escape-markup';
import { toPlainName } from '#base/find-by-name';
import { FormatService } from '#core/contracts/format-service';
import { MedicationService } from '#core/contracts/medication-service';
import { PatientService } from '#core/contracts/patient-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { MedicalEntryComponent } from '../entry/medical-entry';
import { CHOICE_FIELDS, nameOfChoice } from '../medical-choice';
import { MEDICAL_LISTS, sortMedicalData } from '../medical-lists';

/**
 * The medical data that the owner keeps for an animal, and the medication that it gets from its practices: whoever
 * treats it in an emergency must know of both. It loads the record, and saves it when edited.
 */
@Component({
  selector: 'kal-medical-data-show-dialog',
  imports: [
    KuiDialogComponent,
    KuiHeadlineComponent,
    KuiInfoBoxComponent,
    KuiInfoTextComponent,
    LoadedComponent,
    MedicalEntryComponent,
  ],
  templateUrl: './medical-data-show-dialog.html',
})
export default class MedicalDataShowDialogComponent extends DialogBase {
  private readonly formatService = inject(FormatService);
  private readonly medicationService = inject(MedicationService);
  private readonly patientService = inject(PatientService);
  private readonly openDialog = dialogOpener();

  readonly patientId = input<string | null>();

  protected readonly lists = MEDICAL_LISTS;
  /**
   * Sorted on loading as well as before saving, so the view has the same order in both cases. A
   * missing or empty id becomes null.
   */
  protected readonly medicalData = new LoadedData(
    (patientId) => this.patientService.getPatientMedicalData(patientId).then(sortMedicalData),
    () => this.patientId() || null,
  ).keepCurrent();
  protected readonly bloodGroup = computed(() =>
    nameOfChoice(this.medicalData.value()?.bloodGroup, CHOICE_FIELDS.bloodGroup),
  );

  /** The record shows without them, also when they cannot be loaded. */
  protected readonly activeMedications = new LoadedData(
    (patientId) =>
      quietly(() => firstValueFrom(this.medicationService.getActiveMedications(patientId))),
    () => this.patientId() || null,
  ).keepCurrent();
  /** Each once: the practice sends every package as a medication of its own. */
  protected readonly unenteredMedications = computed(() => {
    // Holds ids and normalised names side by side, so an entry that was typed in, and thus has no
    // id, still matches by name. Before the record has loaded, the set is empty and every active
    // medication passes.
    const named = new Set(
      this.medicalData
        .value()
        ?.medicationInformation?.flatMap((entry) => [
          entry.medicationId,
          toPlainName(nameOfChoice(entry, CHOICE_FIELDS.medication)),
        ]),
    );
    // An empty list stands in while the medications are loading or when they have failed.
    return (this.activeMedications.value() ?? []).flatMap((medication) => {
      const { id, text } = medication;
      if (named.has(id) || named.has(toPlainName(text))) return [];
      // Of two packages with the same text and different ids, the first passes and leaves its name
      // here, and the second is then dropped.
      named.add(toPlainName(text));
      const dosage = this.formatService.formatMedicationInstructionsDosage(medication);
      return { id, text, dosage: escapeMarkup(dosage ?? '') };
    });
  });

  protected async editMedicalData(): Promise<void> {
    // Read once, so that loading and saving concern the same animal even if the input changes
    // while the editor is open.
    const patientId = this.patientId() ?? '';
    const dialog = await this.openDialog(
      () => import('../edit-dialog/medical-data-edit-dialog'),
      () => ({ patientId }),
    );
    dialog?.events.saveButtonPressed.subscribe((applyChanges) => {
      void dialog.instance.closeAfter(async () => {
        // Read again at the moment of saving: changes applied to the record in the view would undo
        // what another device has stored since.
        const stored = await this.patientService.getPatientMedicalData(patientId);
        const saved = sortMedicalData(applyChanges(stored));
        await this.patientService.updateMedicalData(saved);
        // Reached only when the update has succeeded; after a failure the view keeps the previous
        // record.
        this.medicalData.value.set(saved);
      });
    });
  }
}
