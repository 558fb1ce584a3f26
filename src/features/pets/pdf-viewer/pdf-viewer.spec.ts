/*
 * Runs the viewer inside the started app in a real browser, from the document's entry point to the
 * visible dialog. `prepare` starts the app and finds the document but opens nothing, so that each
 * test can first set faults or spies and then call the returned function. The tests cover drawing
 * near the view, zoom limits, sharing, a failed download and an unreadable file.
 */
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import { DocumentBackendService } from '#api/document';
import { setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import { HealthRecordService } from '#core/contracts/health-record-service';
import { PlatformService } from '#core/contracts/platform-service';
import { ShareService } from '#core/contracts/share-service';

describe('PDF viewer', () => {
  // The slash in the title matters: it cannot stay in a file name, which the sharing test checks.
  const dialog = page.getByRole('dialog', { name: 'ECG 1/2' });
  const button = (name: string) => dialog.getByRole('button', { name, exact: true });
  const sheet = (number: number) => dialog.getByRole('group', { name: `Page ${number} of 20` });
  // Looks once and does not wait; a page that is absent counts as not drawn. Drawing is
  // asynchronous, so expectations that need a canvas to appear or vanish poll this.
  const isDrawn = (number: number) => !!sheet(number).query()?.querySelector('canvas');

  /** Gives the function that shows Bello's long-term ECG of 20 pages. */
  async function prepare(providers: Provider[] = []): Promise<() => void> {
    const app = await startApp(undefined, providers);
    const { patientId } = await app.patient('Bello');
    const records = await TestBed.inject(HealthRecordService).getHealthRecords(patientId ?? '');
    const [{ document }] = records.at(-1)?.healthRecordModel.documents ?? [];
    return () => TestBed.inject(DocumentViewerService).show({ document, title: 'ECG 1/2' });
  }

  it('opens once for a double press, and draws only the pages near the view', async () => {
    const show = await prepare();
    show();
    show();
    await expect.poll(() => isDrawn(1)).toBe(true);
    expect(dialog.elements()).toHaveLength(1);
    // Page 1 is drawn by now, so the missing canvas on page 12 is not just a matter of checking
    // too early.
    expect(isDrawn(12)).toBe(false);

    await button('Page list').click();
    await button('Page 12 of 20').click();
    // A canvas has no text in the DOM, so finding this line shows that the text layer was laid
    // out.
    await expect.element(dialog.getByText('Heart rate in hour 11')).toBeInViewport();
    // The jump also moves page 1 out of range, and its canvas has to be removed again.
    await expect.poll(() => [isDrawn(1), isDrawn(12)]).toEqual([false, true]);
  });

  it('zooms out to a tenth and no further', async () => {
    (await prepare())();
    await expect.element(sheet(1)).toBeVisible();
    const width = () => sheet(1).element().clientWidth;
    // Must be measured before zooming, as it is the width at 100 percent that the later one is
    // compared with.
    const fitted = width();
    await button('Zoom out').click({ clickCount: 9 });
    await expect.element(button('Zoom out')).toBeDisabled();
    await button('Zoom in').click();
    // Nine steps lead from 100 to 10 percent and one step back to 20, hence 0.2. With a precision
    // of 1 the result may differ by less than 0.05, so neither 10 nor 30 percent would pass.
    await expect.poll(() => width() / fitted).toBeCloseTo(0.2, 1);
  });

  it('shares on the phone, and says when that fails', async () => {
    const share = vi.fn().mockRejectedValue(new Error('no share sheet'));
    const show = await prepare([{ provide: ShareService, useValue: { share } }]);
    // Has to come before `show`, because the dialog asks for the platform only while it is being
    // created.
    vi.spyOn(TestBed.inject(PlatformService), 'isNativePlatform').mockReturnValue(true);
    show();
    await button('Share').click();
    await expect
      .element(dialog.getByRole('alert'))
      .toHaveTextContent('We couldn’t share this. Please try again.');
    // The slash of the title has become a hyphen, and the blob has the type that the viewer
    // service gave it.
    expect(share).toHaveBeenCalledWith(
      'ECG 1-2.pdf',
      expect.objectContaining({ type: 'application/pdf' }),
    );
    await expect.element(button('Download')).not.toBeInTheDocument();
  });

  it('says that a download failed', async () => {
    const show = await prepare();
    // Set after `prepare`, so that starting the app and loading the health records are not
    // affected.
    await setFaults({ failingPath: '/api/document*', failingStatus: 404 });
    show();
    await expect
      .element(page.getByRole('dialog', { name: 'Sorry, that didn’t work' }))
      .toBeVisible();
  });

  // The text is valid base64, so download and decoding succeed and the viewer opens. Only the PDF
  // library rejects the bytes, which is why the alert is expected inside the viewer and not in a
  // separate error dialog.
  it('says that a file is no readable PDF', async () => {
    const show = await prepare();
    vi.spyOn(TestBed.inject(DocumentBackendService), 'downloadDocument').mockReturnValue(
      of(btoa('no PDF')),
    );
    show();
    await expect
      .element(dialog.getByRole('alert'))
      .toHaveTextContent('Sorry, we can’t display this document properly.');
  });
});
