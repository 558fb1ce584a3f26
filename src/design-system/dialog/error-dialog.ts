/*
 * Fills the small dialog frame with a fixed, translated message. Its button calls `close`
 * directly, while the frame's close icon and Escape arrive there through `navigate` in
 * `withDialog`. The frame passes Escape on only because `navigationIcon` is set.
 */
import { Component, viewChild } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiButtonComponent } from '../button/button';
import { KuiDialogComponent } from './dialog';
import { withDialog } from './with-dialog';
import { KuiFlexLayoutComponent } from '../flex-layout/flex-layout';
import { KuiTextBlockComponent } from '../text-block/text-block';

/** Says that the server could not be reached or failed. */
@Component({
  selector: 'kui-error-dialog',
  imports: [
    KuiButtonComponent,
    KuiDialogComponent,
    KuiFlexLayoutComponent,
    KuiTextBlockComponent,
    TranslatePipe,
  ],
  template: `
    <kui-dialog
      #dialog
      isSmall
      title="kalmio.ui.global.errors.internal-server-error.title"
      navigationIcon="close"
    >
      <kui-flex-layout mainAxisAlignment="center" gap="gap_5">
        <kui-text-block bodyText="kalmio.ui.global.errors.internal-server-error.sub-title" />
        <kui-button (pressed)="close()">{{
          'kalmio.ui.global.errors.internal-server-error.button-ok' | translate
        }}</kui-button>
      </kui-flex-layout>
    </kui-dialog>
  `,
  outputs: ['onClose'],
})
export class KuiErrorDialogComponent extends withDialog(MixinBase) {
  /**
   * The name has to match `#dialog` in the template: `withDialog` opens and closes what this query
   * finds, and `open` shows nothing when it finds none.
   */
  readonly dialog = viewChild<KuiDialogComponent>('dialog');
}
