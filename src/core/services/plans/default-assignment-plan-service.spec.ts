/*
 * Tests the plan and task services in two set-ups. The first runs against a fake HTTP backend
 * whose requests the tests answer by hand, while the neighbouring services are the shared mocks in
 * lookups, so a test can see exactly which references were fetched. The second leaves that backend
 * out, starts a demo session and drives longer flows of listing, performing, replacing and
 * archiving. The mocks live at module level, so their recorded calls have to be cleared before
 * each test.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import type { MedicationDto } from '#api/medication';
import type { PlanCreateModel, PlanDetailDto, PlanDto } from '#api/plan';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { LoggingService } from '#base/logging-service';
import { notNull } from '#base/presence';
import { AppointmentService } from '../../contracts/appointment-service';
import { AssignmentPlanService } from '../../contracts/assignment-plan-service';
import { CommonService } from '../../contracts/common-service';
import { MedicationPlanService } from '../../contracts/medication-plan-service';
import { MedicationService } from '../../contracts/medication-service';
import { PatientService } from '../../contracts/patient-service';
import { VeterinarianService } from '../../contracts/veterinarian-service';
import { isAssignmentModel } from '../../models/assignments/assignment-list-item';
import { PatientModel } from '../../models/patients/patient-model';
import type { PlanModel } from '../../models/plans/plan-model';
import { AssignmentType } from '../../models/type-identifiers/assignment-type';
import { PlanType } from '../../models/type-identifiers/plan-type';
import {
  provideDemoSession,
  provideFakeBackend,
  startDemoSession,
} from '../../testing/demo-session';
import { DefaultAssignmentPlanService } from './default-assignment-plan-service';
import { DefaultMedicationPlanService } from './default-medication-plan-service';
import { ReferenceLookup } from './reference-lookup';

/**
 * Records with nothing but an id, which is what the lookup matches on. A missing id list gives an
 * empty result.
 */
const named = (ids: readonly string[] = []) => ids.map((id) => ({ id }));
/**
 * The mocks with ids echo one record per requested id. Veterinarians and patients answer with
 * promises and the rest with observables, because ReferenceLookup uses the former directly and
 * wraps the latter in firstValueFrom. Units and routes take no ids and return their whole list.
 */
const lookups = {
  veterinarians: vi.fn(async (ids: string[]) => named(ids)),
  appointments: vi.fn(({ filterAppointmentIds }) => of(named(filterAppointmentIds))),
  patients: vi.fn(async (ids: string[]) => ids.map((patientId) => new PatientModel({ patientId }))),
  medications: vi.fn((ids: string[]) => of(named(ids))),
  units: vi.fn(() => of([{ id: 'piece', resourceKey: 'piece' }])),
  routes: vi.fn(() => of([{ id: 'oral', resourceKey: 'oral' }])),
};
/**
 * Maps the name of each mock that was called to its arguments, flattened by one level: a single
 * call with ['bruno'] gives patients: [['bruno']], and a second call would add a second entry.
 * Mocks without calls are left out, so comparing the whole object also proves that no other kind
 * was fetched.
 */
const callsOf = () =>
  Object.fromEntries(
    Object.entries(lookups)
      .filter(([, lookup]) => lookup.mock.calls.length)
      .map(([name, lookup]) => [name, lookup.mock.calls.flat()]),
  );

/**
 * The fake HTTP backend is not in this list because only the first group of tests adds it.
 * ReferenceLookup has to be named, as it is not provided in root.
 */
const providers = [
  provideDemoSession(),
  ReferenceLookup,
  { provide: LoggingService, useValue: { error: vi.fn() } },
  { provide: AssignmentPlanService, useClass: DefaultAssignmentPlanService },
  { provide: MedicationPlanService, useClass: DefaultMedicationPlanService },
  { provide: VeterinarianService, useValue: { getVeterinariansById: lookups.veterinarians } },
  { provide: AppointmentService, useValue: { getAppointments: lookups.appointments } },
  { provide: PatientService, useValue: { getPatientsWithFilter: lookups.patients } },
  { provide: MedicationService, useValue: { getMedicationsByIds: lookups.medications } },
  {
    provide: CommonService,
    useValue: {
      onMedicationUnits: lookups.units,
      onMedicationRoutesOfAdministration: lookups.routes,
    },
  },
];

// mockClear drops the recorded calls but keeps the implementations, which later tests still need.
beforeEach(() => Object.values(lookups).forEach((lookup) => lookup.mockClear()));

describe('DefaultAssignmentPlanService', () => {
  const service = () => TestBed.inject(AssignmentPlanService);
  const backend = () => TestBed.inject(HttpTestingController);
  // expectOne throws as long as no request matches, and waitFor tries again until one does.
  // Matching the end of the URL leaves the host open.
  const nextRequest = (path: string) =>
    vi.waitFor(() => backend().expectOne(({ url }) => url.endsWith(path)));

  const dose: PlanDetailDto = {
    typeIdentifier: 'PlanMedicationDetails',
    medicationId: 'drops',
    medicationUnitId: 'piece',
    routeOfAdministrationId: 'oral',
  } as PlanDetailDto;
  // The records have no tasks of their own, so the references to look up come from the given
  // details alone.
  const record = (...additionalDetails: PlanDetailDto[]) =>
    ({
      id: 'plan',
      typeId: PlanType.MedicationPlan,
      createdUtc: '2025-03-01T00:00:00.000Z',
      additionalDetails,
      assignments: [],
    }) as unknown as PlanDto;

  const load = async (plans: PlanDto[], knownData = {}): Promise<PlanModel[]> => {
    // Kept as a pending promise: awaiting it here would hang, since it settles only after the
    // request below has been answered.
    const loaded = service().getPlans([], [], false, knownData);
    (await nextRequest('/api/plan')).flush(plans);
    return loaded;
  };

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [...providers, provideFakeBackend()] });
    // The service shares and replays the task types, so this one answer serves each later lookup
    // of the test. Without it, building a plan model would wait for a type request that nobody
    // answers.
    service().fetchAssignmentTypeModels().subscribe();
    const types = await nextRequest('/api/assignment-type');
    types.flush([{ id: AssignmentType.Medication, canOverrideDate: true }]);
  });

  it('fetches each kind of reference once, and task types never again', async () => {
    const patient: PlanDetailDto = { typeIdentifier: 'PlanPatientDetails', patientId: 'bruno' };
    const [plan] = await load([record(dose, patient), record(dose, patient)]);
    // Both plans name the same medication and patient, yet each mock shows one call with one id.
    // Veterinarians and appointments are absent because no detail refers to them.
    expect(callsOf()).toEqual({
      patients: [['bruno']],
      medications: [['drops']],
      units: expect.anything(),
      routes: expect.anything(),
    });
    expect(plan).toMatchObject({
      patient: { patientId: 'bruno' },
      medicationUnit: { resourceKey: 'piece' },
      medicationRouteOfAdministration: { resourceKey: 'oral' },
    });
    expect(plan.canOverrideDate()).toBe(true);
    // verify fails on a request that is still open, so a second fetch of the task types would show
    // up here.
    backend().verify();
  });

  it('hands on what the caller knows, units and routes as well', async () => {
    const item = (id: string) => ({ id, resourceKey: `known ${id}` }) as ReferenceDataItemDto;
    const medications = [{ id: 'drops' } as MedicationDto];
    const known = { medications, medicationUnits: [item('piece')] };
    const [plan] = await load([record(dose)], known);
    // Medications and units cover all ids in the dose, so the routes are the only kind left to
    // fetch.
    expect(Object.keys(callsOf())).toEqual(['routes']);
    // toBe compares identity: the model has to carry the caller's own object, not a fetched copy
    // with the same id.
    expect(plan.medication).toBe(medications[0]);
    expect(plan.medicationUnit?.resourceKey).toBe('known piece');
    expect(plan.medicationRouteOfAdministration?.resourceKey).toBe('oral');
  });

  it('reports a saved plan as saved when only its references fail to load', async () => {
    // Fails for one call only. The save is answered normally, so the error hits the lookup after
    // it, and the service has to fall back to a model built from the record.
    lookups.medications.mockReturnValueOnce(throwError(() => new Error('offline')));
    const saved = service().createAssignmentPlan({} as PlanCreateModel);
    backend().expectOne({ method: 'POST' }).flush(record(dose));
    expect(await saved).toMatchObject({ id: 'plan', additionalDetails: [dose] });
  });

  it('asks for no plans without a request', async () => {
    // An empty id list is answered without the backend, and verify confirms that nothing was sent.
    expect(await service().getPlansByIds([])).toEqual([]);
    backend().verify();
  });

  it.each([
    ['performed', new Date('2025-03-01T08:00:00Z'), 'performedDateUtc=2025-03-01T08:00:00.000Z'],
    ['not done', null, ''],
  ])('tells the backend that a task was %s', async (_, date, query) => {
    const performed = service().performAssignment('task', date);
    const sent = await nextRequest('/api/assignment/task/perform');
    // Decoding keeps the comparison independent of how the parameters are escaped. For a null date
    // the parameter is left out, so the query is empty.
    expect(decodeURIComponent(sent.request.params.toString())).toBe(query);
    sent.flush(null);
    await performed;
  });
});

describe('with the demo backend', () => {
  beforeEach(async () => {
    TestBed.configureTestingModule({ providers });
    await startDemoSession();
  });

  it('lists tasks before groups, each with its references', async () => {
    const types = Object.values(AssignmentType);
    const items = await TestBed.inject(AssignmentPlanService).getAssignmentList(types);
    const firstGroup = items.findIndex((item) => !isAssignmentModel(item));
    // Above zero rules out two cases at once: -1, when there is no group at all, and 0, when no
    // task comes before the groups. The next check then rules out a task behind the first group.
    expect(firstGroup).toBeGreaterThan(0);
    expect(items.slice(firstGroup).some(isAssignmentModel)).toBe(false);
    // Comparing the filtered list with an empty one makes a failure print the items that lack a
    // patient.
    expect(items.filter(({ patient }) => !patient)).toEqual([]);
  });

  it('reads tasks again with their appointments, single and grouped ones, done or not', async () => {
    const service = TestBed.inject(AssignmentPlanService);
    const types = Object.values(AssignmentType);
    const listed = (await service.getAssignmentList(types)).flatMap((item) =>
      isAssignmentModel(item) ? [item] : item.assignments,
    );
    // One grouped task with an appointment and one performed task outside a group. A search
    // without a hit is dropped by notNull, so the length check fails instead of the loop quietly
    // running over fewer cases.
    const wanted = [
      listed.find((task) => task.groupId && task.appointment),
      listed.find((task) => !task.groupId && task.isPerformed()),
    ].filter(notNull);
    expect(wanted).toHaveLength(2);
    for (const task of wanted) {
      // The service asks by type and patient, which can match more tasks than the wanted one. The
      // rest element proves that those were filtered out.
      const [stored, ...others] = await service.getAssignments([task]);
      expect(stored).toMatchObject({ id: task.id, performedDateUtc: task.performedDateUtc });
      expect(stored.appointment?.id).toBe(task.appointment?.id);
      expect(others).toEqual([]);
    }
  });

  it('performs a dose, replaces a plan and archives it', async () => {
    const service = TestBed.inject(MedicationPlanService);
    // Only a plan with an open task has a dose left to perform.
    const active = (await service.getMedicationPlansByPatientIds([], false)).filter(
      (plan) => plan.getUnPerformedAssignments().length > 0,
    );
    const plan = active[0];
    const { id } = plan.getUnPerformedAssignments()[0];
    await service.performAssignment(id, new Date());
    // Fetched again so that the check sees what was stored, not the model already in hand.
    const [changed] = await service.getPlansByIds([plan.id]);
    expect(changed.getAssignmentById(id)?.isPerformedAndHandled()).toBe(true);

    const medicationId = plan.medication?.id ?? '';
    const replaced = await service.updateAssignmentPlan(plan.id, {
      name: 'Shorter',
      typeId: plan.typeId,
      appointmentAfterEnd: false,
      details: plan.additionalDetails,
      assignments: [
        { dateUtc: new Date().toISOString(), name: 'Dose', typeId: AssignmentType.Medication },
      ],
    });
    expect(replaced.getAssignments()).toHaveLength(1);
    await service.archiveAssignmentPlan(replaced.id);
    // Archived plans are included, and none of the plans for this medication may still be active.
    // That covers the replaced plan as well as its successor.
    const plans = await service.getMedicationPlansByMedicationIds([medicationId], true);
    expect(plans.filter((one) => one.isActive())).toEqual([]);
  });

  it('remembers that a medication has to be picked up', async () => {
    const service = TestBed.inject(MedicationPlanService);
    const [plan] = await service.getMedicationPlansByPatientIds([]);
    const { medicationId, routeOfAdministrationId, medicationUnitId } =
      plan.getPlanMedicationDetailsModel() as NonNullable<
        ReturnType<PlanModel['getPlanMedicationDetailsModel']>
      >;
    const created = await service.createMedicationPickUpAssignment(
      medicationId,
      routeOfAdministrationId,
      medicationUnitId,
      new Date(),
    );
    // No patient or veterinarian is passed, so the medication is the only detail.
    expect(created.additionalDetails).toHaveLength(1);
    const found = await service.getMedicationPickUpAssignment(medicationId);
    expect(found.map(({ id }) => id)).toContain(created.id);
  });
});
