import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { quietly } from '#api/quiet-requests';
import type { DocumentDto } from '#api/shared-records';
import { setFaults } from '#api/testing/demo-world';
import { MediaViewerService } from '#core/contracts/media-viewer-service';
import { PatientService } from '#core/contracts/patient-service';
import { PdfViewerService } from '#core/contracts/pdf-viewer-service';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { SaveState } from '#shared/save-state/save-state';
import { NotificationOpener } from '../notifications/notification-opener';
import { startApp, type TestApp } from '../testing/start-app';

@Component({ template: '' })
class FormComponent {
  readonly saving = new SaveState();
}

const report = { id: 'report' } as DocumentDto;
const checkInLink = `/dashboard?action=${EmailLinkAction.SelfCheckInStart}&vetId=practice`;

it.each<[string, string, (app: TestApp) => unknown]>([
  [
    'a report',
    '/api/document/*',
    () => TestBed.inject(PdfViewerService).showPdf(report, 'Report', 'report'),
  ],
  [
    'an X-ray',
    '/api/document/*',
    () => TestBed.inject(MediaViewerService).showMedia('X-ray', [report], report.id),
  ],
  ['a check-in link', '/api/self-check-in/*', ({ openPage }) => openPage(checkInLink)],
  [
    'a notification',
    '/api/activitystream',
    () => {
      const data = { activityStreamItemGroupId: 'group' };
      const opening = TestBed.inject(NotificationOpener).open({ id: '1', data });
      return expect(opening).rejects.toMatchObject({ status: 500 });
    },
  ],
  [
    'a save whose form has gone',
    '/api/patient',
    ({ show }) => {
      const form = show(FormComponent);
      void form.instance.saving.run(() => TestBed.inject(PatientService).refreshPatients());
      form.destroy();
    },
  ],
])('tells once that %s has failed while something else reloads', async (_, failingPath, ask) => {
  const app = await startApp();
  await setFaults({ failingPath });
  const reload = Promise.withResolvers();
  const reloading = quietly(() => reload.promise);
  await ask(app);
  await expect.element(page.getByRole('dialog', { name: 'Sorry, that didn’t work' })).toBeVisible();
  expect(document.querySelectorAll('kui-error-dialog')).toHaveLength(1);
  reload.resolve(null);
  await reloading;
});
