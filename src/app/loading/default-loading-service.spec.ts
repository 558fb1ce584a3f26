import { Component, inject, ViewContainerRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EMPTY, NEVER, of } from 'rxjs';
import { page } from 'vitest/browser';
import { LoggingService } from '#base/logging-service';
import { DialogService } from '#core/contracts/dialog-service';
import { LoadingService } from '#core/contracts/loading-service';
import { LoginService } from '#core/contracts/login-service';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { DefaultDialogService } from '../dialogs/default-dialog-service';
import { DefaultLoadingService } from './default-loading-service';

@Component({ template: '' })
class Shell {
  readonly dialogs = inject(ViewContainerRef);
}

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideDesignSystemForTest(),
      { provide: DialogService, useClass: DefaultDialogService },
      { provide: LoadingService, useClass: DefaultLoadingService },
      { provide: LoginService, useValue: { onUserLoginChanged: () => NEVER } },
      { provide: LoggingService, useValue: { warn: () => undefined } },
    ],
  });
});

it.each([
  ['completes at once when the work has no value', EMPTY, 1],
  ['holds a value back until the delay has passed', of('done'), 0],
])('%s', (_, work, completions) => {
  const complete = vi.fn();
  TestBed.inject(LoadingService).showWaitObservable(work).subscribe({ complete }).unsubscribe();
  expect(complete).toHaveBeenCalledTimes(completions);
});

it('gives the outcome of the work also when its overlay has been removed', async () => {
  const fixture = TestBed.createComponent(Shell);
  fixture.autoDetectChanges();
  const dialogService = TestBed.inject(DialogService);
  dialogService.registerViewContainer(fixture.componentInstance.dialogs);

  const { promise, resolve } = Promise.withResolvers<string>();
  const outcome = TestBed.inject(LoadingService).showWait(promise, { showAfter: 0 });
  await expect.element(page.getByText('kalmio.ui.loading')).toBeVisible();
  dialogService.closeAll();
  resolve('done');
  expect(await outcome).toBe('done');
});
