import { Component, input, linkedSignal, output } from '@angular/core';
import type { PatientAdditionalDetails, PatientNote } from '#api/patient-records';
import { SortComparers } from '#base/sort-comparers';
import { changesBetween, type RecordChanges } from '#core/models/patients/record-changes';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { loadAdditionalDetails } from '../stored-details';
import { PatientDetailsAdditionalNotesShowComponent } from './patient-details-additional-notes-show';

/** Edits a copy of the notes. The opener stores the result and closes it with `closeAfter`. */
@Component({
  selector: 'kal-patient-details-additional-notes-dialog',
  imports: [
    KuiButtonComponent,
    KuiDialogComponent,
    LoadedComponent,
    PatientDetailsAdditionalNotesShowComponent,
    TranslatePipe,
  ],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.shared.kal.kal-patient-extended-medical-data-modal.headline-notes"
      actionButton="kalmio.ui.shared.kal.kal-patient-medical-data-modal.button.save"
      [actionButtonDisabled]="!additional.value()"
      (actionButtonPressed)="save()"
    >
      <kal-loaded [data]="additional">
        <div class="flex flex-col gap-5">
          <kal-patient-details-additional-notes-show
            showEditDeleteButton
            [notes]="draft()"
            (editPressed)="openNote($event)"
            (deletePressed)="deleteNote($event)"
          />
          <kui-button type="secondary" fullWidth (pressed)="openNote()">{{
            'kalmio.ui.shared.kal.kal-patient-extended-medical-data-notes-modal.headline-add'
              | translate
          }}</kui-button>
        </div>
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class PatientDetailsAdditionalNotesDialogComponent extends DialogBase {
  private readonly openDialog = dialogOpener();

  readonly patientId = input.required<string>();

  readonly savePressed = output<RecordChanges<PatientAdditionalDetails>>();

  protected readonly additional = loadAdditionalDetails(this.patientId);
  protected readonly draft = linkedSignal(() => this.additional.value()?.notes ?? []);

  protected save(): void {
    const loaded = this.additional.value();
    if (loaded) this.savePressed.emit(changesBetween(loaded, { notes: this.draft() }));
  }

  protected async openNote(note?: PatientNote): Promise<void> {
    const dialog = await this.openDialog(
      () => import('./patient-details-add-note-dialog'),
      () => ({ note }),
    );
    dialog?.events.noteAdded.subscribe((added) =>
      this.draft.update((notes) => [...notes, added].sort(SortComparers.byDate)),
    );
    dialog?.events.noteEdited.subscribe((edited) =>
      this.draft.update((notes) => notes.map((one) => (one.id === edited.id ? edited : one))),
    );
  }

  protected deleteNote({ id }: PatientNote): void {
    this.draft.update((notes) => notes.filter((note) => note.id !== id));
  }
}
