import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { LanguageService } from '#i18n/language-service';
import { reminderText } from './lead-time';

/** The reminder line of a task. The pipe is pure: after an in-place change it needs a copy of the task. */
@Pipe({ name: 'assignmentReminderDate' })
export class AssignmentReminderDatePipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(assignment: AssignmentModel): string {
    return reminderText(assignment, this.languageService);
  }
}
