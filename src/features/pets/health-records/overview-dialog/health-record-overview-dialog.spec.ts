/*
 * Runs the health record dialog in the started app against demo data, from loading and retrying to
 * scrolling, formatting, file names and the filter. Most tests go through `open`, which reads the
 * demo records, lets the test reshape them and makes the backend service return the result. The
 * dialog then loads through the real `HealthRecordService`, so its mapping is tested too.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import { HealthRecordBackendService, type HealthRecordDto } from '#api/health-record';
import { ANY_ID, refuse, setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { Culture } from '#base/culture';
import { HealthRecordService } from '#core/contracts/health-record-service';
import { PdfViewerService } from '#core/contracts/pdf-viewer-service';
import { LanguageService } from '#i18n/language-service';
import HealthRecordOverviewDialogComponent from './health-record-overview-dialog';

describe('health records', () => {
  const dialog = page.getByRole('dialog', { name: 'Health record', exact: true });
  // Checked both as absent and as present, which is what separates a failed load from an empty
  // record.
  const NOTHING = 'Nothing in the health record yet';

  /** Opens Bello's records (cut paw, vomiting, heart check) as `change` returns them. */
  async function open(
    change: (records: HealthRecordDto[]) => HealthRecordDto[],
    selected?: string,
  ) {
    const app = await startApp();
    const patient = await app.patient('Bello');
    // Has to run before the backend is replaced below, since it fetches the demo records that
    // `change` works on.
    const views = await TestBed.inject(HealthRecordService).getHealthRecords(
      patient.patientId ?? '',
    );
    const records = change(views.map(({ healthRecordModel }) => healthRecordModel));
    // Replaces the backend call alone and returns plain records, because the service builds the
    // views again when the dialog loads.
    vi.spyOn(TestBed.inject(HealthRecordBackendService), 'getByPatientId').mockReturnValue(
      of(records),
    );
    app.openDialog(HealthRecordOverviewDialogComponent, { patient, selected });
  }

  it('tells a failed load from an empty record', async () => {
    const app = await startApp();
    const patient = await app.patient('Mimi');
    // Set after the patient has been fetched and before the dialog opens, so the dialog's own
    // request is the one that meets the refusal.
    await refuse('/api/healthrecord');
    app.openDialog(HealthRecordOverviewDialogComponent, { patient });
    await expect.element(dialog.getByRole('alert')).toBeVisible();
    await expect.element(dialog.getByText(NOTHING)).not.toBeInTheDocument();
    await setFaults({});
    await dialog.getByRole('button', { name: 'Try again' }).click();
    await expect.element(dialog.getByText(NOTHING)).toBeVisible();
  });

  it('expands the selected record and scrolls to it, without the internal notes', async () => {
    // Twelve other records stand before the selected one, so that it is in view only if the dialog
    // has scrolled. It is selected by the second of its two ids, which shows that the first id is
    // not the only one compared.
    await open(
      ([paw, vomiting]) => [
        ...Array.from({ length: 12 }, (_, index) => ({ ...vomiting, ids: [`other-${index}`] })),
        { ...paw, ids: ['first', 'second'] },
      ],
      'second',
    );
    await expect.element(dialog.getByText(/Stepped into glass/)).toBeInViewport();
    await expect.element(dialog.getByText('15 pieces')).toBeVisible();
    await expect.element(dialog.getByText(/The check-up tomorrow is included/)).toBeVisible();
    await expect.element(dialog.getByText(/Second assistant/)).not.toBeInTheDocument();
  });

  it('shows the clock time of the practice, and a record of an unknown practice', async () => {
    // Half past midnight would change its hour, and in some zones its day, if it were moved to the
    // device's time zone. The second record combines a practice that cannot be found with a date
    // that cannot be read.
    await open(([paw, vomiting]) => [
      { ...paw, lastDateTimeLocal: '2024-05-01T00:30:00.000Z' },
      { ...vomiting, veterinarianId: ANY_ID, lastDateTimeLocal: 'unreadable' },
    ]);
    await expect.element(dialog.getByText('01/05/2024 | 00:30')).toBeVisible();
    await expect.element(dialog.getByText('Dr Oliver Reed', { exact: true })).toBeVisible();
    await expect.element(dialog.getByText(/Invalid/)).not.toBeInTheDocument();
    // Just one of the two records has a known practice here, so there is nothing to choose
    // between.
    await expect.element(dialog.getByRole('button', { name: 'Filter' })).toBeDisabled();
  });

  it('writes amounts as the culture does, without the noise of sums, and texts as they are', async () => {
    const line = { unit: 'ml', description: 'Meloxicam', notes: [] };
    // The sum 0.1 + 0.2 is 0.30000000000000004 in floating point and must read 0.3, while 1.005
    // and 0.0004 must keep all their decimals. The last amount is a text and not a number.
    const amounts = [1.005, 0.1 + 0.2, 0.0004, 0.0625, 1234.5, '1.5 to 2'];
    await open(([paw]) => {
      const servicesMedications = amounts.map((amount) => ({ ...line, amount }));
      return [{ ...paw, lastIndexCard: { report: '', servicesMedications } }];
    });
    await dialog.getByText('Cut on the left front paw').click();
    // Reads the page anew at each poll, so the same function serves before and after the change of
    // culture.
    const shown = () =>
      page
        .getByText(/ ml$/)
        .elements()
        .map(({ textContent }) => textContent.trim());
    await expect
      .poll(shown)
      .toEqual(['1.005 ml', '0.3 ml', '0.0004 ml', '0.0625 ml', '1234.5 ml', '1.5 to 2 ml']);
    // The dialog stays open during the switch, so the amounts must follow by themselves. Numbers
    // get a decimal comma, while the text 1.5 to 2 keeps its point.
    await TestBed.inject(LanguageService).setCulture(Culture.de_DE);
    await expect
      .poll(shown)
      .toEqual(['1,005 ml', '0,3 ml', '0,0004 ml', '0,0625 ml', '1234,5 ml', '1.5 to 2 ml']);
  });

  it('keeps what is unfolded when the owner comes back', async () => {
    await open((records) => records);
    // Spied on after opening, so the first load is not among the results and a settled call can
    // only come from the return to the page.
    const records = vi.spyOn(TestBed.inject(HealthRecordService), 'getHealthRecords');
    await dialog.getByText('Cut on the left front paw').click();
    await expect.element(dialog.getByText(/Stepped into glass/)).toBeVisible();
    document.dispatchEvent(new Event('visibilitychange'));
    // Waits until the reload has finished; without this the next check could pass on the records
    // from before it.
    await expect.poll(() => records.mock.settledResults.at(-1)?.type).toBe('fulfilled');
    await expect.element(dialog.getByText(/Stepped into glass/)).toBeVisible();
  });

  it('names a file after the animal, the title and the day', async () => {
    await open(([paw]) => [{ ...paw, lastDateTimeLocal: '2024-05-01T00:30:00.000Z' }]);
    // Stands in for the viewer, so no document is opened and the name can be read from the third
    // argument.
    const showPdf = vi.spyOn(TestBed.inject(PdfViewerService), 'showPdf').mockReturnValue();
    await dialog.getByText('Cut on the left front paw').click();
    await dialog.getByRole('list').getByRole('button').first().click();
    // Comparing the whole list of names also proves that the viewer was called once.
    expect(showPdf.mock.calls.map(([, , fileName]) => fileName)).toEqual([
      'Bello Examinations 01/05/2024.pdf',
    ]);
  });

  it('filters by practice', async () => {
    await open((records) => records);
    await dialog.getByRole('button', { name: 'Filter' }).click();
    const filter = page.getByRole('dialog', { name: 'Filter health record' });
    await filter.getByText('Harbor Animal Hospital').click();
    await filter.getByRole('button', { name: 'OK' }).click();
    // Checks both sides: a record of another practice goes, and one of the chosen practice stays.
    await expect.element(dialog.getByText('Cut on the left front paw')).not.toBeInTheDocument();
    await expect.element(dialog.getByText('Heart check before the holiday')).toBeVisible();
  });
});
