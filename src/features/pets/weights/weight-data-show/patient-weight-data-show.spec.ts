/*
 * Checks which weight the component shows as the latest, and what it shows when there is none or
 * when loading fails. The first test replaces the services and steers loading and changes by hand,
 * through a promise and a subject. The second runs in the started app and lets the request for the
 * weights be refused.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';
import { page } from 'vitest/browser';
import type { PatientWeight } from '#api/patient-records';
import { refuse } from '#api/testing/demo-world';
import { button, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { LoggingService } from '#base/logging-service';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';
import { FormatService } from '#core/contracts/format-service';
import { LoadingService } from '#core/contracts/loading-service';
import { LoginService } from '#core/contracts/login-service';
import { PatientService, type WeightsChange } from '#core/contracts/patient-service';
import { PatientModel } from '#core/models/patients/patient-model';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { PatientWeightDataShowComponent } from './patient-weight-data-show';

/**
 * The day doubles as the id, so the deletions below can name a weight by its date.
 */
const weighing = (day: string, value: number) =>
  ({ id: day, timeStampUtc: `${day}T12:00:00.000Z`, value }) as PatientWeight;

it('shows the latest weight: the record’s at first, then what was read, then every change', async () => {
  const changes = new Subject<WeightsChange>();
  // Held open by the test, so that the time before the weights have loaded can be looked at.
  const reading = Promise.withResolvers<PatientWeight[]>();
  // `getWeights` reads this variable at every call, so assigning another promise changes the
  // answer to later calls.
  let answer: Promise<PatientWeight[]> = reading.promise;
  TestBed.configureTestingModule({
    providers: [
      provideDesignSystemForTest(),
      {
        provide: PatientService,
        useValue: { onWeightsChanged: () => changes, getWeights: () => answer },
      },
      {
        provide: FormatService,
        useValue: {
          getFormattedWeightValueWithUnit: ({ value }: PatientWeight) => `${value} kg`,
        },
      },
      { provide: ApplicationStateService, useValue: { getObservableEvent: () => NEVER } },
      ...[DialogService, ERROR_DIALOG, LoadingService, LoginService].map((provide) => ({
        provide,
        useValue: {},
      })),
      { provide: LoggingService, useValue: { warn: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(PatientWeightDataShowComponent);
  const weight = weighing('2025-01-01', 5);
  // The weight in the record is the one thing that can be shown while the reading is pending.
  fixture.componentRef.setInput('patient', new PatientModel({ patientId: 'bello', weight }));
  fixture.autoDetectChanges();
  const shows = (text: string) => expect.element(page.getByText(text)).toBeVisible();
  await shows('5 kg • 01/01/2025');

  // The loaded list holds a newer weight than the record, and that one must now win.
  reading.resolve([weight, weighing('2025-02-01', 6)]);
  await shows('6 kg • 02/01/2025');

  // The reload that would confirm the change never resolves.
  answer = new Promise(() => undefined);
  // This change belongs to another animal. Its weight is the newest of all, so if it were taken
  // over by mistake, 30 kg would show instead of the 7 kg expected below.
  changes.next({ patientId: 'rex', added: weighing('2025-04-01', 30) });
  changes.next({ patientId: 'bello', added: weighing('2025-03-01', 7) });
  await shows('7 kg • 03/01/2025');
  // With all three deleted, the list is empty but still loaded. The 5 kg in the patient's record
  // must not come back; the notice that there are no weights has to appear.
  for (const deletedId of ['2025-01-01', '2025-02-01', '2025-03-01']) {
    changes.next({ patientId: 'bello', deletedId });
  }
  await shows('kalmio.ui.shared.kal.kal-weight-list.no-weights');
});

it('does not take weights that could not be loaded for none', async () => {
  const app = await startApp();
  // Without a weight in the record there is nothing to fall back on, so the component has to show
  // how the loading went.
  const patient = Object.assign(await app.patient('Bello'), { weight: null });
  // Has to come before the component is shown, or its first request could still succeed.
  await refuse('/api/patient/weights');
  app.show(PatientWeightDataShowComponent, { patient });
  // Waiting for this button first gives the next check its meaning: before the failure has
  // arrived, the notice would be absent anyway.
  await expect.element(button('Try again')).toBeVisible();
  await expect.element(text('No weight recorded yet')).not.toBeVisible();
});
