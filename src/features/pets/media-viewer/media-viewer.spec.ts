/*
 * Runs the media viewer inside the started application, with the backend's answer and the theme
 * replaced by spies. `show` prepares both and opens the viewer; the tests then look at the
 * resulting frame, the request or the error dialog.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import { DocumentBackendService } from '#api/document';
import type { DocumentDto } from '#api/shared-records';
import { startApp } from '#app/testing/start-app';
import { MediaViewerService } from '#core/contracts/media-viewer-service';
import { ThemeService } from '#core/contracts/theme-service';

describe('media viewer', () => {
  const frame = page.getByTitle('viewer');

  // The spies must be in place before `showMedia`, which reads the theme and sends the request.
  // The request spy is returned for checking its arguments.
  async function show(url: string) {
    await startApp();
    vi.spyOn(TestBed.inject(ThemeService), 'darkSchemePreference', 'get').mockReturnValue(true);
    const request = vi
      .spyOn(TestBed.inject(DocumentBackendService), 'createViewerUrl')
      .mockReturnValue(of({ url }));
    const documents = [{ id: 'left' }, { id: 'right' }] as DocumentDto[];
    TestBed.inject(MediaViewerService).showMedia('X-rays', documents, 'right');
    return request;
  }

  it('frames the viewer of all documents, starting at the chosen one', async () => {
    const request = await show('http://localhost:1/viewer');
    await expect.element(frame).toHaveAttribute('src', 'http://localhost:1/viewer');
    expect(request).toHaveBeenCalledWith(
      ['left', 'right'],
      '15',
      expect.any(String),
      'right',
      false,
      true,
    );
  });

  it.each(['javascript:alert(1)//https://', 'data:text/html,hello'])(
    'refuses to frame %s',
    async (url) => {
      await show(url);
      await expect
        .element(page.getByRole('dialog', { name: 'Sorry, that didn’t work' }))
        .toBeVisible();
      // Checked after the error dialog has appeared; earlier, the frame would be absent simply
      // because nothing had loaded yet.
      await expect.element(frame).not.toBeInTheDocument();
    },
  );
});
