/*
 * Tests what the demo reports as findings by sending real requests to a running demo server. All
 * tests share one server, but each gets a world of its own from `startWorld`, logs in devices
 * there, lets them act and reads the findings at the end. The order of requests matters: what a
 * device has read or sent before it writes decides whether the write counts as a finding.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { DEMO_PASSWORD } from '../data/owners.ts';
import { startDemoServer, type DemoServer } from '../server.ts';
import type { AppointmentOptionsModel } from '#api/appointment-records';
import type { AssignmentDto } from '#api/assignment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import type { FinanceInformationDto } from '#api/finances';
import type { OnlinePaymentOptionsDto } from '#api/online-payment';
import type { MedicalData } from '#api/patient-records';
import type { PlanDto } from '#api/plan';
import { DAY, instant } from './clock.ts';
import { AssignmentId, PatientId, PlanId, PracticeId } from './identifiers.ts';

let server: DemoServer;
beforeAll(async () => (server = await startDemoServer({ port: 0 })));
afterAll(() => server.close());

/**
 * The status that stands for a lost answer: `loseAnswer` has the server fail with it, and `send`
 * accepts it as an expected outcome.
 */
const LOST = 504;

/** A world of its own, and a function that logs in a device of the owner of most animals. */
function startWorld() {
  // A random identifier for each world keeps the bookings and payments of one test out of
  // another's findings.
  const address = `${server.url}/worlds/${randomUUID()}`;
  const send = async (method: string, path: string, body?: unknown, token?: string) => {
    const answer = await fetch(`${address}/${path}`, {
      method,
      body: JSON.stringify(body),
      headers: {
        'api-version': '15',
        ...(body ? { 'content-type': 'application/json' } : {}),
        ...(token ? { authorization: token } : {}),
      },
    });
    const text = await answer.text();
    // The response text serves as the assertion message, so an unexpected status shows what the
    // server said.
    expect([200, 204, LOST], text).toContain(answer.status);
    // A lost answer and an empty body both become null. The cast to `never` lets each caller
    // assign the result to its own type, unchecked.
    return (answer.ok && text ? JSON.parse(text) : null) as never;
  };
  // Exactly one change is carried out without its answer arriving. The path is compared in full,
  // so it needs the leading slash that paths passed to `send` leave out.
  const loseAnswer = (failingPath: string) =>
    send('POST', 'demo/control', { failingPath, failingStatus: LOST, lostAnswers: 1 });
  // Each call is a further device of the same owner, with its own token. What one device has
  // learned is therefore not known to the other.
  const logIn = async () => {
    const ids = { clientId: randomUUID(), whiteLabelId: randomUUID() };
    const owner = { email: 'anna@example.org', password: DEMO_PASSWORD };
    const { token } = await send('POST', 'api/account/login', { ...owner, ...ids });
    return (method: string, path: string, body?: unknown) => send(method, path, body, token);
  };
  return { logIn, loseAnswer, findings: (): Promise<string[]> => send('GET', 'demo/findings') };
}

type Device = Awaited<ReturnType<ReturnType<typeof startWorld>['logIn']>>;

const patientId = PatientId.mimi;
const medicalData = `api/patient/medical-data`;

/** At a day's first free time, for which the practice has two employees. A later one may be contested. */
async function book(device: Device, ...taskIds: readonly string[]): Promise<void> {
  const veterinarianId = PracticeId.park;
  // Rounding down to whole days gives midnight in UTC. The range of days 30 to 40 is thus the same
  // for calls on the same day, and repeated bookings aim at the same first slot.
  const midnight = Math.floor(Date.now() / DAY) * DAY;
  const range = {
    startUtc: instant(midnight + 30 * DAY),
    endUtc: instant(midnight + 40 * DAY),
  };
  const wish = { veterinarianId, patientIds: [patientId], appointmentsToIgnore: [], ...range };
  const options: AppointmentOptionsModel = await device('POST', 'api/appointments/options', wish);
  const { slotId } = options.timeSlots[0];
  const linkages = taskIds.map((id) => ({ id, typeIdentifier: AppointmentLinkageType.Assignment }));
  const appointmentsToCreate = [{ slotId, patientId, linkages, reason: '' }];
  await device('POST', 'api/appointments/change', { veterinarianId, appointmentsToCreate });
}

/** Asks for the first invoice to be paid; each device as often as it is named. */
async function pay(...devices: readonly Device[]): Promise<void> {
  const { invoices }: FinanceInformationDto = await devices[0]('GET', 'api/finance');
  const options: OnlinePaymentOptionsDto = await devices[0]('GET', 'api/onlinepayment/options');
  const [{ paymentMethodId: paymentMethod }] = options.creditCards;
  const invoiceId = invoices[0].mostRecent.id;
  const payment = { invoiceId, source: null, paymentMethod, paymentIntent: null };
  // One after the other, so that a payment is complete before the next is asked for. The invoice
  // was read only once, so later requests refer to the same version.
  for (const device of devices) await device('POST', 'api/onlinepayment', payment);
}

const load = (device: Device): Promise<MedicalData> =>
  device('GET', `${medicalData}?patientId=${patientId}`);

async function addAllergy(device: Device): Promise<void> {
  const stored = await load(device);
  const allergy = {
    id: randomUUID(),
    notes: null,
    sortOrder: null,
    intoleranceOrAllergyId: null,
    intoleranceOrAllergyResourceKey: null,
    customText: 'Penicillin',
  };
  // Medical data is saved as a whole, so everything else that was loaded has to be sent back along
  // with the new list.
  await device('PUT', medicalData, { ...stored, intolerancesOrAllergies: [allergy] });
}

/**
 * The time given here is the mark by which the judge recognises the recorded dose, so recording
 * another time replaces that mark.
 */
const record = (device: Device, time: number) =>
  device(
    'PATCH',
    `api/assignment/${AssignmentId.therapyToday}/perform?performedDateUtc=${instant(time)}`,
  );

const getPlan = (device: Device): Promise<PlanDto> =>
  device('GET', `api/plan/${PlanId.painkiller}/latest`);

/** The last dose, so that none of its day has been given. Without a time it is marked as not done. */
async function recordLast(device: Device, time?: number): Promise<void> {
  const { assignments } = await getPlan(device);
  const performed = time ? `?performedDateUtc=${instant(time)}` : '';
  await device('PATCH', `api/assignment/${assignments.at(-1)?.id}/perform${performed}`);
}

/** Replaces the reminder plan by one for the same doses, from tomorrow on. */
async function changePlan(device: Device, isWanted = (_: AssignmentDto) => true): Promise<void> {
  const { id, name, typeId, additionalDetails: details, assignments } = await getPlan(device);
  // Times are compared as strings, which needs the same format on both sides. The copies leave out
  // identifiers and whether a dose was handled, so a dose that was given is sent like one that is
  // due.
  const doses = assignments
    .filter((dose) => dose.dateUtc > instant(Date.now() + DAY) && isWanted(dose))
    .map(({ name, typeId, dateUtc }) => ({ name, typeId, dateUtc }));
  const plan = { name, typeId, details, assignments: doses, appointmentAfterEnd: true };
  await device('PUT', `api/plan/${id}`, plan);
}

type Act = (one: Device, other: Device, loseAnswer: (path: string) => Promise<void>) => unknown;

// Each row has a name, the actions and, where a finding is expected, its pattern. A row without a
// pattern demands that there are no findings.
it.each<[string, Act, RegExp?]>([
  ['one appointment', (one) => book(one)],
  ['a second appointment at that time', (one) => book(one).then(() => book(one))],
  [
    'a second appointment after a lost answer',
    async (one, _, loseAnswer) => {
      // The first booking takes place, but the device hears nothing of it. The second then takes
      // the same time for the same animal, which is the repetition to be found.
      await loseAnswer('/api/appointments/change');
      await book(one);
      await book(one);
    },
    /appointment of .* booked again/,
  ],
  [
    'a second appointment for a task',
    async (one, other) => {
      await book(one, AssignmentId.woundCheck);
      // This answer tells the second device of the appointment, so replacing it is a deliberate
      // act. The next case omits the request and expects a finding.
      await other('GET', 'api/assignment');
      await book(other, AssignmentId.woundCheck);
    },
  ],
  [
    'a second appointment for a task by a stale device',
    async (one, other) => {
      await book(one, AssignmentId.woundCheck);
      await book(other, AssignmentId.woundCheck);
    },
    /appointment for .* overwritten/,
  ],
  ['a payment that a stale device asks for too', (one, other) => pay(one, other)],
  ['a payment that a device repeats', (one) => pay(one, one), /paid twice/],
  [
    'an allergy that its owner deletes',
    async (one, other) => {
      await addAllergy(one);
      // Loading makes the allergy known to this device before it saves the list without it, so the
      // removal is no finding.
      const stored = await load(other);
      await other('PUT', medicalData, { ...stored, intolerancesOrAllergies: [] });
    },
  ],
  [
    'an allergy that a stale save removes',
    async (one, other) => {
      // Has to come before `addAllergy`: the copy must lack the allergy, so that saving it removes
      // an entry this device has never seen.
      const stale = await load(other);
      await addAllergy(one);
      await other('PUT', medicalData, stale);
    },
    /entry of Mimi .* overwritten/,
  ],
  [
    'a dose whose time its owner corrects',
    async (one, other) => {
      await record(one, Date.now() - DAY);
      // With this answer the second device knows the recorded time that it goes on to replace; the
      // next case does without it.
      await other('GET', 'api/assignment');
      await record(other, Date.now());
    },
  ],
  [
    'a dose that two devices record',
    (one, other) => record(one, Date.now() - DAY).then(() => record(other, Date.now())),
    /dose of .* overwritten/,
  ],
  [
    'a changed plan without the dose that was given',
    async (one) => {
      await recordLast(one, Date.now());
      // The given dose stays in the former plan only, so no dose stands in two plans.
      await changePlan(one, ({ handled }) => !handled);
    },
  ],
  [
    'a changed plan with a dose that was given',
    async (one) => {
      await recordLast(one, Date.now());
      // Without a filter the given dose is copied too and is due again in the new plan.
      await changePlan(one);
    },
    /two plans: given and due/,
  ],
])('judges %s', async (_, act, finding) => {
  const { logIn, loseAnswer, findings } = startWorld();
  await act(await logIn(), await logIn(), loseAnswer);
  // The whole list is compared, so a second, unexpected finding fails the test as well.
  expect(await findings()).toEqual(finding ? [expect.stringMatching(finding)] : []);
});

it('judges a dose that is marked as not done because it was so in the former plan', async () => {
  const { logIn, findings } = startWorld();
  const device = await logIn();
  // Without a time the dose is handled but has no date of performance, which the judge words as
  // "not done".
  await recordLast(device);
  await changePlan(device);
  // Now the copy in the new plan is marked too. The pair changes from "not done and due" to "not
  // done and not done", and as the judge reports each wording it did not have before the request,
  // a second finding appears.
  await recordLast(device);
  expect(await findings()).toEqual([
    expect.stringMatching(/two plans: not done and due/),
    expect.stringMatching(/two plans: not done and not done/),
  ]);
});
