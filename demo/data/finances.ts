import type { InvoiceDto, InvoiceVersionsDto } from '#api/finances';
import { DunningState } from '#core/models/type-identifiers/dunning-state';
import { atTime } from '../world/clock.ts';
import { addPdf } from '../world/documents.ts';
import { OwnerId, PatientId, PracticeId } from '../world/identifiers.ts';
import { addInvoice, addInvoiceVersion, type InvoiceItem } from '../world/invoices.ts';
import type { Owner } from '../world/owner.ts';
import type { World } from '../world/world.ts';

const year = new Date().getFullYear();

interface DemoInvoice {
  readonly number: string;
  readonly days: number;
  readonly items: readonly InvoiceItem[];
  readonly patientId?: string;
  readonly veterinarianId?: string;
  /** The invoice's later changes, each with its day. */
  readonly steps?: readonly (readonly [days: number, change: Partial<InvoiceDto>])[];
  readonly attachedMessage?: InvoiceDto['attachedMessage'];
}

export const PAID_ONLINE = { alreadyPaidViaKalmio: true, lastPaymentSuccessful: true };
const dunned = (level: 1 | 2 | 3): Partial<InvoiceDto> => ({
  dunningStateId: DunningState[`Level${level}`],
  dunningStateResourceKey: `kalmio.dunningstate.level${level}`,
  isDunningLetter: true,
});

/** Every state that an invoice can be in. */
const ANNAS_INVOICES: readonly DemoInvoice[] = [
  {
    number: `${year}-0431`,
    days: -2,
    items: [
      ['Treatment of the wound', 6420],
      ['Metamizole 500 mg, 15 tablets', 1480],
      ['Protective collar', 740],
    ],
  },
  {
    number: `${year}-0418`,
    days: -12,
    items: [
      ['Ultrasound of the abdomen', 9638],
      ['Examination', 2362],
    ],
    steps: [[-8, { paidAmount: 20 }]],
  },
  {
    number: `${year}-0409`,
    days: -15,
    items: [['Laboratory', 5890]],
    steps: [[-3, PAID_ONLINE]],
  },
  {
    number: `${year}-0402`,
    days: -18,
    items: [['Follow-up examination', 3150]],
    steps: [[-6, { lastPaymentSuccessful: false }]],
  },
  { number: `${year}/0398`, days: -21, items: [['Worming tablets', 1290]] },
  { number: `${year}-0377`, days: -25, items: [['Food taken back', -2500]] },
  // Open, but not payable here: one practice offers no online payment, the other is inactive.
  {
    number: 'H-20817',
    days: -33,
    items: [['Emergency consultation', 9800]],
    veterinarianId: PracticeId.harbour,
  },
  {
    number: 'OM-1142',
    days: -38,
    items: [['Flea treatment', 2750]],
    patientId: PatientId.rex,
    veterinarianId: PracticeId.inactive,
  },
  {
    number: `${year}-0350`,
    days: -45,
    items: [
      ['Examination', 2362],
      ['Maropitant 10 mg/ml, 3 ml', 1870],
    ],
    steps: [
      [-43, PAID_ONLINE],
      [-40, { paidAmount: 42.32, paymentWasReceivedByVet: true }],
    ],
  },
  {
    number: `${year}-0291`,
    days: -70,
    items: [['Nail clipping', 1400]],
    patientId: PatientId.rex,
    steps: [[-69, { canceled: true }]],
  },
  {
    number: `${year}-0266`,
    days: -80,
    items: [
      ['Dental cleaning', 14300],
      ['Anaesthetic', 6150],
    ],
    patientId: PatientId.rex,
    steps: [
      [-50, dunned(1)],
      [-35, dunned(2)],
      [-20, dunned(3)],
    ],
  },
];

const JONASS_INVOICES: readonly DemoInvoice[] = [
  {
    number: `${year}-0425`,
    days: -5,
    patientId: PatientId.luna,
    veterinarianId: PracticeId.linden,
    items: [
      ['Allgemeine Untersuchung', 2362],
      ['Röntgen, zwei Aufnahmen', 7240],
      ['Carprofen 50 mg, 20 Kautabletten', 1990],
    ],
  },
];

export function addDemoFinances(world: World): void {
  for (const owner of world.owners) {
    if (owner.id === OwnerId.anna) {
      for (const invoice of ANNAS_INVOICES) addDemoInvoice(world, owner, invoice);
      addDemoStatement(world, owner);
    }
    if (owner.id === OwnerId.jonas) {
      for (const invoice of JONASS_INVOICES) addDemoInvoice(world, owner, invoice);
    }
  }
}

export function addDemoInvoice(world: World, owner: Owner, demo: DemoInvoice): InvoiceVersionsDto {
  const { number: invoiceNumber, days, items, steps = [], attachedMessage = null } = demo;
  const { patientId = PatientId.bello, veterinarianId = PracticeId.park } = demo;
  const createdUtc = atTime(days, 17);
  const draft = { invoiceNumber, createdUtc, veterinarianId, patientIds: [patientId], items };
  const invoice = addInvoice(world, owner, { ...draft, state: { attachedMessage } });
  for (const [day, change] of steps) {
    const sent = { createdUtc: atTime(day, 12), veterinarianId };
    const letter = change.isDunningLetter && {
      document: addPdf(world, owner, sent, {
        headline: `Reminder for invoice ${invoiceNumber}`,
        lines: ['We have not received your payment yet.', 'Please pay within 14 days.'],
      }),
    };
    addInvoiceVersion(world, invoice, { createdUtc: sent.createdUtc, ...change, ...letter });
  }
  return invoice;
}

function addDemoStatement(world: World, owner: Owner): void {
  const sent = { veterinarianId: PracticeId.park, createdUtc: atTime(-28, 8) };
  world.statements.of(owner).push({
    id: world.newId(),
    veterinarianId: PracticeId.park,
    mentionedVeterinarianIds: [],
    dateCurrentUtc: sent.createdUtc,
    datePreviousUtc: atTime(-120, 8),
    balanceCurrent: 204.5,
    balancePrevious: 0,
    sumDebt: 246.82,
    sumPayment: 42.32,
    currencyAsIso4217: 'EUR',
    attachedMessage: null,
    document: addPdf(world, owner, sent, {
      headline: 'Statement of account',
      lines: [
        'Balance before\t€0.00',
        'Charges\t€246.82',
        'Payments\t€42.32',
        '',
        'Balance now\t€204.50',
      ],
    }),
  });
}
