import { Component, inject, InjectionToken, Injector, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DialogService } from '#core/contracts/dialog-service';
import { DialogWork } from '#core/models/dialog-work';
import { startApp } from '../testing/start-app';

const PET = new InjectionToken<string>('pet');

@Component({ template: '' })
class PetDialogComponent {
  readonly onClose = output();
  readonly pet = inject(PET);
  readonly work = inject(DialogWork);
  readonly open = () => undefined;
  readonly close = () => undefined;
}

it("gives a dialog its opener's providers, and still waits for its work", async () => {
  await startApp();
  const dialogs = TestBed.inject(DialogService);
  const injector = Injector.create({ providers: [{ provide: PET, useValue: 'Bello' }] });
  const { instance } = dialogs.open(PetDialogComponent, {}, undefined, { injector });
  expect(instance.pet).toBe('Bello');
  instance.work.start();
  const left = vi.fn();
  void dialogs.leavePage().then(left);
  await new Promise((resolve) => setTimeout(resolve));
  expect(left).not.toHaveBeenCalled();
  dialogs.closeAll();
  await vi.waitFor(() => expect(left).toHaveBeenCalled());
});
