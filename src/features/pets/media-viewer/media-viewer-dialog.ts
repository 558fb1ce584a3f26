/*
 * Shows a given address in a frame that fills the dialog, and moves the keyboard focus into the
 * frame after a delay.
 */
import { Component, type ElementRef, input, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { SafeResourceUrl } from '@angular/platform-browser';
import { timer } from 'rxjs';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';

const FOCUS_DELAY_MS = 1000;

/** Frames the external viewer page. */
@Component({
  selector: 'kal-media-viewer-dialog',
  imports: [KuiDialogComponent],
  template: `
    <kui-dialog navigationIcon="close" fullWidthContent fullHeightContent [title]="title()">
      @if (mediaUrl(); as url) {
        <iframe
          #frame
          title="viewer"
          class="block size-full sm:h-[calc(100dvh-9rem)]"
          [src]="url"
        ></iframe>
      }
    </kui-dialog>
  `,
})
export default class MediaViewerDialogComponent extends DialogBase {
  readonly mediaUrl = input<SafeResourceUrl>();
  readonly title = input('');

  /**
   * Undefined while there is no `mediaUrl`, because the template then renders no frame; hence the
   * optional call when focusing.
   */
  private readonly frame = viewChild<ElementRef<HTMLElement>>('frame');

  /**
   * `takeUntilDestroyed` without an argument needs an injection context, so the timer has to start
   * here. Closing the dialog within the first second cancels the pending focus.
   */
  constructor() {
    super();
    // The viewer's keyboard shortcuts work only while its frame has the focus.
    timer(FOCUS_DELAY_MS)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.frame()?.nativeElement.focus());
  }
}
