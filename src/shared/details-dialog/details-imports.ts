import { KuiDetailsComponentComponent } from '#design-system/details/details';
import { KuiDetailsButtonComponent } from '#design-system/details/details-button';
import { KuiDetailsContentComponent } from '#design-system/details/details-content';
import { KuiDetailsHeaderComponent } from '#design-system/details/details-header';
import {
  KuiDetailsContentDirective,
  KuiHeaderPatientDirective,
  KuiHeaderVeterinarianDirective,
} from '#design-system/details/details-slots';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { TranslatePipe } from '#i18n/translate-pipe';
import { PatientBarComponent } from '#shared/avatar-bars/patient-bar';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';

/** What the template of every details dialog needs. A forgotten slot directive would silently hide content. */
export const DETAILS_DIALOG_IMPORTS = [
  KuiDetailsButtonComponent,
  KuiDetailsComponentComponent,
  KuiDetailsContentComponent,
  KuiDetailsContentDirective,
  KuiDetailsHeaderComponent,
  KuiDialogComponent,
  KuiHeaderPatientDirective,
  KuiHeaderVeterinarianDirective,
  PatientBarComponent,
  TranslatePipe,
  VeterinarianBarComponent,
] as const;
