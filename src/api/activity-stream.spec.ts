/*
 * Reads the timeline from the demo backend as a client would, page after page, and checks that it
 * is complete, in order and self-contained. `readAll` follows the cursor of the last item it has
 * and verifies on each page that the records its items mention came along. The tests compare its
 * result with the overview, the filter by animal and the request for single items.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { ActivityStreamBackendService } from './activity-stream';
import type { ActivityStreamDataModel, ActivityStreamItemModel } from './activity-stream-records';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn } from './testing/demo-world';

/**
 * Pairs each reference field of an item with the map of the page that must hold the record. `as
 * const` keeps the literal names, without which `page[map]` would not type-check.
 */
const MAPS = {
  patientId: 'referencedPatients',
  veterinarianId: 'referencedVeterinarians',
  appointmentId: 'referencedAppointments',
  assignmentId: 'referencedAssignments',
  assignmentGroupId: 'referencedAssignmentGroups',
  planId: 'referencedPlans',
  medicationId: 'referencedMedications',
  medicationSourceId: 'referencedMedicationSources',
  invoiceId: 'referencedInvoices',
  statementId: 'referencedStatements',
  healthRecordPackageId: 'referencedHealthRecordPackages',
  weightId: 'referencedWeights',
  attachedMessageId: 'referencedAttachedMessages',
} as const;

/** The references of an item that are missing from its page. */
const missingReferences = (page: ActivityStreamDataModel, item: ActivityStreamItemModel) =>
  Object.entries(MAPS).filter(([field, map]) => {
    const id = item[field as keyof typeof MAPS];
    // An absent or null id refers to nothing, so it cannot be missing.
    return id && !(id in page[map]);
  });

describe('activity-stream operations', () => {
  let token: SessionToken;
  const stream = () => TestBed.inject(ActivityStreamBackendService);
  // Reads `token` at the time of the call, so a test may log in as somebody else first.
  const readPage = (last?: number, patientId?: string) =>
    firstValueFrom(stream().getDataItems(API, token, last, patientId));

  async function readAll(patientId?: string): Promise<ActivityStreamItemModel[]> {
    const items: ActivityStreamItemModel[] = [];
    for (;;) {
      // With no items yet the cursor is undefined, which requests the first page.
      const page = await readPage(items.at(-1)?.chronologicalId, patientId);
      items.push(...page.activityStreamItems);
      const missing = page.activityStreamItems.flatMap((item) => missingReferences(page, item));
      expect(missing).toEqual([]);
      // A full page may be the last one, which only the next, empty page reveals: 40 items in
      // pages of 20 take three requests.
      if (page.activityStreamItems.length < page.itemsOnPage) return items;
    }
  }

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('gives the whole stream page by page, newest first, with all that it refers to', async () => {
    const items = await readAll();
    const { numberOfTotalItems } = await firstValueFrom(stream().getOverview(API, token));
    expect(items).toHaveLength(numberOfTotalItems);
    expect(items.length).toBeGreaterThan(60);
    const times = items.map(({ createdUtc }) => createdUtc);
    // ISO timestamps in one format sort as text in order of time. The copy is needed because
    // `sort` changes its array.
    expect(times).toEqual([...times].sort().reverse());
  });

  it("gives one animal's stream, and chosen items", async () => {
    const patientId = (await readAll()).find((item) => item.patientId)?.patientId ?? '';
    const own = await readAll(patientId);
    // Comparing sets also fails for an empty stream, so at least one item must have come.
    expect(new Set(own.map((item) => item.patientId))).toEqual(new Set([patientId]));

    const chosen = await firstValueFrom(stream().getSpecificDataItems([own[0].id], API, token));
    expect(chosen.activityStreamItems).toEqual([own[0]]);
    const none = await firstValueFrom(stream().getSpecificDataItems([], API, token));
    expect(none.activityStreamItems).toEqual([]);
  });

  it('has no page size when nothing has happened', async () => {
    token = await logIn('sanne@example.org');
    // Reads a single page, as the loop in `readAll` relies on a page size above zero to end.
    expect(await readPage()).toMatchObject({ activityStreamItems: [], itemsOnPage: 0 });
  });
});
