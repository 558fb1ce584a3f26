/*
 * Holds everything that the demo backend remembers, in memory and in one object. The field
 * initialisers create the collections, then the constructor passes the world to one seeding
 * function after another, which fill it. Later callers reach the collections directly, and use the
 * methods for identifiers and for sessions. A session leads from a token to an owner: it is stored
 * at login, looked up by its token, and removed together with the owner's others.
 */
import { randomUUID } from 'node:crypto';
import type { AppointmentModel } from '#api/appointment-records';
import type { AssignmentDto } from '#api/assignment-records';
import type { InvoiceVersionsDto, StatementDto } from '#api/finances';
import type { MedicationDto } from '#api/medication';
import type { ViewerSession } from '../documents/viewer.ts';
import { Bookings } from './bookings.ts';
import { ByOwner } from './by-owner.ts';
import { instant } from './clock.ts';
import { addDemoAppointments } from '../data/appointments.ts';
import { addEmmasStory } from '../data/emma.ts';
import { addFarm } from '../data/farm.ts';
import { addDemoFinances } from '../data/finances.ts';
import { addDemoHealthRecords } from '../data/health-records.ts';
import { addDemoMails } from '../data/mails.ts';
import { addDemoMedicationPlans } from '../data/medication-plans.ts';
import { addDemoMedications } from '../data/medications.ts';
import { createDemoOwners } from '../data/owners.ts';
import { addDemoPatients } from '../data/patients.ts';
import { addDemoPaymentSources } from '../data/payment-sources.ts';
import { addDemoPlans } from '../data/plans.ts';
import { addDemoSessions } from '../data/sessions.ts';
import { addDemoTimeline } from '../data/timeline.ts';
import type { DocumentRecord } from './documents.ts';
import { NO_FAULTS, type Faults } from './faults.ts';
import type { HealthRecordPackage } from './health-records.ts';
import { numbered, OwnerId } from './identifiers.ts';
import { Judge } from './judge.ts';
import { Mailbox } from './mailbox.ts';
import type { MedicationSourceRecord } from './medications.ts';
import type { Owner } from './owner.ts';
import type { Patient } from './patients.ts';
import { PaymentProvider, type RegisteredPaymentSource } from './payment-provider.ts';
import type { PlanRecord } from './plans.ts';
import { Timeline } from './timeline.ts';
import { Uploads } from './uploads.ts';
import type { Visit } from './visits.ts';

/** A bookmark of the owner, or a like. */
export interface ArticleMark {
  readonly articleId: string;
  readonly kind: 'favorite' | 'like';
  readonly sinceUtc: string;
}

export interface Session {
  readonly id: string;
  readonly token: string;
  readonly ownerId: string;
  readonly userAgent: string;
  /**
   * The one field that changes after login: looking up the owner by token moves it forward.
   */
  lastSeenUtc: string;
}

/** The backend's whole state. Worlds are isolated, so that tests do not affect each other. */
export class World {
  /**
   * Created anew for each world, like the collections below. Initialisers run before the
   * constructor's body, so the seeding functions find them all in place.
   */
  readonly owners: Owner[] = createDemoOwners();
  readonly sessions = new Map<string, Session>();
  readonly uploads = new Uploads();
  readonly mailbox = new Mailbox();
  /**
   * A copy, so that switching on a fault in one world leaves the shared constant and the other
   * worlds alone.
   */
  readonly faults: Faults = { ...NO_FAULTS };

  readonly patients = new ByOwner<Patient>();
  readonly timeline = new Timeline();
  readonly appointments = new ByOwner<AppointmentModel>();
  readonly bookings = new Bookings();
  /** By animal, so that a repeated check-in leads to one visit. */
  readonly waitingRoom = new Map<string, Visit>();
  readonly assignments = new ByOwner<AssignmentDto>();
  readonly plans = new ByOwner<PlanRecord>();
  readonly medications = new ByOwner<MedicationDto>();
  readonly medicationSources = new ByOwner<MedicationSourceRecord>();
  readonly documents = new ByOwner<DocumentRecord>();
  readonly healthRecordPackages = new ByOwner<HealthRecordPackage>();
  readonly viewers = new Map<string, ViewerSession>();

  readonly articleMarks = new ByOwner<ArticleMark>();

  readonly invoices = new ByOwner<InvoiceVersionsDto>();
  readonly statements = new ByOwner<StatementDto>();
  readonly paymentSources = new ByOwner<RegisteredPaymentSource>();
  readonly paymentProvider = new PaymentProvider();

  /**
   * Set at the very end of the constructor, so the seeding functions cannot use it yet.
   */
  readonly judge: Judge;

  private lastId = 0;

  /**
   * The order matters for identifiers: they come from one counter, so moving, adding or removing a
   * call that draws some shifts those of the calls after it.
   */
  constructor() {
    addDemoPatients(this);
    addDemoAppointments(this);
    addDemoMedications(this);
    addDemoMedicationPlans(this);
    addDemoPlans(this);
    addDemoHealthRecords(this);
    addDemoFinances(this);
    addEmmasStory(this);
    addDemoTimeline(this);
    addDemoPaymentSources(this);
    addDemoMails(this);
    addDemoSessions(this);
    this.judge = new Judge(this);
  }

  /** Sequential, so that the demo data has the same identifiers after every restart. */
  newId(): string {
    // Counts up before use, so the first identifier of a world is made from 1.
    return numbered('f', ++this.lastId);
  }

  findOwner(email: string): Owner | undefined {
    const wanted = email.trim().toLowerCase();
    return this.owners.find(({ profile }) => profile.email.toLowerCase() === wanted);
  }

  /**
   * The farm is added only while this owner has no patients, so a second login does not double the
   * herd. Token and id are separate random values, unlike the sequential identifiers, and the
   * token is the key of the map.
   */
  startSession(owner: Owner, userAgent = '', lastSeenUtc = instant(Date.now())): string {
    // Not earlier, because every browser test has a world of its own, and few need the herd.
    if (owner.id === OwnerId.rose && !this.patients.of(owner).length) addFarm(this, owner);
    const token = randomUUID();
    const session = { id: randomUUID(), token, ownerId: owner.id, userAgent, lastSeenUtc };
    this.sessions.set(token, session);
    return token;
  }

  endSessions(owner: Owner): void {
    // Deleting the current entry while iterating over a Map is well defined: the remaining
    // sessions are still visited.
    for (const { token, ownerId } of this.sessions.values()) {
      if (ownerId === owner.id) this.sessions.delete(token);
    }
  }

  /**
   * Not a pure lookup: a known token also counts as a sign of life and renews the session's time.
   * The result is undefined for an unknown token, and also when the session's owner is no longer
   * in the list.
   */
  ownerOf(token: string): Owner | undefined {
    const session = this.sessions.get(token);
    if (session) session.lastSeenUtc = instant(Date.now());
    return session && this.owners.find(({ id }) => id === session.ownerId);
  }
}
