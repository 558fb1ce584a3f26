/*
 * Runs the page in the started demo application and checks which entries get a headline and when
 * the empty notice appears. Each test opens the page by its address or through the service, with
 * ids taken from the demo stream, and then polls what is rendered.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse } from '#api/testing/demo-world';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { startDemoStream } from '../testing/demo-stream';

describe('the page of a notification', () => {
  const PAGE = '/dashboard/user-dashboard/timeline-detail';
  const headlines = page.getByRole('heading', { name: 'New for you' });
  const nothing = page.getByText(/nothing to show/);

  it('loads its entries once, and gives a headline only to those with a card', async () => {
    const { app, item } = await startDemoStream();
    const service = TestBed.inject(ActivityStreamService);
    // The original is bound before the spy replaces it, as the mock would otherwise call itself.
    // Emptying `referencedStatements` leaves the statement's entry without a card, so three
    // requested items yield two headlines.
    const load = service.getSpecificItems.bind(service);
    const requests = vi
      .spyOn(service, 'getSpecificItems')
      .mockImplementation(async (ids) => ({ ...(await load(ids)), referencedStatements: {} }));
    const items = [item('WeightNew'), item('StatementNew'), item('InvoiceNew')];

    await app.openPage(`${PAGE}/${items.map(({ id }) => id).join()}`);
    await expect.poll(() => headlines.elements().length).toBe(2);
    await expect.element(nothing).not.toBeInTheDocument();
    expect(requests).toHaveBeenCalledOnce();

    // The mock still applies, so the only requested entry has no card and the notice shows
    // although an item was loaded.
    await app.openPage(`${PAGE}/${item('StatementNew').id}`);
    await expect.element(nothing).toBeVisible();
    await expect.element(page.getByText('New weight')).not.toBeInTheDocument();
  });

  it('shows a group in place of the ids', async () => {
    const { app, item } = await startDemoStream();
    const treatmentDay = '0000000c-0000-4000-8000-000000000001';
    // The address carries both an item id and a group id; the statement must stay away because the
    // group wins.
    await app.openPage(`${PAGE}/${item('StatementNew').id}/${treatmentDay}`);
    await expect.element(page.getByText('New treatment plan')).toBeVisible();
    await expect.element(page.getByText('New statement')).not.toBeInTheDocument();
  });

  it('says so when a notification names no entry', async () => {
    await startDemoStream();
    await TestBed.inject(ActivityStreamService).showActivityStreamItemDetails([]);
    await expect.element(nothing).toBeVisible();
  });

  it('does not take a failure for an empty answer', async () => {
    const { app, item } = await startDemoStream();
    // Refusing the request must lead to the retry button, not to the notice for an empty result.
    await refuse('/api/activitystream/items');
    await app.openPage(`${PAGE}/${item('WeightNew').id}`);
    await expect.element(page.getByRole('button', { name: 'Try again' })).toBeVisible();
    await expect.element(nothing).not.toBeInTheDocument();
  });
});
