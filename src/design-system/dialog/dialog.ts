import {
  booleanAttribute,
  Component,
  contentChild,
  forwardRef,
  inject,
  input,
  model,
  type OnDestroy,
  output,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { IconName } from '#base/icon-name';
import { DialogWork } from '#core/models/dialog-work';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiContainerComponent } from '../container/container';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiLinkButtonComponent } from '../link-button/link-button';
import { RevertedStyleService } from '../reverted/reverted-style-service';
import { KuiDialogFooterContentDirective } from './dialog-footer-content';
import { KuiDialogTopBarComponent } from './dialog-top-bar';
import { ModalDirective } from './modal';
import { DialogElement } from './with-dialog';

/** How long a closed dialog still fades out. */
const FADE_MS = 200;

/**
 * The frame of dialogs: a sheet on phones, else a card in the middle of the window. It never closes itself;
 * the parent handles its button events.
 */
@Component({
  selector: 'kui-dialog',
  imports: [
    KuiContainerComponent,
    KuiDialogTopBarComponent,
    KuiIconButtonComponent,
    KuiLinkButtonComponent,
    ModalDirective,
    TranslatePipe,
  ],
  templateUrl: './dialog.html',
  // Its own `RevertedStyleService`: a dialog does not inherit the surface that it was declared in.
  providers: [
    RevertedStyleService,
    { provide: DialogElement, useExisting: forwardRef(() => KuiDialogComponent) },
  ],
  host: { class: 'relative z-40', '[attr.title]': 'null' },
})
export class KuiDialogComponent implements OnDestroy {
  readonly title = input('');
  readonly navigationIcon = input<IconName>();
  readonly actionButton = input<string>();
  readonly actionButtonDisabled = input(false, { transform: booleanAttribute });
  /** As large as a few fields need; on a phone it then stands at the thumb. */
  readonly isSmall = input(false, { transform: booleanAttribute });
  readonly fullWidthContent = input(false, { transform: booleanAttribute });
  readonly fullHeightContent = input(false, { transform: booleanAttribute });
  readonly hideBackdrop = model(false);

  readonly navigationButtonPressed = output();
  readonly actionButtonPressed = output();
  /** Emits when the dialog has faded out. */
  readonly onClose = output();

  readonly isOpen = signal(false);
  readonly notices = viewChild.required('notices', { read: ViewContainerRef });
  protected readonly footerContent = contentChild(KuiDialogFooterContentDirective, {
    descendants: true,
  });
  protected readonly work = inject(DialogWork, { optional: true });
  private closeTimer?: ReturnType<typeof setTimeout>;

  open(): void {
    clearTimeout(this.closeTimer);
    this.isOpen.set(true);
  }

  close(): void {
    clearTimeout(this.closeTimer);
    this.isOpen.set(false);
    this.closeTimer = setTimeout(() => this.onClose.emit(), FADE_MS);
  }

  ngOnDestroy(): void {
    clearTimeout(this.closeTimer);
  }

  protected escaped(): void {
    if (this.navigationIcon()) this.navigationButtonPressed.emit();
  }
}
