/*
 * Runs the account page against the demo backend, with faults switched on and off between steps.
 * The tests check that panels load and fail independently, and that a change made in a dialog or
 * directly through a service reaches the panel without reopening the page. Faults are set before
 * the step they should hit and cleared before the retry.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { NOT_SAVED, topDialog } from '#app/testing/screen';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { UserService } from '#core/contracts/user-service';
import { editPanel, expandPanel, openAccountPage, saveButton } from '../testing/account-screen';

describe('account page', () => {
  // A locator searches only when it is used, so it can be defined before a dialog exists.
  const doneButton = topDialog.getByRole('button', { name: 'Done' });

  // Each row holds the failing path, the panel it belongs to and a content that appears after the
  // retry. Features has two rows because its panel depends on two requests, and either one may
  // fail.
  it.each([
    ['/api/user/address', 'Address', '12 Orchard Road'],
    ['/api/user/features', 'Features', 'Park Veterinary Practice'],
    ['/api/veterinarians', 'Features', 'Park Veterinary Practice'],
    ['/api/user/settings', 'Notifications', 'Vaccinations'],
    ['/api/onlinepayment/options', 'Payment methods', /4242/],
    ['/api/account/tokens', 'Connected devices', 'Windows, Firefox'],
    ['/api/terms-of-use/terms-of-use-for-user', 'Legal information', /^Accepted on/],
  ])('shows a failure of %s in the panel %s alone, and retries', async (path, name, content) => {
    await openAccountPage(path);
    const panel = await expandPanel(name);
    await expect.element(panel.getByRole('alert')).toBeVisible();
    // A second panel with its data in place shows that the failure has not spread.
    const email = await expandPanel('E-mail address');
    await expect.element(email.getByText('anna@example.org')).toBeVisible();

    // The fault has to go before the click, or the retry would fail as well.
    await setFaults({});
    await panel.getByRole('button', { name: 'Try again' }).click();
    await expect.element(panel.getByText(content).first()).toBeVisible();
  });

  // The panel has no loaded value of its own here, so the new name can only come from the
  // service's change stream.
  it('follows a saved profile although its own load has failed', async () => {
    await openAccountPage('/api/user');
    const panel = await expandPanel('Personal details');
    await expect.element(panel.getByRole('alert')).toBeVisible();

    await setFaults({});
    await editPanel('Personal details');
    await topDialog.getByRole('textbox', { name: 'First name' }).fill('Annie');
    await doneButton.click();
    await expect.element(panel.getByText('Annie')).toBeVisible();
    // The header has to follow too. The space after the name in the pattern requires that a last
    // name still comes behind it.
    await expect.element(page.getByRole('heading', { name: /^Annie /, level: 1 })).toBeVisible();
  });

  it('shows a saved address at once', async () => {
    await openAccountPage();
    const panel = await expandPanel('Address');
    await editPanel('Address');
    const street = topDialog.getByRole('textbox', { name: 'Street and house number' });
    // Waits until the stored address has filled the form before typing over it.
    await expect.element(street).toHaveValue('12 Orchard Road');
    await street.fill('3 Mill Lane');
    await doneButton.click();
    await expect.element(panel.getByText('3 Mill Lane')).toBeVisible();
  });

  // The number is how many explanations are expected, in the panel and again in the dialog: one
  // for the first account, none for the second.
  it.each([
    ['anna@example.org', 1],
    ['emma@example.org', 0],
  ])('explains the star of the default payment method only to its owner (%s)', async (email, n) => {
    await openAccountPage('', email);
    const panel = await expandPanel('Payment methods');
    // The count below is taken once, without retrying. Without this wait, an expected count of 0
    // would also pass on a panel that has not loaded yet.
    await expect.element(panel.getByText('Cards', { exact: true })).toBeVisible();
    expect(panel.getByText('Your default payment method').elements()).toHaveLength(n);
    await editPanel('Payment methods');
    await expect.element(topDialog.getByText('Cards', { exact: true })).toBeVisible();
    expect(topDialog.getByText('Your default payment method').elements()).toHaveLength(n);
  });

  it('drops a removed card from its panel', async () => {
    await openAccountPage();
    const card = (await expandPanel('Payment methods')).getByText(/4242/);
    await expect.element(card).toBeVisible();
    // The card is removed through the service and not through the dialog, so the panel has to
    // notice the change by itself.
    const service = TestBed.inject(OnlinePaymentService);
    const { creditCards } = await service.getOnlinePaymentOptions();
    await service.removePaymentSource(
      '',
      creditCards.find(({ last4 }) => last4 === '4242')?.paymentMethodId ?? '',
    );
    await expect.element(card).not.toBeInTheDocument();
  });

  // The first save is refused and must leave the page light; the second one succeeds and must
  // change the scheme and nothing else in the profile.
  it('applies a colour scheme only once it is stored, and keeps the rest of the profile', async () => {
    // The class sits on the document element, which outlives the test, so it is removed even if an
    // expectation fails.
    onTestFinished(() => document.documentElement.classList.remove('dark'));
    await openAccountPage();
    // Reads the user again on each call, so that the state before and after can be compared.
    const storedUser = () => firstValueFrom(TestBed.inject(UserService).getUser());
    const before = await storedUser();
    const panel = await expandPanel('Appearance');
    await expect.element(panel.getByText('Automatic, same as your device')).toBeVisible();

    await editPanel('Appearance');
    await topDialog.getByRole('button', { name: 'Dark' }).click();
    await refuse('/api/user');
    await saveButton.click();
    await expect.element(topDialog.getByRole('alert')).toHaveTextContent(NOT_SAVED);
    expect(document.documentElement).not.toHaveClass('dark');

    await setFaults({});
    await saveButton.click();
    await expect.element(panel.getByText('Dark', { exact: true })).toBeVisible();
    expect(document.documentElement).toHaveClass('dark');
    expect(await storedUser()).toEqual({ ...before, darkTheme: true });
  });

  it('opens each legal document in the owner’s language', async () => {
    await openAccountPage();
    // The replacement keeps a document from really being opened and records the addresses.
    const open = vi.spyOn(TestBed.inject(InAppBrowserService), 'open').mockResolvedValue();
    await editPanel('Legal information');
    await topDialog.getByRole('button', { name: 'Terms of use' }).click();
    await topDialog.getByRole('button', { name: 'Privacy policy' }).click();
    // The calls are recorded in the order of the clicks: terms first, privacy second.
    const [terms, privacy] = open.mock.calls.map(([address]) => address);
    expect(terms).toMatch(/en-gb/);
    // The language may stand before or after the document's name in the address.
    expect(privacy).toMatch(/privacy.*en-gb|en-gb.*privacy/);
    expect(terms).not.toBe(privacy);
  });
});
