import { TestBed } from '@angular/core/testing';
import { firstValueFrom, from, type Observable, skip } from 'rxjs';
import type { AddressDto, TemporaryImageViewPort } from '#api/shared-records';
import { setFaults } from '#api/testing/demo-world';
import type { UserUpdateModel } from '#api/user';
import { LoginService } from '#core/contracts/login-service';
import { UserService } from '#core/contracts/user-service';
import { startApp } from '../testing/start-app';

type Send = (service: UserService) => Observable<unknown> | Promise<unknown>;
type Follow = (service: UserService) => Observable<unknown>;
const picture = {} as TemporaryImageViewPort;

it.each<[string, Send, Follow]>([
  ['profile', (service) => service.getUser(), (service) => service.onUserUpdate()],
  [
    'saved profile',
    (service) => service.updateUser({ firstName: 'Anna' } as UserUpdateModel),
    (service) => service.onUserUpdate(),
  ],
  [
    'saved address',
    (service) => service.updateAddress({ city: 'Brighton' } as AddressDto),
    (service) => service.onAddressChanged(),
  ],
  ['avatar', (service) => service.saveAvatar(picture), (service) => service.onUserAvatar()],
  [
    'background',
    (service) => service.saveBackground(picture),
    (service) => service.onUserBackground(),
  ],
])('announces no %s whose response comes after the logout', async (_, send, changes) => {
  await startApp();
  const service = TestBed.inject(UserService);
  const announced = vi.fn();
  changes(service).pipe(skip(1)).subscribe(announced);
  await setFaults({ delay: 200 });
  const request = firstValueFrom(from(send(service)));
  const ended = expect(request).rejects.toMatchObject({ status: 401 });
  await TestBed.inject(LoginService).removeAndInvalidateToken();
  await ended;
  expect(announced).not.toHaveBeenCalled();
});
