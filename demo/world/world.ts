import { randomUUID } from 'node:crypto';
import type { AssignmentDto } from '#api/assignment-records';
import type { InvoiceVersionsDto, StatementDto } from '#api/finances';
import type { MedicationDto } from '#api/medication';
import type { ViewerSession } from '../documents/viewer.ts';
import { ByOwner } from './by-owner.ts';
import { instant } from './clock.ts';
import { addDemoFinances } from './demo-finances.ts';
import { addDemoHealthRecords } from './demo-health-records.ts';
import { addDemoMedicationPlans } from './demo-medication-plans.ts';
import { addDemoMedications } from './demo-medications.ts';
import { createOwner, DEMO_OWNERS } from './demo-owners.ts';
import { addDemoPlans } from './demo-plans.ts';
import type { DocumentRecord } from './documents.ts';
import type { HealthRecordPackage } from './health-records.ts';
import { numbered } from './identifiers.ts';
import type { MedicationSourceRecord } from './medications.ts';
import type { Owner } from './owner.ts';
import type { PlanRecord } from './plans.ts';
import { Timeline } from './timeline.ts';

export interface Session {
  readonly id: string;
  readonly token: string;
  readonly ownerId: string;
  readonly userAgent: string;
  lastSeenUtc: string;
}

/** Everything the backend knows. Each world stands alone, so that tests do not meet. */
export class World {
  readonly owners: Owner[] = DEMO_OWNERS.map(createOwner);
  readonly sessions = new Map<string, Session>();
  readonly timeline = new Timeline();
  readonly assignments = new ByOwner<AssignmentDto>();
  readonly plans = new ByOwner<PlanRecord>();
  readonly medications = new ByOwner<MedicationDto>();
  readonly medicationSources = new ByOwner<MedicationSourceRecord>();
  readonly documents = new ByOwner<DocumentRecord>();
  readonly healthRecordPackages = new ByOwner<HealthRecordPackage>();
  readonly invoices = new ByOwner<InvoiceVersionsDto>();
  readonly statements = new ByOwner<StatementDto>();
  readonly viewers = new Map<string, ViewerSession>();
  private lastId = 0;

  constructor() {
    addDemoMedications(this);
    addDemoMedicationPlans(this);
    addDemoPlans(this);
    addDemoHealthRecords(this);
    addDemoFinances(this);
  }

  /** Counted, so that the demo data has the same identifiers after every restart. */
  newId(): string {
    return numbered('f', ++this.lastId);
  }

  findOwner(email: string): Owner | undefined {
    const wanted = email.trim().toLowerCase();
    return this.owners.find(({ profile }) => profile.email.toLowerCase() === wanted);
  }

  startSession(owner: Owner, userAgent = ''): string {
    const token = randomUUID();
    const session = { id: randomUUID(), token, ownerId: owner.id, userAgent };
    this.sessions.set(token, { ...session, lastSeenUtc: instant(Date.now()) });
    return token;
  }

  ownerOf(token: string): Owner | undefined {
    const session = this.sessions.get(token);
    return session && this.owners.find(({ id }) => id === session.ownerId);
  }
}
