import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { MedicationDto } from '#api/medication';
import dayjs from '#base/dates/dayjs';
import { LanguageService } from '#i18n/language-service';
import { MedicationService } from '../../contracts/medication-service';
import { PatientService } from '../../contracts/patient-service';
import { VeterinarianService } from '../../contracts/veterinarian-service';
import { PatientModel } from '../../models/patients/patient-model';
import { MedicationSourceType } from '../../models/type-identifiers/medication-source-type';
import { provideDemoSession, provideFakeBackend } from '../../testing/demo-session';
import { DefaultMedicationService } from './default-medication-service';

/**
 * The cast lets a test give only the fields it needs. A field left out is undefined at run time,
 * although the type says otherwise.
 */
const medication = (text: string, fields: object) => ({ text, ...fields }) as MedicationDto;

describe('DefaultMedicationService', () => {
  const service = () => TestBed.inject(MedicationService);
  const backend = () => TestBed.inject(HttpTestingController);

  beforeEach(() => {
    // The expected date text 03/01/2025 depends on the locale, so it is set before each test.
    dayjs.locale('en');
    const animals: Record<string, string> = { b: 'Bruno', a: 'Ada' };
    const getPatientsWithFilter = async (ids: string[]) =>
      ids.map((patientId) => new PatientModel({ patientId, name: animals[patientId] }));
    TestBed.configureTestingModule({
      providers: [
        provideDemoSession(),
        provideFakeBackend(),
        { provide: MedicationService, useClass: DefaultMedicationService },
        { provide: PatientService, useValue: { getPatientsWithFilter } },
        {
          provide: VeterinarianService,
          useValue: { getVeterinarian: async (id: string) => ({ id }) },
        },
        {
          provide: LanguageService,
          useValue: {
            // Joins the last part of the key and the parameter texts with blanks, so a test can
            // read from the result which key and which values were used, and in which order.
            translate: (key: string, parameters: { text: string }[] = []) =>
              [key.split('.').at(-1), ...parameters.map(({ text }) => text)].join(' '),
          },
        },
      ],
    });
  });

  it('puts the latest day first, and the medications of a day by name', async () => {
    // Months count from zero, so 2 is March.
    const on = (day: number, hours: number) => ({
      treatmentDateUtc: new Date(2025, 2, day, hours).toISOString(),
    });
    // Subscribes at once. The request has to be pending by the next line, because expectOne does
    // not wait for it.
    const names = firstValueFrom(service().getMedicationsByPatientIds(['a']));
    const sent = backend().expectOne(({ url }) => url.endsWith('/api/medication'));
    expect(sent.request.params.toString()).toBe('filterPatientIds=a');
    // A and B share the 10th and C is from the 9th, so C ends up last although it is sent first. B
    // is an hour later than A and still follows it: within a day the name decides, not the time.
    sent.flush([medication('C', on(9, 8)), medication('B', on(10, 8)), medication('A', on(10, 7))]);
    expect((await names).map(({ text }) => text)).toEqual(['A', 'B', 'C']);
  });

  it('asks for no medications without a request', async () => {
    expect(await firstValueFrom(service().getMedicationsByIds([]))).toEqual([]);
    // Fails if a request is still open, so it proves that the empty list was answered without the
    // backend.
    backend().verify();
  });

  // Starts the loading and answers its request with the given sources. The promise is taken before
  // the flush and returned after it, since awaiting it earlier would wait for an answer that
  // nobody sends.
  const load = async (answer: object[]) => {
    const details = firstValueFrom(service().getMedicationSourceDetails('source'));
    backend()
      .expectOne(({ url }) => url.endsWith('/api/medication/sources'))
      .flush(answer);
    return details;
  };

  it('sorts the medications of a document by animal, day and start', async () => {
    const [day, nextDay] = ['2025-03-01T00:00:00Z', '2025-03-02T00:00:00Z'];
    // Without a start the medication gets no usage instructions at all, which covers the optional
    // access in the sorting.
    const given = (text: string, patientId: string, treatmentDateUtc: string, startUtc = '') =>
      medication(text, {
        patientId,
        treatmentDateUtc,
        usageInstructions: startUtc ? { startUtc } : null,
        firstSeen: null,
      });
    // The input is in the wrong order on all three levels: Bruno's entries precede Ada's, the
    // later day comes first, and 'second' stands before 'first'.
    const { medicationsPerPatient, veterinarian } = await load([
      {
        medicationSource: { id: 'source', document: { veterinarianId: 'v' } },
        medications: [
          given('late', 'b', nextDay),
          given('second', 'b', day, '2025-03-03'),
          given('first', 'b', day, '2025-03-02'),
          given('other', 'a', day),
        ],
      },
    ]);
    expect(veterinarian?.id).toBe('v');
    const overview = medicationsPerPatient.map(({ patient, medicationsPerDay }) => [
      patient?.name,
      medicationsPerDay.map(({ medications }) =>
        medications.map((one) => one.medicationModel.text),
      ),
    ]);
    // Ada precedes Bruno by name. Bruno's two days follow in ascending order, and on the first of
    // them the start on 2025-03-02 goes before the one on 2025-03-03.
    expect(overview).toEqual([
      ['Ada', [['other']]],
      ['Bruno', [['first', 'second'], ['late']]],
    ]);
  });

  it('says where a medication came up first, when that is known', async () => {
    const firstSeen = {
      medicationSourceTypeId: MedicationSourceType.Prescription,
      document: { createdUtc: new Date(2025, 2, 1).toISOString() },
    };
    // The dates '1' and '2' are no real dates. They only have to differ and to sort, so that each
    // medication gets a day of its own and the two texts come in a known order.
    const { medicationsPerPatient } = await load([
      {
        medicationSource: { id: 'source', document: null },
        medications: [
          medication('A', { patientId: 'a', treatmentDateUtc: '1', firstSeen }),
          medication('B', { patientId: 'a', treatmentDateUtc: '2', firstSeen: null }),
        ],
      },
    ]);
    const texts = medicationsPerPatient[0].medicationsPerDay.map(
      ({ medications }) => medications[0].firstSeenText,
    );
    // The parts are the end of the message key, the end of the key for the source type, and the
    // formatted day. An unknown first source gives an empty text, not a missing one.
    expect(texts).toEqual(['firstseen-warning prescription 03/01/2025', '']);
  });

  it('shows nothing for an empty source', async () => {
    expect(await load([])).toMatchObject({ id: 'source', medicationsPerPatient: [] });
  });
});
