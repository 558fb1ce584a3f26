import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { PatientBackendService } from '#api/patient';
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
        onSpecies: () => of([{ id: 'fish', isFoodProducingVisible: false }]),
        onBreeds: () => of([]),
      },
    },
  ];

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

    it('announces a saved change also when the list cannot be read at once', async () => {
      const [pet] = await service().refreshPatients();
      const backend = TestBed.inject(PatientBackendService);
      vi.spyOn(backend, 'getPatients').mockReturnValueOnce(
        throwError(() => new Error('no connection')),
      );
      await service().hidePatient(pet);
      expect(lists.at(-1)).toEqual(await service().getPatientsWithFilter());
      expect(lists).toHaveLength(2);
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

    it('reports a write as a success when each refresh after it fails', async () => {
      const backend = TestBed.inject(HttpTestingController);
      const adding = service().add({ name: 'Newt' });
      backend.expectOne({ method: 'POST' }).flush({ patientId: 'newt' });
      for (let attempt = 1; attempt <= 3; attempt++) {
        const find = () => backend.expectOne({ method: 'GET' });
        const refresh = await vi.waitFor(find, { timeout: 10_000 });
        refresh.flush('no', { status: 503, statusText: 'Unavailable' });
      }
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
