import { booleanAttribute, Component, input, output } from '@angular/core';
import type { PatientNote } from '#api/patient-records';
import { escapeMarkup } from '#base/escape-markup';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';

/** The owner's notes about an animal, in the given order. */
@Component({
  selector: 'kal-patient-details-additional-notes-show',
  imports: [KuiInfoBoxComponent, KuiInfoTextComponent],
  template: `
    @for (note of notes(); track note.id) {
      <kui-info-box
        class="whitespace-pre-line"
        [bodyText]="escapeMarkup(note.text)"
        [editButtonVisible]="showEditDeleteButton()"
        [deleteButtonVisible]="showEditDeleteButton()"
        (editButtonPressed)="editPressed.emit(note)"
        (deleteButtonPressed)="deletePressed.emit(note)"
      />
    } @empty {
      <kui-info-text text="kalmio.ui.shared.kal.kal-patient-medical-data.message.required-field" />
    }
  `,
  host: { class: 'flex flex-col gap-2' },
})
export class PatientDetailsAdditionalNotesShowComponent {
  readonly notes = input<readonly PatientNote[]>([]);
  readonly showEditDeleteButton = input(false, { transform: booleanAttribute });

  readonly editPressed = output<PatientNote>();
  readonly deletePressed = output<PatientNote>();

  protected readonly escapeMarkup = escapeMarkup;
}
