/*
 * Runs the address dialog and the read-only address list in a browser, with a mocked user service
 * behind them. The dialog's outputs are collected in one array, so a test checks what was emitted,
 * in which order, and that nothing else was. The answers of the mock have to be set before the
 * dialog opens, because it loads its address from there. The list needs no answers: it gets its
 * data through inputs.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { page } from 'vitest/browser';
import type { AddressDto } from '#api/shared-records';
import { UserService } from '#core/contracts/user-service';
import { AddressType } from '#core/models/type-identifiers/address-type';
import { NOT_LOADED } from '#shared/loaded-data/loading-failed';
import { COUNTRIES, provideOwnerDataForTest } from '../testing/provide-owner-data';
import { UserAddressDataShowComponent } from './user-address-data-show';
import UserEditAddressDialogComponent from './user-edit-address-dialog';

/**
 * The latitude has no control in the form, so it shows whether a save keeps the position or clears
 * it. The null lines serve the cases of the list below.
 */
const COMPANY: AddressDto = {
  addressTypeId: AddressType.Company,
  recipient1: 'Orchard Farm',
  recipient2: null,
  recipient3: null,
  streetHouseNumber: '12 Orchard Road',
  postalCode: 'BN1 4GH',
  city: 'Brighton',
  state: null,
  countryId: 'uk',
  latitude: 50.8,
};

const userService = { getAddress: vi.fn(), updateAddress: vi.fn() };
/**
 * The names end with the translation key here, not with a translated text. The `$` keeps a label
 * from matching a longer one that begins alike.
 */
const field = (label: string) =>
  page.getByRole('textbox', { name: new RegExp(`labels.${label}$`) });
const done = page.getByRole('button', { name: /buttons.done/ });

beforeEach(() => {
  // Drops the return values along with the recorded calls, so no test lives on the answers of the
  // one before.
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [provideOwnerDataForTest(), { provide: UserService, useValue: userService }],
  });
});

describe('address dialog', () => {
  // Subscribes and sets the inputs before the first change detection, so that no event is missed
  // and the dialog sees from the start whether it got an address.
  function open(inputs: object = {}) {
    const fixture = TestBed.createComponent(UserEditAddressDialogComponent);
    const events: unknown[] = [];
    const { addressSaved, inPlaceEditCompleted, onClose } = fixture.componentInstance;
    addressSaved.subscribe((address) => events.push(['saved', address]));
    inPlaceEditCompleted.subscribe((address) => events.push(['edited', address]));
    onClose.subscribe(() => events.push('closed'));
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.autoDetectChanges();
    fixture.componentInstance.open();
    return events;
  }

  it('can save what is in view, not what is on the other tab', async () => {
    userService.getAddress.mockReturnValue(of(COMPANY));
    userService.updateAddress.mockReturnValue(of(undefined));
    const events = open();
    await expect.element(field('recipient1')).toHaveValue('Orchard Farm');
    await expect.element(done).toBeEnabled();

    // The required city makes the company form invalid, and Done follows it.
    await field('city').fill('');
    await expect.element(done).toBeDisabled();
    // The person form is created from the loaded address and not from the edited one: its city is
    // Brighton again, so Done is enabled.
    await page.getByRole('button', { name: /address-type-person/ }).click();
    await expect.element(field('recipient1')).not.toBeInTheDocument();
    await expect.element(done).toBeEnabled();
    await done.click();
    // Only the type differs. The recipients stay although the person form does not show them, and
    // the latitude stays because no place field has changed.
    const saved = { ...COMPANY, addressTypeId: AddressType.Person };
    expect(events).toEqual([['saved', saved], 'closed']);
  });

  it('saves no position with an edited address, whose old one lies elsewhere', async () => {
    userService.getAddress.mockReturnValue(of(COMPANY));
    userService.updateAddress.mockReturnValue(of(undefined));
    open();
    // One changed place field is enough to clear both coordinates, also the longitude that the
    // loaded address does not have.
    await field('streethouseno').fill('4 Mill Lane');
    await done.click();
    const position = { latitude: null, longitude: null };
    expect(userService.updateAddress).toHaveBeenCalledWith(expect.objectContaining(position));
  });

  it('returns an address that it does not save', async () => {
    // An empty object is still a given address: the dialog neither loads nor saves, and without a
    // type it opens on the person tab.
    const events = open({ inPlaceEditData: {}, countries: COUNTRIES });
    await expect.element(done).toBeDisabled();
    await expect.element(field('recipient1')).not.toBeInTheDocument();
    await field('streethouseno').fill('4 Mill Lane');
    await field('postalcode').fill('BN7 1PY');
    await field('city').fill('Lewes');
    // Three of the four required fields are filled; the country is still open.
    await expect.element(done).toBeDisabled();
    await field('country').click();
    await done.click();
    expect(events).toMatchObject([['edited', { city: 'Lewes', countryId: 'uk' }], 'closed']);
    expect(userService.updateAddress).not.toHaveBeenCalled();
  });

  it('says when the address cannot be loaded, and keeps a first address that cannot be saved', async () => {
    // The first load fails. The retry, and the second read during the save, answer that there is
    // no address yet.
    userService.getAddress
      .mockReturnValueOnce(throwError(() => new Error('no answer')))
      .mockReturnValue(of(null));
    userService.updateAddress.mockReturnValue(throwError(() => new Error('refused')));
    const events = open();
    await expect.element(page.getByRole('alert')).toHaveTextContent(NOT_LOADED);
    await expect.element(field('city')).not.toBeInTheDocument();
    await expect.element(done).toBeDisabled();

    await page.getByRole('button', { name: /try-again/ }).click();
    await field('streethouseno').fill('4 Mill Lane');
    await field('postalcode').fill('BN7 1PY');
    await field('city').fill('Lewes');
    await field('country').click();
    await done.click();
    // A refused save shows the error and leaves the dialog open with what was typed; neither
    // 'saved' nor 'closed' is recorded.
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(field('city')).toHaveValue('Lewes');
    expect(events).toEqual([]);
  });
});

// Each case gives the address, the flag, the expected optional lines and the expected hints. With
// the flag, a company with empty second and third recipients and no state shows three optional
// hints; without it, those lines are gone. A person lists no recipients, even when there is one.
// Empty mandatory fields are marked without the flag too.
it.each([
  [
    COMPANY,
    true,
    ['recipient1', 'recipient2', 'recipient3', 'state'],
    'optional optional optional',
  ],
  [COMPANY, false, ['recipient1'], ''],
  [{ ...COMPANY, addressTypeId: AddressType.Person }, true, ['state'], 'optional'],
  [
    { ...COMPANY, streetHouseNumber: '', postalCode: '', city: '' },
    false,
    ['recipient1'],
    'required required required',
  ],
])(
  'lists lines of an address that may be empty: case %$',
  async (address, showEmpty, ...expected) => {
    const fixture = TestBed.createComponent(UserAddressDataShowComponent);
    fixture.componentRef.setInput('address', address);
    fixture.componentRef.setInput('countries', COUNTRIES);
    fixture.componentRef.setInput('showMessageIfEmpty', showEmpty);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    const text: string = fixture.nativeElement.innerText;
    const lines = text.match(/(?<=labels\.)(recipient\d|state)/g);
    // Takes the first word of the hint keys that end in '-field'. Without a hit `match` gives
    // null, as in the second case, hence the empty array.
    const hints = text.match(/optional(?=-field)|required(?=-field)/g) ?? [];
    expect([lines, hints.join(' ')]).toEqual(expected);
    expect(text).toContain('United Kingdom');
  },
);
