import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { LanguageService } from '#i18n/language-service';
import { reminderText } from './lead-time';

/** The reminder line of a task. It isn't pure, because a task changes in place. */
@Pipe({ name: 'assignmentReminderDate', pure: false })
export class AssignmentReminderDatePipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(assignment: AssignmentModel): string {
    return reminderText(assignment, this.languageService);
  }
}
