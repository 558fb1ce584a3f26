/*
 * Tests the user service against a fake HTTP backend whose answers are released by hand, so that a
 * test can choose the order in which they arrive. `names` records the first name in each emission
 * of `onUserUpdate` and shows what a subscriber would have seen.
 */
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import type { AddressDto, TemporaryImageViewPort } from '#api/shared-records';
import type { UserUpdateModel } from '#api/user';
import { ThemeService } from '../../contracts/theme-service';
import { UserService } from '../../contracts/user-service';
import { AddressType } from '../../models/type-identifiers/address-type';
import { provideDemoSession, provideFakeBackend } from '../../testing/demo-session';
import { DefaultUserService } from './default-user-service';

describe('DefaultUserService', () => {
  let names: (string | null | undefined)[];
  const setUserPreferenceForDarkScheme = vi.fn();
  const service = () => TestBed.inject(UserService);
  // `match` takes the requests it returns out of the queue, so each call yields only those sent
  // since the previous one.
  const requests = () => TestBed.inject(HttpTestingController).match(() => true);
  const answer = (request: TestRequest, firstName: string) =>
    request.flush({ firstName, email: 'anna@example.org', dateOfBirth: null });

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideDemoSession(),
        provideFakeBackend(),
        { provide: ThemeService, useValue: { setUserPreferenceForDarkScheme } },
        { provide: UserService, useClass: DefaultUserService },
      ],
    });
    names = [];
    // The stream emits its initial null on subscription, which is why the expected lists begin
    // with null.
    service()
      .onUserUpdate()
      .subscribe((user) => names.push(user && user.firstName));
  });

  it('shows the latest profile, whatever order the answers come in', () => {
    service().getUser().subscribe();
    service().getUser().subscribe();
    // The requests come in the order in which they were sent.
    const [older, newer] = requests();
    answer(newer, 'new');
    answer(older, 'old');
    // The answer `old` arrives last and must leave no third entry.
    expect(names).toEqual([null, 'new']);
  });

  it('brings the colour scheme of the profile into force', () => {
    service().getUser().subscribe();
    requests()[0].flush({ darkTheme: true, dateOfBirth: null });
    // The mock is created once for the whole block, so only its last call is compared.
    expect(setUserPreferenceForDarkScheme).toHaveBeenLastCalledWith(true);
  });

  it('takes an address that the backend cannot find for one that is yet to be entered', async () => {
    // `firstValueFrom` subscribes at once, so the request is already waiting when it is flushed on
    // the next line.
    const readAddress = (status: number) => {
      const address = firstValueFrom(service().getAddress());
      requests()[0].flush(null, { status, statusText: 'refused' });
      return address;
    };
    expect(await readAddress(404)).toBeNull();
    // Only a 404 stands for a missing address; other failures must reach the caller.
    await expect(readAddress(400)).rejects.toMatchObject({ status: 400 });
  });

  it('keeps what was just saved when a profile read before it arrives late', () => {
    service().getUser().subscribe();
    const [read] = requests();
    service()
      .updateUser({ firstName: 'saved' } as UserUpdateModel)
      .subscribe();
    // This is the update alone, since `read` was taken from the queue before.
    requests()[0].flush(null);
    answer(read, 'old');
    expect(names).toEqual([null, 'saved']);
  });

  const picture = {} as TemporaryImageViewPort;
  // Each row holds a label, the call that saves and the stream that has to announce it.
  it.each<[string, () => unknown, () => Observable<unknown>]>([
    [
      'profile',
      () =>
        service()
          .updateUser({} as UserUpdateModel)
          .subscribe(),
      () => service().onUserUpdate(),
    ],
    [
      'address',
      () =>
        service()
          .updateAddress({} as AddressDto)
          .subscribe(),
      () => service().onAddressChanged(),
    ],
    ['avatar', () => service().saveAvatar(picture), () => service().onUserAvatar()],
    ['background', () => service().saveBackground(picture), () => service().onUserBackground()],
  ])('announces a saved %s', async (_, save, stream) => {
    save();
    // The picture rows announce this answer itself, the other two the model that was sent.
    requests()[0].flush({ uri: 'picture' });
    // Subscribing after the save is enough, because the streams replay their latest value.
    expect(await firstValueFrom(stream())).not.toBeNull();
  });

  it.each([
    [AddressType.Person, null],
    [AddressType.Company, 'Hof Berg'],
  ])('sends recipients for companies only: %s', (addressTypeId, recipient1) => {
    // Both rows pass the same name: it reaches the backend for a company and turns into null for a
    // person.
    const address = { addressTypeId, recipient1: 'Hof Berg', recipient2: '' } as AddressDto;
    service().updateAddress(address).subscribe();
    expect(requests()[0].request.body).toMatchObject({ recipient1, recipient2: null });
  });
});
