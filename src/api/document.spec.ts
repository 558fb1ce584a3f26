import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { DocumentBackendService } from './document';
import { DocumentType } from './enumerations';
import { FinancesBackendService } from './finances';
import { HealthRecordBackendService } from './health-record';
import { PatientBackendService } from './patient';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { ANY_ID, API, logIn } from './testing/demo-world';

describe('document operations', () => {
  let token: SessionToken;
  const documents = () => TestBed.inject(DocumentBackendService);

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('downloads the file of an invoice whose number has a slash', async () => {
    const finances = TestBed.inject(FinancesBackendService);
    const { invoices } = await firstValueFrom(finances.getFinanceInformation(API, token));
    const slashed = invoices.find(({ mostRecent }) => mostRecent.invoiceNumber.includes('/'));
    const { veterinarianId, invoiceNumber } = slashed?.mostRecent ?? expect.fail('no such invoice');
    const invoice = await firstValueFrom(
      finances.getInvoice(veterinarianId, invoiceNumber, API, token),
    );
    expect(invoice).toEqual(slashed);

    const id = invoice.mostRecent.document?.id ?? '';
    const file = atob(await firstValueFrom(documents().downloadDocument(id, API, token)));
    expect(file).toMatch(/^%PDF-/);
    expect(file).toContain(invoiceNumber);

    const stranger = await logIn('jonas@example.org');
    await expect(
      firstValueFrom(documents().downloadDocument(id, API, stranger)),
    ).rejects.toMatchObject({ status: 404 });
  });

  it('gives an address at which a frame shows the pictures, from the chosen one on', async () => {
    const all = await firstValueFrom(documents().get(API, token));
    const pictures = all.filter(
      ({ documentType }) => documentType === DocumentType.QuillmarkViewer,
    );
    const ids = pictures.map(({ id }) => id);
    const { url } = await firstValueFrom(
      documents().createViewerUrl(ids, API, token, ids[1], false, true),
    );
    const page = await (await fetch(url)).text();
    expect(page).toContain(`Document 2 of ${ids.length}`);
    expect(page).toContain(pictures[1].image?.uri);
  });

  it('finds the health records of one animal, the newest first', async () => {
    const patients = await firstValueFrom(
      TestBed.inject(PatientBackendService).getPatients(API, token),
    );
    const recordsOf = (patientId: string) =>
      firstValueFrom(
        TestBed.inject(HealthRecordBackendService).getByPatientId(patientId, API, token),
      );
    const lists = await Promise.all(patients.map(({ patientId }) => recordsOf(patientId)));
    const dates = lists.map((list) => list.map(({ lastDateTimeLocal }) => lastDateTimeLocal));
    expect(dates.flat().length).toBeGreaterThan(0);
    expect(dates).toEqual(dates.map((list) => list.toSorted().reverse()));
    expect(await recordsOf(ANY_ID)).toEqual([]);
  });
});
