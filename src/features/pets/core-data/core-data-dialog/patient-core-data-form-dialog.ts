import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import type { PatientUpdateModel } from '#api/shared-records';
import { FavoriteReferenceDataService } from '#core/contracts/favorite-reference-data-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { FormConfig } from '#core/validation/form-config';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiKeyboardInsetDirective } from '#design-system/page/keyboard-inset';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { PatientCoreDataFormComponent } from '../core-data-form/patient-core-data-form';
import { loadPatientReferenceLists } from '../patient-reference-lists';
import { loadStoredPatient } from '../stored-patient';

/** The core-data form as a dialog. The opener stores the result and closes it with `closeAfter`. */
@Component({
  selector: 'kal-patient-core-data-form-dialog',
  imports: [
    KuiDialogComponent,
    KuiKeyboardInsetDirective,
    LoadedComponent,
    PatientCoreDataFormComponent,
  ],
  templateUrl: './patient-core-data-form-dialog.html',
  host: { '[attr.title]': 'null' },
})
export default class PatientCoreDataFormDialogComponent extends DialogBase {
  private readonly favoritesService = inject(FavoriteReferenceDataService);

  /** Null for a new animal or livestock group. */
  readonly patientId = input<string | null>(null);
  readonly animalFormConfig = input<FormConfig>({});
  readonly livestockFormConfig = input<FormConfig>({});
  readonly title = input('kalmio.ui.shared.kal.kal-patient-core-data.core-data-headline');

  /** Applies the owner's changes to the animal as it is stored by now. A new one needs no argument. */
  readonly saveButtonPressed = output<(stored?: PatientModel | null) => PatientUpdateModel>();

  private readonly form = viewChild(PatientCoreDataFormComponent);

  protected readonly patient = loadStoredPatient(this.patientId);
  protected readonly lists = loadPatientReferenceLists();
  /** Only a shortcut in the species picker, so the form does not wait for it. */
  protected readonly favoriteSpecies = new LoadedData(() =>
    this.favoritesService.getFavoriteSpecies(),
  );
  protected readonly isValid = signal(false);

  protected savePatient(): void {
    const form = this.form();
    if (form) this.saveButtonPressed.emit((stored) => form.getPatientUpdateModel(stored));
  }
}
