import { randomUUID } from 'node:crypto';
import type { AppointmentModel } from '#api/appointment-records';
import { Bookings } from './bookings.ts';
import { ByOwner } from './by-owner.ts';
import { daysFromNow, instant } from './clock.ts';
import { addDemoAppointments } from './demo-appointments.ts';
import { addDemoMails } from './demo-mails.ts';
import { createDemoOwners } from './demo-owners.ts';
import { addDemoPatients } from './demo-patients.ts';
import { addDemoPaymentSources } from './demo-payment-sources.ts';
import { NO_FAULTS, type Faults } from './faults.ts';
import { OwnerId } from './identifiers.ts';
import { Mailbox } from './mailbox.ts';
import type { Owner } from './owner.ts';
import type { Patient } from './patients.ts';
import { PaymentProvider, type PaymentSource } from './payment-provider.ts';
import { Timeline } from './timeline.ts';
import { Uploads } from './uploads.ts';

export interface Session {
  readonly id: string;
  readonly token: string;
  readonly ownerId: string;
  readonly userAgent: string;
  lastSeenUtc: string;
}

export interface RegisteredPaymentSource {
  readonly source: PaymentSource;
  isFavorite: boolean;
}

/** Everything the backend knows. Each world stands alone, so that tests do not meet. */
export class World {
  readonly owners: Owner[] = createDemoOwners();
  readonly sessions = new Map<string, Session>();
  readonly patients = new ByOwner<Patient>();
  readonly appointments = new ByOwner<AppointmentModel>();
  readonly bookings = new Bookings();
  readonly paymentSources = new ByOwner<RegisteredPaymentSource>();
  readonly paymentProvider = new PaymentProvider();
  readonly timeline = new Timeline();
  readonly mailbox = new Mailbox();
  readonly uploads = new Uploads();
  readonly faults: Faults = { ...NO_FAULTS };

  constructor() {
    addDemoPatients(this);
    addDemoAppointments(this);
    addDemoPaymentSources(this);
    addDemoMails(this);
    addDemoSessions(this);
  }

  findOwner(email: string): Owner | undefined {
    const wanted = email.trim().toLowerCase();
    return this.owners.find(({ profile }) => profile.email.toLowerCase() === wanted);
  }

  startSession(owner: Owner, userAgent = '', lastSeenUtc = instant(Date.now())): string {
    const token = randomUUID();
    const session = { id: randomUUID(), token, ownerId: owner.id, userAgent, lastSeenUtc };
    this.sessions.set(token, session);
    return token;
  }

  endSessions(owner: Owner): void {
    for (const { token, ownerId } of this.sessions.values()) {
      if (ownerId === owner.id) this.sessions.delete(token);
    }
  }

  ownerOf(token: string): Owner | undefined {
    const session = this.sessions.get(token);
    if (session) session.lastSeenUtc = instant(Date.now());
    return session && this.owners.find(({ id }) => id === session.ownerId);
  }
}

const OTHER_DEVICES = [
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1',
  'Mozilla/5.0 (Windows NT 10.0; Win64; x64; rv:140.0) Gecko/20100101 Firefox/140.0',
];

/** Anna is logged in on two more devices. */
function addDemoSessions(world: World): void {
  const anna = world.owners.find(({ id }) => id === OwnerId.anna);
  if (!anna) return;
  OTHER_DEVICES.forEach((userAgent, index) =>
    world.startSession(anna, userAgent, daysFromNow(-1 - index * 12)),
  );
}
