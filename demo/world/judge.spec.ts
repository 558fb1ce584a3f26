import { randomUUID } from 'node:crypto';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { DEMO_PASSWORD } from '../data/owners.ts';
import { startDemoServer, type DemoServer } from '../server.ts';
import type { AppointmentOptionsModel } from '#api/appointment-records';
import type { FinanceInformationDto } from '#api/finances';
import type { OnlinePaymentOptionsDto } from '#api/online-payment';
import type { MedicalData } from '#api/patient-records';
import { DAY, instant } from './clock.ts';
import { AssignmentId, PatientId, PracticeId } from './identifiers.ts';

let server: DemoServer;
beforeAll(async () => (server = await startDemoServer({ port: 0 })));
afterAll(() => server.close());

/** A world of its own, and a function that logs in a device of the owner of most animals. */
function startWorld() {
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
    expect(answer.status, text).toBe(200);
    return (text ? JSON.parse(text) : null) as never;
  };
  const logIn = async () => {
    const ids = { clientId: randomUUID(), whiteLabelId: randomUUID() };
    const owner = { email: 'anna@example.org', password: DEMO_PASSWORD };
    const { token } = await send('POST', 'api/account/login', { ...owner, ...ids });
    return (method: string, path: string, body?: unknown) => send(method, path, body, token);
  };
  return { logIn, findings: (): Promise<string[]> => send('GET', 'demo/findings') };
}

type Device = Awaited<ReturnType<ReturnType<typeof startWorld>['logIn']>>;

const patientId = PatientId.mimi;
const medicalData = `api/patient/medical-data`;

/** At the first free time, for which the practice has two employees. */
async function book(device: Device): Promise<void> {
  const veterinarianId = PracticeId.park;
  const range = {
    startUtc: instant(Date.now() + 30 * DAY),
    endUtc: instant(Date.now() + 40 * DAY),
  };
  const wish = { veterinarianId, patientIds: [patientId], appointmentsToIgnore: [], ...range };
  const options: AppointmentOptionsModel = await device('POST', 'api/appointments/options', wish);
  const { slotId } = options.timeSlots[0];
  const appointmentsToCreate = [{ slotId, patientId, linkages: [], reason: '' }];
  await device('POST', 'api/appointments/change', { veterinarianId, appointmentsToCreate });
}

const checkIn = (device: Device) =>
  device('POST', 'api/self-check-in', { patientIds: [patientId], veterinarianId: PracticeId.park });

/** Asks for the first invoice to be paid; each device as often as it is named. */
async function pay(...devices: readonly Device[]): Promise<void> {
  const { invoices }: FinanceInformationDto = await devices[0]('GET', 'api/finance');
  const options: OnlinePaymentOptionsDto = await devices[0]('GET', 'api/onlinepayment/options');
  const [{ paymentMethodId: paymentMethod }] = options.creditCards;
  const invoiceId = invoices[0].mostRecent.id;
  const payment = { invoiceId, source: null, paymentMethod, paymentIntent: null };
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
  await device('PUT', medicalData, { ...stored, intolerancesOrAllergies: [allergy] });
}

const record = (device: Device, time: number) =>
  device(
    'PATCH',
    `api/assignment/${AssignmentId.therapyToday}/perform?performedDateUtc=${instant(time)}`,
  );

it.each<[string, (one: Device, other: Device) => Promise<unknown>, RegExp?]>([
  ['one appointment', book],
  ['a second appointment at that time', (one) => book(one).then(() => book(one)), /two app/],
  ['two check-ins', (one, other) => checkIn(one).then(() => checkIn(other))],
  ['a payment that a stale device asks for too', pay],
  ['a payment that a device repeats', (one) => pay(one, one), /paid twice/],
  [
    'an allergy that its owner deletes',
    async (one, other) => {
      await addAllergy(one);
      const stored = await load(other);
      await other('PUT', medicalData, { ...stored, intolerancesOrAllergies: [] });
    },
  ],
  [
    'an allergy that a stale save removes',
    async (one, other) => {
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
      await other('GET', 'api/assignment');
      await record(other, Date.now());
    },
  ],
  [
    'a dose that two devices record',
    (one, other) => record(one, Date.now() - DAY).then(() => record(other, Date.now())),
    /dose of .* overwritten/,
  ],
])('judges %s', async (_, act, finding) => {
  const { logIn, findings } = startWorld();
  await act(await logIn(), await logIn());
  expect(await findings()).toEqual(finding ? [expect.stringMatching(finding)] : []);
});
