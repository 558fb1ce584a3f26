import { inject, Service } from '@angular/core';
import {
  type AssignmentListItem,
  isAssignmentModel,
} from '#core/models/assignments/assignment-list-item';
import type { DialogRef } from '#core/models/dialog-ref';
import {
  loadAppointmentDetailsDialog,
  loadAppointmentProcessDialog,
} from '#features/appointments/appointment-dialogs';
import { LanguageService } from '#i18n/language-service';
import { buildTranslationParameters } from '#i18n/translation-parameters';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

export interface AppointmentButtonKeys {
  readonly showAppointmentResourceKey: string;
  readonly makeAppointmentResourceKey: string;
}

export const TREATMENT_BUTTON_KEYS: AppointmentButtonKeys = {
  showAppointmentResourceKey: 'kalmio.ui.dashboard.treatment-plan.details.buttons.show-appointment',
  makeAppointmentResourceKey: 'kalmio.ui.dashboard.treatment-plan.details.buttons.make-appointment',
};

export const VACCINATION_BUTTON_KEYS: AppointmentButtonKeys = {
  showAppointmentResourceKey:
    'kalmio.ui.dashboard.vaccination-plan.details.buttons.show-appointment',
  makeAppointmentResourceKey:
    'kalmio.ui.dashboard.vaccination-plan.details.buttons.make-appointment',
};

/** The appointment button of a task or a vaccination group: it shows the linked appointment, or books one. */
@Service()
export class AssignmentAppointmentButtonService {
  private readonly languageService = inject(LanguageService);
  private readonly openDialog = dialogOpener();

  /** A translated text or a resource key, which buttons both accept. Empty when there is no button. */
  getButtonText({
    assignment,
    showAppointmentResourceKey,
    makeAppointmentResourceKey,
  }: AppointmentButtonKeys & { readonly assignment?: AssignmentListItem | null }): string {
    if (assignment?.appointment && assignment.hasAppointment()) {
      const { appointment } = assignment;
      const parameters = buildTranslationParameters(this.languageService, { appointment });
      return this.languageService.translate(showAppointmentResourceKey, parameters);
    }
    return assignment?.canMakeAppointment() ? makeAppointmentResourceKey : '';
  }

  async buttonAction(item?: AssignmentListItem | null): Promise<DialogRef | undefined> {
    if (item?.appointment && item.hasAppointment()) {
      const { appointment } = item;
      return this.openDialog(loadAppointmentDetailsDialog, () => ({ appointment }));
    }
    if (!item?.canMakeAppointment()) return undefined;
    return this.openDialog(loadAppointmentProcessDialog, () => ({
      ...(isAssignmentModel(item) ? { assignment: item } : { assignmentGroup: item }),
      patient: item.patient,
      skipPatientSelection: !!item.patient,
      veterinarian: item.veterinarian,
      skipVeterinarianSelection: !!item.veterinarian,
    }));
  }
}
