/*
 * Shows the PDF that the viewer service currently holds. A new `pdfUrl` leads to new pages: the
 * blob is taken from the service and parsed by `openPdf`. Zoom and page list are plain signals of
 * this dialog, whereas sharing asks the service again for the file and its name. Failures are kept
 * apart: loading belongs to `pages`, sharing to `sharing`, and a page that cannot be drawn sets
 * `hasUnreadablePage`.
 */
import { Component, inject, input, signal } from '@angular/core';
import { EMPTY } from 'rxjs';
import { LoggingService } from '#base/logging-service';
import { PdfViewerService } from '#core/contracts/pdf-viewer-service';
import { PlatformService } from '#core/contracts/platform-service';
import { ShareService } from '#core/contracts/share-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { SaveState } from '#shared/save-state/save-state';
import { openPdf } from './open-pdf';
import { PdfPagesComponent } from './pdf-pages';

/**
 * In percentage points. It is also the smallest zoom, so the zoom can never reach 0, where the
 * pages would have no width.
 */
const ZOOM_STEP = 10;

/** Shows the current PDF of the `PdfViewerService`, with page list, zoom and download or share. */
@Component({
  selector: 'kal-pdf-viewer-dialog',
  imports: [
    KuiAlertComponent,
    KuiDialogComponent,
    KuiIconButtonComponent,
    LoadedComponent,
    PdfPagesComponent,
    TranslatePipe,
  ],
  templateUrl: './pdf-viewer-dialog.html',
})
export default class PdfViewerDialogComponent extends DialogBase {
  protected readonly pdfViewerService = inject(PdfViewerService);
  private readonly shareService = inject(ShareService);
  private readonly log = inject(LoggingService);
  /**
   * Read once, when the dialog is created; a later change of the platform's answer has no effect.
   */
  protected readonly isNativePlatform = inject(PlatformService).isNativePlatform();

  /** Identifies the PDF; its bytes come from the service. */
  readonly pdfUrl = input('');
  readonly dialogTitleResourceKey = input('');

  protected readonly pages = new LoadedData(
    () => {
      // The URL only tells one PDF from the next and is not fetched. Without a blob, `EMPTY`
      // completes without emitting any pages.
      const blob = this.pdfViewerService.getBlob();
      return blob ? openPdf(blob) : EMPTY;
    },
    () => this.pdfUrl(),
  );
  protected readonly sharing = new SaveState({ overlay: false });
  protected readonly hasUnreadablePage = signal(false);
  protected readonly sidebarVisible = signal(false);
  /** In percent; at 100 the pages fit the dialog's width. */
  protected readonly zoom = signal(100);
  /**
   * A template can read only members of its class, not constants of the module, hence this field.
   */
  protected readonly smallestZoom = ZOOM_STEP;

  /**
   * Works as a toggle: the next call hides the page list again.
   */
  protected showSideBar(): void {
    this.sidebarVisible.update((visible) => !visible);
  }

  protected zoomIn(): void {
    this.zoom.update((zoom) => zoom + ZOOM_STEP);
  }

  /**
   * From 100, nine calls lead to 10, and a tenth leaves it there. `zoomIn` has no such limit.
   */
  protected zoomOut(): void {
    this.zoom.update((zoom) => Math.max(zoom - ZOOM_STEP, this.smallestZoom));
  }

  protected sharePdf(): void {
    const blob = this.pdfViewerService.getBlob();
    const fileName = this.pdfViewerService.getPdfFileName();
    if (blob) void this.sharing.run(() => this.shareService.share(fileName, blob));
  }

  /**
   * One failing page is enough to set the flag. The error itself goes only to the log.
   */
  protected drawingFailed(error: unknown): void {
    this.log.warn('PDF page not drawn', error);
    this.hasUnreadablePage.set(true);
  }
}
