/*
 * Checks the mapping of the settings on its own, and then the editing of them through the account
 * page. The page tests change the Finances feature in the dialog and compare the panel behind it,
 * both after a failed save and after a successful one. The last test covers a save that works
 * while the reload after it does not.
 */
import { TestBed } from '@angular/core/testing';
import type { FeatureSettingsDto } from '#api/user';
import type { VeterinarianDto } from '#api/veterinarian';
import { refuse, setFaults } from '#api/testing/demo-world';
import { NOT_SAVED, topDialog } from '#app/testing/screen';
import { UserService } from '#core/contracts/user-service';
import {
  editPanel,
  expandPanel,
  openAccountPage,
  saveButton,
  switchedOff,
} from '../testing/account-screen';
import { mapFeatureSettings } from './map-feature-settings';

describe('feature settings', () => {
  // Each practice has a radio group of the same name, so the search starts from the practice. The
  // exact match keeps a short name such as On from matching a longer one that contains it.
  const radio = (practice: string, name: string) =>
    topDialog
      .getByRole('group', { name: practice })
      .getByRole('radiogroup', { name: 'Finances' })
      .getByRole('radio', { name, exact: true });

  it('keeps the visible, offered features of linked practices, in the order of their keys', () => {
    // The keys run against the ids, b for 1 and a for 2, so the result shows whether it was
    // sorted.
    const information = [
      { featureId: '1', resourceKey: 'b', isVisible: true },
      { featureId: '2', resourceKey: 'a', isVisible: true },
      { featureId: '3', resourceKey: 'hidden', isVisible: false },
    ].map((one) => ({ ...one, descriptionResourceKey: '' }));
    // The id unknown has no entry in the information and has to drop out just as the hidden
    // feature 3 does.
    const defaults = ['1', '2', '3', 'unknown'].map((featureId) => ({ featureId, value: true }));
    // Feature 2 is visible but not offered by the practices, which leaves only key b for the
    // linked one.
    const overrides = defaults.map((one) => ({
      ...one,
      featureIsAvailable: one.featureId !== '2',
    }));
    const overridesPerVet = ['unlinked', 'linked'].map((veterinarianId) => ({
      veterinarianId,
      overrides,
    }));
    const settings: FeatureSettingsDto = { information, features: { defaults, overridesPerVet } };

    // toMatchObject ignores extra properties but compares the lengths of arrays, so a surplus
    // feature or practice would fail here.
    expect(mapFeatureSettings(settings, [{ id: 'linked' } as VeterinarianDto])).toMatchObject({
      generalFeatures: [{ key: 'a' }, { key: 'b' }],
      overridesPerVet: [{ veterinarian: { id: 'linked' }, overrides: [{ key: 'b' }] }],
    });
  });

  it('switches a feature off for all practices but one', async () => {
    await openAccountPage();
    // The spy still calls the real method; it only records what was sent.
    const update = vi.spyOn(TestBed.inject(UserService), 'updateFeatureSettings');
    const panel = await expandPanel('Features');
    await editPanel('Features');
    await topDialog.getByRole('switch', { name: /^Finances/ }).click();
    await radio('Park Veterinary Practice', 'On').click();
    // The other practice was not touched and still follows the general switch.
    await expect.element(radio('Harbor Animal Hospital', 'As above')).toBeChecked();

    await refuse('/api/user/features');
    await saveButton.click();
    await expect.element(topDialog.getByRole('alert')).toHaveTextContent(NOT_SAVED);
    // The panel must not run ahead of the backend: after the failed save nothing in it is off.
    expect(switchedOff(panel)).toEqual([]);

    await setFaults({});
    await saveButton.click();
    await expect
      .poll(() => switchedOff(panel))
      .toEqual(['Finances', 'Harbor Animal Hospital: Finances']);
    // Gathers the overrides of all practices from the last call. A single true may remain besides
    // the nulls, so a practice that follows the general setting is sent as null and not as a
    // copied false.
    const sent = update.mock.lastCall?.[0].overridesPerVet.flatMap(({ overrides }) => overrides);
    expect(sent?.map(({ value }) => value).filter((value) => value !== null)).toEqual([true]);
  });

  it('does not show the old settings when the reload after a save fails', async () => {
    await openAccountPage();
    const panel = await expandPanel('Features');
    await editPanel('Features');
    await topDialog.getByRole('switch', { name: /^Finances/ }).click();
    // The dialog has its data by now and saves without this address, so the fault hits only the
    // reload of the panel.
    await refuse('/api/veterinarians');
    await saveButton.click();
    await expect.element(panel.getByRole('alert')).toBeVisible();
  });
});
