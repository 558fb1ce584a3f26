/*
 * Shows an animal in the design system's profile header by mapping the patient's fields to that
 * component's inputs. While the patient is null or undefined, the optional chaining passes
 * undefined for the images, title and subtitle. Presses come back up as outputs without a value,
 * so the parent has to know which animal it passed in. Projected content is limited to
 * kui-context-menu and kui-button-card; other children are not rendered.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiProfileHeaderComponent } from '#design-system/profile-header/profile-header';

/** The head of an animal's page. It has room for a menu and for a card of shortcuts. */
@Component({
  selector: 'kal-patient-profile-header',
  imports: [KuiProfileHeaderComponent],
  template: `
    <kui-profile-header
      [profileBackgroundImage]="patient()?.backgroundImage"
      [avatarImage]="patient()?.avatarImage"
      [title]="patient()?.name"
      [subtitle]="patient()?.breedText || patient()?.breedResourceKey"
      [profileBackgroundEditButtonVisible]="profileBackgroundEditButtonVisible()"
      [profileBackgroundMoreButtonVisible]="profileBackgroundMoreButtonVisible()"
      [avatarEditButtonVisible]="avatarEditButtonVisible()"
      (profileBackgroundEditPressed)="profileBackgroundEditPressed.emit()"
      (profileBackgroundMorePressed)="profileBackgroundMorePressed.emit()"
      (avatarEditPressed)="avatarEditPressed.emit()"
    >
      <ng-content select="kui-context-menu" />
      <ng-content select="kui-button-card" />
    </kui-profile-header>
  `,
  host: { class: 'relative block' },
})
export class PatientProfileHeaderComponent {
  /**
   * The subtitle takes breedText and falls back to breedResourceKey when the text is missing or
   * empty, because || also skips an empty string.
   */
  readonly patient = input<PatientModel | null>();
  readonly profileBackgroundEditButtonVisible = input(false, { transform: booleanAttribute });
  readonly profileBackgroundMoreButtonVisible = input(false, { transform: booleanAttribute });
  readonly avatarEditButtonVisible = input(false, { transform: booleanAttribute });

  readonly profileBackgroundEditPressed = output();
  readonly profileBackgroundMorePressed = output();
  readonly avatarEditPressed = output();
}
