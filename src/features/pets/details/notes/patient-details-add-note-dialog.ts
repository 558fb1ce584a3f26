import { Component, computed, effect, input, output, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import type { PatientNote } from '#api/patient-records';
import { GuidHelper } from '#base/guid-helper';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTextareaComponent } from '#design-system/textarea/textarea';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { requiredTextControl } from '#shared/text-controls/text-controls';

const ADD = {
  title: 'kalmio.ui.shared.kal.kal-patient-extended-medical-data-notes-modal.headline-add',
  action: 'kalmio.ui.patient.patient-details.patient-details-add-note-dialog.buttons.add',
};
const EDIT = {
  title: 'kalmio.ui.shared.kal.kal-patient-extended-medical-data-notes-modal.headline-edit',
  action: 'kalmio.ui.shared.kal.kal-patient-medical-data-modal.button.accept',
};

/** Writes a new note or changes one. It stores nothing: the result goes into the opener's list. */
@Component({
  selector: 'kal-patient-details-add-note-dialog',
  imports: [KuiDialogComponent, KuiTextareaComponent, ReactiveFormsModule],
  template: `
    <kui-dialog
      navigationIcon="close"
      [title]="texts().title"
      [actionButton]="texts().action"
      [actionButtonDisabled]="status() !== 'VALID'"
      (actionButtonPressed)="addNote()"
    >
      <kui-textarea
        isRequired
        label="kalmio.ui.shared.kal.kal-patient-medical-data.labels.notes"
        [formControl]="text"
      />
    </kui-dialog>
  `,
})
export default class PatientDetailsAddNoteDialogComponent extends DialogBase {
  readonly note = input<PatientNote | null>();

  readonly noteAdded = output<PatientNote>();
  readonly noteEdited = output<PatientNote>();

  protected readonly texts = computed(() => (this.note() ? EDIT : ADD));
  protected readonly text = requiredTextControl();
  protected readonly status = toSignal(this.text.statusChanges);

  constructor() {
    super();
    effect(() => {
      const note = this.note();
      untracked(() => this.text.reset(note?.text));
    });
  }

  protected addNote(): void {
    const [note, text] = [this.note(), this.text.value];
    if (note) this.noteEdited.emit({ ...note, text });
    else
      this.noteAdded.emit({
        id: GuidHelper.GenerateGuid(),
        text,
        timeStampUtc: new Date().toISOString(),
      });
    this.close();
  }
}
