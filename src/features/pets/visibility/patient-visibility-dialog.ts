/*
 * Confirms and carries out a switch of an animal's visibility. The animal's current state picks
 * the set of texts, and with it the meaning of the confirm button. Confirming runs
 * switchVisibility, which leaves closing and the saving state to the inherited closeAfter; the
 * saving-failed notice reads that state inside the dialog. Cancelling just emits onClose.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { PatientService } from '#core/contracts/patient-service';
import { hasDied } from '#core/models/patients/has-died';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { LanguageService } from '#i18n/language-service';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';

const HIDE = {
  title: 'kalmio.ui.dashboard.patients.patient-hide-confirmation-dialog.headline-modal',
  question: 'kalmio.ui.dashboard.patients.patient-hide-confirmation-dialog.headline',
  text: 'kalmio.ui.dashboard.patients.patient-hide-confirmation-dialog.text',
  confirm: 'kalmio.ui.dashboard.patients.patient-hide-confirmation-dialog.button-confirmation-text',
};
/**
 * Differs from HIDE in the body text alone, so a change to the other keys applies to both.
 */
const HIDE_LIVING = {
  ...HIDE,
  text: 'kalmio.ui.dashboard.patients.patient-hide-confirmation-dialog.text-with-reminders',
};
const RESTORE = {
  title: 'kalmio.ui.dashboard.patients.patient-restore-confirmation-dialog.headline-modal',
  question: 'kalmio.ui.dashboard.patients.patient-restore-confirmation-dialog.headline',
  text: 'kalmio.ui.dashboard.patients.patient-restore-confirmation-dialog.text',
  confirm:
    'kalmio.ui.dashboard.patients.patient-restore-confirmation-dialog.button-confirmation-text',
};

/** Asks whether an animal is to be hidden, or a hidden one to be shown again, and does it. */
@Component({
  selector: 'kal-patient-visibility-dialog',
  imports: [KuiConfirmDialogComponent, SavingFailedComponent],
  template: `
    <kui-confirm-dialog
      cancelText="kalmio.ui.shared.kal.kal-modal.buttons.cancel"
      [title]="texts().title"
      [bodyTitle]="question()"
      [bodyText]="texts().text"
      [confirmText]="texts().confirm"
      (confirmPressed)="switchVisibility()"
      (cancelPressed)="onClose.emit()"
    >
      <kal-saving-failed ngProjectAs="kui-alert" [saving]="saving" />
    </kui-confirm-dialog>
  `,
})
export default class PatientVisibilityDialogComponent extends DialogBase {
  private readonly patientService = inject(PatientService);
  private readonly languageService = inject(LanguageService);

  readonly patient = input.required<PatientModel>();

  /** Emits whether the animal is hidden now. */
  readonly visibilityUpdated = output<boolean>();

  protected readonly texts = computed(() => {
    // Tested first, so a hidden animal gets the restore texts whether or not it has died.
    if (this.patient().isHidden) return RESTORE;
    return hasDied(this.patient()) ? HIDE : HIDE_LIVING;
  });
  /**
   * Translated here, unlike the other texts, which are handed on as keys, because the animal's
   * name has to be filled in for placeholder 0. A missing or empty name becomes a question mark.
   */
  protected readonly question = computed(() =>
    this.languageService.translate(this.texts().question, [
      { name: '0', text: this.patient().name || '?' },
    ]),
  );

  protected switchVisibility(): void {
    // Read once before anything is awaited, so the request and the result concern the same animal
    // even if the input changes meanwhile.
    const patient = this.patient();
    void this.closeAfter(async () => {
      // The same flag that chose the texts chooses the request, so the button does what the
      // question said.
      if (patient.isHidden) await this.patientService.restorePatient(patient);
      else await this.patientService.hidePatient(patient);
      return !patient.isHidden;
    }, this.visibilityUpdated);
  }
}
