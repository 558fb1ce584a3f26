import { HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { PatientBackendService } from '#api/patient';
import { OutcomeUnknownError } from '#api/request-failures';
import { provideAnotherSystem } from '#api/testing/demo-backend';
import { setFaults } from '#api/testing/demo-world';
import { startOfTomorrow } from '#base/dates/current-day';
import { DAY_MS } from '#base/dates/durations';
import { LoggingService } from '#base/logging-service';
import { ApplicationStateService } from '../../contracts/application-state-service';
import { CommonService } from '../../contracts/common-service';
import { PatientService, type WeightsChange } from '../../contracts/patient-service';
import { AnimalSpecificData } from '../../models/patients/animal-specific-data';
import { LivestockSpecificData } from '../../models/patients/livestock-specific-data';
import { PatientModel } from '../../models/patients/patient-model';
import {
  provideDemoSession,
  provideFakeBackend,
  startDemoSession,
} from '../../testing/demo-session';
import { DefaultPatientService } from './default-patient-service';
import { toPatientUpdateModel } from './to-patient-update-model';

const max = { name: 'Max', speciesText: 'Dog' };
const namesOf = (patients: PatientModel[]) => patients.map(({ name }) => name);

describe('DefaultPatientService', () => {
  const events = vi.fn();
  const service = () => TestBed.inject(PatientService);
  const providers = [
    provideDemoSession(),
    { provide: LoggingService, useValue: { error: vi.fn() } },
    { provide: PatientService, useClass: DefaultPatientService },
    { provide: ApplicationStateService, useValue: { raiseEventSpecific: events } },
    {
      provide: CommonService,
      useValue: {
        onSpecies: () => of([{ id: 'fish', resourceKey: 'a fish', isFoodProducingVisible: false }]),
        onBreeds: () => of([]),
      },
    },
  ];

  it('stores an animal without a species once, also if the backend leaves out what is empty', async () => {
    TestBed.configureTestingModule({ providers: [...providers, provideAnotherSystem()] });
    await startDemoSession();
    await service().getPatientsWithFilter();
    await setFaults({ failingPath: '/api/patient', lostAnswers: 1 });
    const { patientId } = await service().add({ name: 'Newt' });
    const stored = await service().getPatientsWithFilter();
    expect(stored.filter(({ name }) => name === 'Newt')).toMatchObject([{ patientId }]);
  });

  describe('with a backend', () => {
    let lists: PatientModel[][];

    beforeEach(async () => {
      events.mockClear();
      TestBed.configureTestingModule({ providers });
      await startDemoSession();
      lists = [];
      service()
        .onPatientsChanged()
        .subscribe((list) => lists.push(list));
    });

    it('announces the whole list, but shows only animals that are there', async () => {
      const [first] = await service().refreshPatients();
      await service().hidePatient(first);
      const everybody = lists[1];
      expect(everybody.find(({ patientId }) => patientId === first.patientId)?.isHidden).toBe(true);
      expect(namesOf(everybody)).toEqual(
        namesOf(everybody).toSorted((a, b) => (a ?? '').localeCompare(b ?? '')),
      );
      expect(events).toHaveBeenCalledTimes(2);
      expect(namesOf(await service().refreshPatients())).not.toContain(first.name);
      expect(namesOf(await service().refreshPatients(false, false))).toEqual(namesOf(everybody));
    });

    it('adds an animal, changes it, and keeps its birthday', async () => {
      const pet = PatientModel.fromNameAndBreed('Newt', null, 'Axolotl');
      pet.animalSpecificData = Object.assign(new AnimalSpecificData(), {
        dateOfBirth: new Date(2021, 4, 17),
      });
      const { patientId } = await service().add(pet);
      const saved = (await service().getPatientWithPatientId(patientId)) as PatientModel;
      expect(saved.animalSpecificData?.dateOfBirth).toEqual(new Date(2021, 4, 17));

      saved.name = 'Newton';
      await service().update(saved);
      expect(namesOf(lists[1])).toContain('Newton');
      await service().update({ name: 'Nobody' });
      expect(lists).toHaveLength(2);
    });

    it('shows what was saved also while the list cannot be read', async () => {
      const [pet] = await service().getPatientsWithFilter();
      const backend = TestBed.inject(PatientBackendService);
      const read = vi.spyOn(backend, 'getPatients');
      read.mockReturnValue(throwError(() => new Error('no connection')));
      const changes = { name: 'Zorro', avatarImage: null, isHidden: true };
      await service().update({ ...toPatientUpdateModel(pet), name: changes.name }, pet.patientId);
      await service().deleteAvatar(pet);
      await service().hidePatient(pet);
      const [shown] = lists.slice(-1);

      vi.spyOn(backend, 'create').mockReturnValueOnce(of({ patientId: 'newt' }));
      await service().add({ name: 'Newt', speciesId: 'fish', speciesText: undefined });
      expect(lists.at(-1)).toHaveLength(shown.length + 1);
      const species = { speciesId: 'fish', speciesText: null, speciesResourceKey: 'a fish' };
      expect(lists.at(-1)).toContainEqual(expect.objectContaining({ name: 'Newt', ...species }));

      read.mockRestore();
      const stored = await service().getPatientsWithFilter();
      expect(namesOf(stored)).toEqual(namesOf(shown));
      expect([stored.at(-1), shown.at(-1)]).toMatchObject([changes, changes]);
    });

    it('stores nothing twice when an answer is lost', async () => {
      const first = await service().add(max);
      await setFaults({ failingPath: '/api/patient', lostAnswers: 1 });
      const second = await service().add(max);
      expect(second.patientId).not.toBe(first.patientId);
      const names = namesOf(await service().getPatientsWithFilter());
      expect(names.filter((name) => name === 'Max')).toHaveLength(2);

      await setFaults({ failingPath: '/api/patient/weights', lostAnswers: 1 });
      const weight = {
        timeStampUtc: new Date().toISOString(),
        value: 4,
        userUsesPoundsInsteadOfKilograms: false,
        estimated: false,
      };
      const added = await service().createWeight(second.patientId, weight);
      expect(await service().getWeights(second.patientId)).toEqual([added]);
    });

    it('does not take a namesake for the animal that was not stored', async () => {
      await service().add(max);
      const lost = throwError(() => new HttpErrorResponse({ status: 504 }));
      vi.spyOn(TestBed.inject(PatientBackendService), 'create').mockReturnValueOnce(lost);
      await expect(service().add(max)).rejects.toBeInstanceOf(OutcomeUnknownError);
    });

    it('takes no weight of the future for the latest', async () => {
      const { patientId } = await service().add(max);
      const inOneYear = new Date(Date.now() + 365 * DAY_MS).toISOString();
      const laterToday = new Date(+startOfTomorrow() - 1).toISOString();
      const weigh = (value: number, timeStampUtc: string) =>
        service().createWeight(patientId, {
          value,
          timeStampUtc,
          userUsesPoundsInsteadOfKilograms: true,
          estimated: false,
        });
      const latest = async () =>
        (await service().getPatientWithPatientId(patientId))?.weight?.value;
      await weigh(60, inOneYear);
      expect(await latest()).toBeUndefined();
      // A day without a time is stored as its noon.
      await weigh(40.5, laterToday);
      expect(await latest()).toBe(40.5);
    });

    it('announces weights on their own, not with the list of patients', async () => {
      const { patientId } = (await service().getPatientsWithFilter())[0] as { patientId: string };
      const weight = { value: 4, userUsesPoundsInsteadOfKilograms: false, estimated: false };
      const before = await service().getWeights(patientId);
      const timeStampUtc = new Date().toISOString();
      const changes: WeightsChange[] = [];
      service()
        .onWeightsChanged()
        .subscribe((change) => changes.push(change));
      const added = await service().createWeight(patientId, { ...weight, timeStampUtc });
      expect(await service().getWeights(patientId)).toHaveLength(before.length + 1);
      await service().deleteWeight(patientId, added.id);
      expect(await service().getWeights(patientId)).toEqual(before);
      expect(changes).toEqual([
        { patientId, added },
        { patientId, deletedId: added.id },
      ]);
      expect(lists).toEqual([]);
    });
  });

  describe('with slow answers', () => {
    beforeEach(() =>
      TestBed.configureTestingModule({ providers: [...providers, provideFakeBackend()] }),
    );

    it('lets the latest of overlapping refreshes win', async () => {
      const lists: string[][] = [];
      service()
        .onPatientsChanged()
        .subscribe((list) => lists.push(namesOf(list) as string[]));
      const refreshes = [service().refreshPatients(), service().refreshPatients()];
      const [older, newer] = TestBed.inject(HttpTestingController).match(() => true);
      newer.flush([{ name: 'new' }]);
      older.flush([{ name: 'old' }]);
      await Promise.all(refreshes);
      expect(lists).toEqual([['new']]);
    });

    it('reports a write as a success when the refresh after it fails', async () => {
      const backend = TestBed.inject(HttpTestingController);
      const adding = service().add({ name: 'Newt' });
      backend.expectOne({ method: 'POST' }).flush({ patientId: 'newt' });
      const refresh = await vi.waitFor(() => backend.expectOne({ method: 'GET' }));
      refresh.flush('no', { status: 503, statusText: 'Unavailable' });
      expect(await adding).toEqual({ patientId: 'newt' });
    });

    it('asks for no patients without a request', async () => {
      expect(await service().getPatientsWithFilter([])).toEqual([]);
      expect(await service().getPatientWithPatientId('')).toBeNull();
      TestBed.inject(HttpTestingController).expectNone(() => true);
    });
  });

  it('offers the food-producing flag unless a species rules it out', async () => {
    TestBed.configureTestingModule({ providers });
    const isVisible = (id: string) => firstValueFrom(service().isFoodProducingVisible(id));
    expect([await isVisible('fish'), await isVisible('unknown')]).toEqual([false, true]);
  });

  const complete = { name: 'Bruno', speciesText: 'Dog', breedId: 'b', breedResourceKey: 'key' };
  const born = new Date(2020, 1, 1);
  const animal = Object.assign(new AnimalSpecificData(), { dateOfBirth: born, genderId: 'male' });
  const herd = Object.assign(new LivestockSpecificData(), { averageDateOfBirth: born });
  it.each([
    ['a complete animal', {}, true],
    ['a complete herd', { animalSpecificData: null, livestockSpecificData: herd }, true],
    ['an animal without gender', { animalSpecificData: { ...animal, genderId: null } }, false],
    [
      'a herd without birth date',
      { animalSpecificData: null, livestockSpecificData: new LivestockSpecificData() },
      false,
    ],
    ['an unknown species', { speciesText: null, speciesId: 'x' }, false],
  ])('knows whether practices will know enough about %s', (_, fields, expected) => {
    TestBed.configureTestingModule({ providers });
    const base = { ...complete, animalSpecificData: animal, ...fields };
    const patient = Object.assign(new PatientModel(), base);
    expect(service().validateRequiredPatientFields([patient])).toBe(expected);
  });
});
