/*
 * Runs the overview inside a started test app and follows its completeness report while data is
 * edited. Each test begins with the app's own profile and address, changed where something has to
 * be missing. The edits go through the real dialogs or the user service, and the recorded reports
 * show whether the overview noticed them.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { page } from 'vitest/browser';
import type { AddressDto } from '#api/shared-records';
import { startApp } from '#app/testing/start-app';
import { UserService } from '#core/contracts/user-service';
import { ValidationConstraints } from '#core/validation/validation-constraints';
import { BaseProcessDataOverviewComponent } from './base-process-data-overview';

describe('check-your-data overview', () => {
  // Locators are resolved when they are used, so they can be defined before the app has started.
  const hint = page.getByText('Some details are still missing.');
  const editButtons = page.getByRole('button', { name: 'Edit' });
  const dialog = page.getByRole('dialog').last();

  // `addressChange` is laid over the stored address for the input alone; the service keeps its
  // complete one.
  async function showOverview(patientNames: string[], addressChange: Partial<AddressDto> = {}) {
    const app = await startApp();
    const userService = TestBed.inject(UserService);
    const [animalFormConfig, livestockFormConfig] =
      ValidationConstraints.getStrictPatientConstraints();
    const overview = app.show(BaseProcessDataOverviewComponent, {
      user: await firstValueFrom(userService.getUser()),
      address: {
        ...(await firstValueFrom(userService.getAddress())),
        ...addressChange,
      } as AddressDto,
      patients: await Promise.all(patientNames.map(app.patient)),
      animalFormConfig,
      livestockFormConfig,
    });
    // Collects the reports from the initial one on, so the tests can compare the whole sequence.
    const reports: boolean[] = [];
    overview.instance.allRequiredFieldsFilled.subscribe((isFilled) => reports.push(isFilled));
    return reports;
  }

  it('opens the animal that lacks something, and reports when it is filled in', async () => {
    const reports = await showOverview(['Bello (Whitfield)', 'Mimi']);
    await expect.element(hint).toBeVisible();
    await page
      .getByRole('group', { name: 'Bello (Whitfield)' })
      .getByRole('button', { name: 'Edit' })
      .click();
    // The strict constraints keep the dialog from being saved until the missing details are
    // entered.
    await expect.element(dialog.getByRole('button', { name: 'Save' })).toBeDisabled();
    await dialog.getByRole('textbox', { name: 'Date of birth' }).fill('01/04/2019');
    await dialog.getByRole('textbox', { name: 'Sex' }).click();
    // Without `exact` the search ignores case and accepts parts of a text, so "Female, neutered"
    // would match as well.
    await dialog.getByText('Male, neutered', { exact: true }).click();
    await page.getByRole('button', { name: 'Save' }).click();

    // Exactly two reports: incomplete at the start, complete after saving.
    await expect.poll(() => reports).toEqual([false, true]);
    await expect.element(hint).not.toBeInTheDocument();
    await expect.element(page.getByRole('group', { name: 'Mimi' })).toBeVisible();
    // A patient that was not passed in must not slip in with the update.
    await expect.element(page.getByRole('group', { name: 'Rex' })).not.toBeInTheDocument();
  });

  it('takes over the address that was saved', async () => {
    // With no patients, the address alone decides here.
    const reports = await showOverview([], { postalCode: '' });
    await expect.element(hint).toBeVisible();
    // Counted from zero, this is the second button, which belongs to the address.
    await editButtons.nth(1).click();
    // Nothing is typed: the postal code was missing from the input only, so taking over the saved
    // address completes the data.
    await dialog.getByRole('button', { name: 'Done' }).click();
    await expect.poll(() => reports).toEqual([false, true]);
  });

  it('follows the profile', async () => {
    const reports = await showOverview([]);
    // The first report is awaited before the change; otherwise both states could collapse into one
    // report.
    await expect.poll(() => reports).toEqual([true]);
    const userService = TestBed.inject(UserService);
    const user = await firstValueFrom(userService.getUser());
    // Changes the profile without a dialog, so the overview can learn of it only through the
    // service.
    await firstValueFrom(userService.updateUser({ ...user, phoneNumber: '', mobileNumber: '' }));
    await expect.element(hint).toBeVisible();
    expect(reports).toEqual([true, false]);
  });
});
