import { Component, DestroyRef, forwardRef, inject, input, output, signal } from '@angular/core';
import { DialogWork } from '#core/models/dialog-work';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiButtonComponent } from '../button/button';
import { KuiDialogTopBarComponent } from '../dialog/dialog-top-bar';
import { ModalDirective } from '../dialog/modal';
import { DialogElement } from '../dialog/with-dialog';
import { RevertedStyleService } from '../reverted/reverted-style-service';
import { KuiTextBlockComponent } from '../text-block/text-block';
import { KuiTextComponent } from '../text/text';

/** Asks a question that has to be answered: it closes only through one of its two buttons. */
@Component({
  selector: 'kui-confirm-dialog',
  imports: [
    KuiButtonComponent,
    KuiDialogTopBarComponent,
    KuiTextBlockComponent,
    KuiTextComponent,
    ModalDirective,
    TranslatePipe,
  ],
  templateUrl: './confirm-dialog.html',
  providers: [
    RevertedStyleService,
    { provide: DialogElement, useExisting: forwardRef(() => KuiConfirmDialogComponent) },
  ],
  host: { class: 'relative z-40', '[attr.title]': 'null' },
})
export class KuiConfirmDialogComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly work = inject(DialogWork, { optional: true });

  readonly title = input('');
  readonly bodyTitle = input('');
  readonly bodyText = input('');
  /** What the question is about, in a text block of its own. */
  readonly subject = input('');
  readonly confirmText = input('');
  readonly cancelText = input('');

  readonly confirmPressed = output();
  readonly cancelPressed = output();
  readonly onClose = output();

  protected readonly opened = signal(false);

  open(): void {
    this.opened.set(true);
  }

  close(): void {
    // The answer's handler may have destroyed the dialog that contains this one.
    if (this.destroyRef.destroyed) return;
    this.opened.set(false);
    this.onClose.emit();
  }

  confirm(): void {
    this.confirmPressed.emit();
    // What the answer has started closes the question by itself, or shows its failure there.
    if (!this.work?.isRunning()) this.close();
  }

  cancel(): void {
    this.cancelPressed.emit();
    this.close();
  }
}
