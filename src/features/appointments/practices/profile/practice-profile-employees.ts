/*
 * Shows each employee as an avatar bar, followed by qualifications and a text about them where
 * these exist, with a divider between two people. The rows are tracked by index, as the employees
 * are not identified by a key here.
 */
import { Component, input } from '@angular/core';
import type { EmployeeDto } from '#api/veterinarian';
import { escapeMarkup } from '#base/escape-markup';
import { KuiAvatarBarComponent } from '#design-system/avatar-bar/avatar-bar';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { PracticeProfileUnorderedListComponent } from './practice-profile-unordered-list';

/** The people of one of a practice's teams. */
@Component({
  selector: 'kal-practice-profile-employees',
  imports: [
    KuiAvatarBarComponent,
    KuiDividerLineComponent,
    KuiTextBlockComponent,
    PracticeProfileUnorderedListComponent,
  ],
  template: `
    @for (employee of employees(); track $index) {
      <kui-avatar-bar
        size="md"
        [avatarName]="employee.lastName"
        [imageData]="employee.avatar"
        [title]="getAvatarTitle(employee)"
      />
      @if (employee.qualifications.length) {
        <kal-practice-profile-unordered-list [items]="employee.qualifications" />
      }
      @if (employee.aboutMe; as aboutMe) {
        <kui-text-block
          title="kalmio.ui.dashboard.veterinarian.employee.about-me"
          [bodyText]="escapeMarkup(aboutMe)"
        />
      }
      @if (!$last) {
        <kui-divider-line />
      }
    }
  `,
  host: { class: 'flex flex-col gap-4' },
})
export class PracticeProfileEmployeesComponent {
  readonly employees = input<readonly EmployeeDto[]>([]);

  /**
   * A template reaches members of its class but not imports. Escaping makes markup typed by an
   * employee, such as <b>, appear as plain characters in the text block.
   */
  protected readonly escapeMarkup = escapeMarkup;

  /**
   * Leaves out missing parts so that no stray spaces remain: null, null and Finch give "Finch".
   */
  protected getAvatarTitle({ title, firstName, lastName }: EmployeeDto): string {
    return [title, firstName, lastName].filter(Boolean).join(' ');
  }
}
