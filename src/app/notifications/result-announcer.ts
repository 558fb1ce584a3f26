/*
 * Merges three kinds of application events into one stream of translated sentences and renders the
 * latest in a visually hidden live region. Each result replaces the one before, so the region
 * holds one paragraph at most and starts empty. The component only listens; whatever publishes the
 * events needs no knowledge of it.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filter, map, merge } from 'rxjs';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import {
  MedicationAssignmentChangedEvent,
  ReminderSavedEvent,
} from '#core/models/events/application-events';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import { assignmentStateText } from '#features/plans/assignment-state/assignment-states';
import { LanguageService } from '#i18n/language-service';

/** Tells screen readers what a press has changed. On the screen the changed card shows it. */
@Component({
  selector: 'kal-result-announcer',
  // A new element for each result, since the same text twice would change nothing to announce.
  template: `
    @for (result of results(); track result) {
      <p>{{ result.text }}</p>
    }
  `,
  host: { class: 'sr-only', 'aria-live': 'polite' },
})
export class ResultAnnouncerComponent {
  /**
   * Has to stand above results, whose initializer reads it at once while the component is being
   * created.
   */
  private readonly events = inject(ApplicationStateService);
  private readonly languageService = inject(LanguageService);

  /**
   * Each text is wrapped in a new object, and the template tracks by that object. If a reminder is
   * saved twice, the text is equal but the object is not, so the paragraph is created anew.
   * Appointment changes pass only if they list a cancelled appointment; an empty list stays
   * silent. The subscription ends with the component.
   */
  protected readonly results = toSignal(
    merge(
      this.events.getObservableEvent(AppointmentChangedEvent).pipe(
        filter(({ eventArgs }) => eventArgs.cancelledAppointmentIds.length > 0),
        map(() =>
          this.languageService.translate(
            'kalmio.ui.dashboard.appointment.appointment-view-state.canceled',
          ),
        ),
      ),
      this.events
        .getObservableEvent(MedicationAssignmentChangedEvent)
        .pipe(
          map(({ eventArgs }) => assignmentStateText(eventArgs.assignment, this.languageService)),
        ),
      this.events
        .getObservableEvent(ReminderSavedEvent)
        .pipe(
          map(() =>
            this.languageService.translate('kalmio.ui.medication.medication-reminder.saved'),
          ),
        ),
    ).pipe(map((text) => [{ text }])),
    { initialValue: [] },
  );
}
