/*
 * Tests the practice search from its dialog, against demo data and, except in the last test, a
 * demo map. Each test starts the app with spies on the search, the home address and the device
 * position, changes their answers where needed and then opens the dialog. Results are checked as
 * tiles and as pins, whose names and order must agree. Several tests let answers fail or arrive
 * late, to check which point the search ends up using.
 */
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, Subject } from 'rxjs';
import { page } from 'vitest/browser';
import type { AddressDto } from '#api/shared-records';
import { refuse, setFaults } from '#api/testing/demo-world';
import type { VeterinarianDto } from '#api/veterinarian';
import { button, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AppointmentService } from '#core/contracts/appointment-service';
import { UserService } from '#core/contracts/user-service';
import { practice } from '../../testing/booking';
import { DEMO_MAP } from '../testing/demo-map';
import VetSearchDialogComponent from './vet-search-dialog';

const LONDON = { latitude: 51.5155, longitude: -0.0922 };
/**
 * Both lists are nearest first as seen from their own centre, so a search from the other side
 * expects them reversed.
 */
const NEAR_HOME = ['Park Veterinary Practice', 'Meadow Small Animal Clinic'];
const IN_LONDON = ['City Animal Clinic', 'City Animal Clinic Greenwich'];

const noPractices = text('no practice with online appointments');
const placeField = page.getByRole('textbox');
const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
const pins = () => all('kal-bing-map button[aria-label]');
const tiles = () => all('kui-tile').map((tile) => tile.textContent.trim());

/**
 * Polls because a search answers later, and compares the order as well as the names.
 */
async function expectFound(names: string[]): Promise<void> {
  await expect.poll(tiles).toEqual(names);
  await expect.poll(() => pins().map((pin) => pin.ariaLabel)).toEqual(names);
}

/**
 * The dialog is opened by a separate call so that a test can first change what the spies return.
 * Until then they pass calls through to the real methods.
 */
async function start(providers: Provider[] = [DEMO_MAP]) {
  const app = await startApp('anna@example.org', providers);
  return {
    open: (veterinarian?: VeterinarianDto) =>
      app.openDialog(VetSearchDialogComponent, { veterinarian }),
    searches: vi.spyOn(TestBed.inject(AppointmentService), 'getNearbyVeterinarians'),
    address: vi.spyOn(TestBed.inject(UserService), 'getAddress'),
    position: vi.spyOn(navigator.geolocation, 'getCurrentPosition'),
  };
}

/**
 * Stands in for a device that reports its position at once.
 */
const inLondon: Geolocation['getCurrentPosition'] = (found) =>
  found({ coords: LONDON } as GeolocationPosition);

/**
 * Types the first three letters again on each poll, such as "Lon" for London, since suggestions
 * appear only after the map's modules have loaded. The exact name keeps London apart from street
 * addresses that contain it.
 */
async function pickPlace(name: string): Promise<void> {
  await expect
    .poll(
      async () => {
        await placeField.fill(name.slice(0, 3));
        return page.getByRole('button', { name, exact: true }).query();
      },
      { interval: 300 },
    )
    .not.toBeNull();
  await page.getByRole('button', { name, exact: true }).click();
}

describe('practice search', () => {
  // The geolocation object and the map's prototype outlive a single test, so their spies must be
  // removed.
  afterEach(() => vi.restoreAllMocks());

  it('searches around home, a typed place and home again, and widens once the slider rests', async () => {
    const { open, searches } = await start();
    open();
    await expectFound(NEAR_HOME);
    await pickPlace('London');
    await expectFound(IN_LONDON);
    await button('Near my home').click();
    await expectFound(NEAR_HOME);
    await expect.element(placeField).toHaveValue('');

    // Forgets the searches made so far, so that the count below covers the slider alone.
    searches.mockClear();
    const slider = page.getByRole('slider').element();
    // Both values fall within the slider's 300 ms pause. The tick gives a premature search for 25
    // the chance to start, which the count would then reveal.
    for (const value of ['25', '100']) {
      Object.assign(slider, { value }).dispatchEvent(new Event('input'));
      TestBed.tick();
    }
    // Seen from home in the south, Greenwich is nearer than the other London practice, hence the
    // reversed pair.
    await expectFound([...NEAR_HOME, 'South Downs Farm Vets', ...IN_LONDON.toReversed()]);
    expect(searches).toHaveBeenCalledOnce();
  });

  it('looks up where a street address is, and says when nobody knows', async () => {
    const { open } = await start();
    open();
    await pickPlace('7 Greenwich Church Street, London');
    await expectFound(IN_LONDON.toReversed());

    const geocode = vi.spyOn(Microsoft.Maps.Search.SearchManager.prototype, 'geocode');
    // A lookup can fail in two ways, with an empty result or through the error callback, and both
    // must lead to the same warning.
    for (const notFound of [{ results: [] }, undefined]) {
      geocode.mockImplementation(({ callback, errorCallback }) =>
        notFound ? callback(notFound) : errorCallback(),
      );
      await pickPlace('2 Preston Park Avenue, Brighton');
      await expect.element(text('We can’t find this address')).toBeVisible();
      // A successful search removes the warning, so the second round starts without it.
      await pickPlace('London');
      await expect.element(text('We can’t find this address')).not.toBeInTheDocument();
    }
  });

  it('marks the chosen practice, and leaves out one without coordinates', async () => {
    const { open, searches } = await start();
    const park = await practice('Park');
    // Copies the Park practice under another name and at another latitude; null takes its
    // coordinates away.
    const moved = (id: string, latitude: number | null): VeterinarianDto => ({
      ...park,
      id,
      clinicName: id,
      address: { ...park.address, latitude },
    });
    // The chosen practice comes last here, so the expected order also proves the sorting by
    // distance.
    searches.mockReturnValue(of([moved('Far', 50.88), moved('Nowhere', null), park]));
    open(park);
    await expectFound([park.clinicName, 'Far']);
    // The first colour marks the chosen practice, the second is that of an ordinary pin.
    expect(pins().map((pin) => pin.style.backgroundColor)).toEqual([
      'rgb(96, 163, 155)',
      'rgb(215, 92, 86)',
    ]);
    await expect.element(text('8 Preston Park Avenue')).toBeVisible();
  });

  it('searches nothing and claims nothing without a centre', async () => {
    const { open, searches, address, position } = await start();
    // Coordinates of 0, 0 do not count as a home, which leaves the search without a centre.
    address.mockReturnValue(of({ latitude: 0, longitude: 0 } as AddressDto));
    position.mockImplementation((_, failed) => failed?.({} as GeolocationPositionError));
    open();
    // Moving the slider must not start a search while there is no centre.
    await page.getByRole('slider').fill('5');
    await button('Near my home').click();
    await expect.element(text('Your address isn’t in')).toBeVisible();
    await button('Where I am now').click();
    await expect.element(text('We can’t see your location')).toBeVisible();
    // No search has been made, so the dialog may not say that there are no practices.
    await expect.element(noPractices).not.toBeInTheDocument();

    // Oslo is a valid centre without practices nearby. Now the message is true, and the completed
    // search clears the warning.
    await pickPlace('Oslo');
    await expect.element(noPractices).toBeVisible();
    await expect.element(text('We can’t see your location')).not.toBeInTheDocument();
    expect(searches.mock.calls.map(([latitude]) => latitude)).not.toContain(0);
  });

  it('keeps the owner’s latest choice when the address or the position arrives late', async () => {
    const { open, searches, address, position } = await start();
    const lateAddress = new Subject<AddressDto>();
    address.mockReturnValue(lateAddress);
    // The device stays silent; its callbacks remain in the mock's recorded calls, to be used
    // later.
    position.mockImplementation(() => undefined);
    open();
    await button('Where I am now').click();
    await pickPlace('Hove');
    await expectFound(NEAR_HOME.toReversed());

    // Home is only the fallback for a chosen point, and the device's answer belongs to an older
    // choice than Hove, so neither may move the centre.
    lateAddress.next(LONDON as AddressDto);
    inLondon(position.mock.calls[0][0]);
    // Runs pending effects, so that a wrongly started second search would be counted.
    TestBed.tick();
    expect(searches).toHaveBeenCalledOnce();
  });

  it('gives up on a device that finds no position, but takes one that comes late', async () => {
    const { open, position } = await start();
    position.mockImplementation(() => undefined);
    open();
    await expectFound(NEAR_HOME);
    // The timer must be created while setTimeout is faked, and real timers must be back before the
    // polling below. That is why the click is made directly on the element.
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    (button('Where I am now').element() as HTMLElement).click();
    vi.advanceTimersByTime(15_000);
    vi.useRealTimers();
    await expect.element(text('We can’t see your location')).toBeVisible();
    // The choice that timed out is still the latest one, so its late position is accepted.
    inLondon(position.mock.calls[0][0]);
    await expectFound(IN_LONDON);
    await expect.element(text('We can’t see your location')).not.toBeInTheDocument();
  });

  // The list waits for the address first and the search second, so a failure of either must show
  // up with a retry.
  it.each(['/api/appointments/veterinarians-in-vicinity', '/api/user*'])(
    'says that %s failed, and searches on a retry',
    async (failingPath) => {
      const { open } = await start();
      await refuse(failingPath);
      open();
      await expect.element(text('We couldn’t load this')).toBeVisible();
      await expect.element(noPractices).not.toBeInTheDocument();
      await setFaults({});
      await button('Try again').click();
      await expectFound(NEAR_HOME);
    },
  );

  it('finds and hands back a practice without the map', async () => {
    // Without the map provider the list must still work on its own.
    const { open, position } = await start([]);
    position.mockImplementation(inLondon);
    const selected = vi.fn();
    open().events.selectedVet.subscribe(({ clinicName }) => selected(clinicName));
    await expect.element(text('We couldn’t load the map')).toBeVisible();
    await button('Where I am now').click();
    await button(/Greenwich/).click();
    await expect.element(button('Choose this practice')).toBeVisible();
    // Opened from the search, the profile offers choosing instead of booking.
    await expect.element(button('Book appointment')).not.toBeInTheDocument();
    await button('Choose this practice').click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    expect(selected).toHaveBeenCalledExactlyOnceWith('City Animal Clinic Greenwich');
  });
});
