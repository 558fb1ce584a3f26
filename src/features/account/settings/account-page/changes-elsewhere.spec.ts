/*
 * Checks that saving a form does not undo what was stored elsewhere while the form was open. One
 * test body runs for several forms: it edits a field in the open dialog, changes another field of
 * the same record directly through the service, then saves the dialog. Both changes must be in the
 * record that is read back.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { AddressDto } from '#api/shared-records';
import type { NotificationSettings } from '#api/user';
import { button, field, topDialog } from '#app/testing/screen';
import { UserService } from '#core/contracts/user-service';
import { FeatureId } from '#core/models/type-identifiers/feature-id';
import { editPanel, openAccountPage } from '../testing/account-screen';

/**
 * The steps share one signature so that the table can mix clicks in the dialog with calls to the
 * service.
 */
type Step = (service: UserService) => Promise<unknown>;

/**
 * Returns a function, so the click happens only when the test reaches that step and the dialog is
 * open. The first match is taken where several switches fit the name.
 */
const switchOff = (name: RegExp | string) => () =>
  topDialog.getByRole('switch', { name }).first().click();
/**
 * Sends the whole user with only the last name replaced, as a second device with fresh data would.
 */
const changeName: Step = async (service) => {
  const user = await firstValueFrom(service.getUser());
  await firstValueFrom(service.updateUser({ ...user, lastName: 'Hill' }));
};
const readUser: Step = (service) => firstValueFrom(service.getUser());

// Each row holds the panel, the change in the dialog, the change elsewhere, the way to read the
// result and the fields expected in it.
it.each<[string, Step, Step, Step, object]>([
  [
    'Personal details',
    () => field('First name').fill('Annie'),
    changeName,
    readUser,
    { firstName: 'Annie', lastName: 'Hill' },
  ],
  [
    'Appearance',
    () => button('Light').click(),
    changeName,
    readUser,
    { darkTheme: false, lastName: 'Hill' },
  ],
  [
    'Address',
    () => field('Street and house number').fill('3 Mill Lane'),
    async (service) => {
      const address = await firstValueFrom(service.getAddress());
      await firstValueFrom(service.updateAddress({ ...address, state: 'Sussex' } as AddressDto));
    },
    (service) => firstValueFrom(service.getAddress()),
    { streetHouseNumber: '3 Mill Lane', state: 'Sussex', city: 'Brighton' },
  ],
  [
    'Notifications',
    switchOff('By e-mail'),
    async (service) => {
      // Only the changed setting is sent, which is why the cast is needed.
      const change = { notificationsForAppointmentsByPush: false };
      await firstValueFrom(service.saveUserSettings(change as NotificationSettings));
    },
    (service) => service.getUserSettings(),
    { notificationsForAppointmentsByEmail: false, notificationsForAppointmentsByPush: false },
  ],
  [
    'Features',
    switchOff(/^Finances/),
    (service) =>
      firstValueFrom(
        service.updateFeatureSettings({
          defaults: [{ featureId: FeatureId.OnlinePayment, value: false }],
          overridesPerVet: [],
        }),
      ),
    async (service) => {
      // Turns the list into an object keyed by feature id, so the comparison does not depend on
      // the order of the entries.
      const { features } = await firstValueFrom(service.getFeatureSettings());
      return Object.fromEntries(
        features.defaults.map(({ featureId, value }) => [featureId, value]),
      );
    },
    { [FeatureId.Finance]: false, [FeatureId.OnlinePayment]: false },
  ],
])(
  'the form "%s" keeps what another device has saved meanwhile',
  async (panel, changeHere, changeElsewhere, read, expected) => {
    await openAccountPage();
    const service = TestBed.inject(UserService);
    await editPanel(panel);
    await changeHere(service);
    // Has to come after the dialog was opened and edited. The form then holds an outdated copy,
    // and sending all of it back would lose "Hill".
    await changeElsewhere(service);
    // The dialogs label their save button differently.
    await topDialog.getByRole('button', { name: /^(Done|Save)$/ }).click();
    await expect.element(topDialog).not.toBeInTheDocument();
    // Fields that the row does not name are ignored.
    expect(await read(service)).toMatchObject(expected);
  },
);
