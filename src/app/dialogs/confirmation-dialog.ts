import { Component, computed, input, output, viewChild } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { withDialog } from '#design-system/dialog/with-dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';

/** Asks for a yes; to say no, the owner closes it. All texts are resource keys. */
@Component({
  selector: 'kal-confirmation-dialog',
  imports: [
    KuiButtonComponent,
    KuiDialogComponent,
    KuiHeadlineComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  template: `
    <kui-dialog
      navigationIcon="close"
      [title]="dialogHeadline() ?? headline() ?? ''"
      (navigationButtonPressed)="close()"
    >
      <div class="flex flex-col gap-5">
        @if (headline(); as headline) {
          <kui-headline [title]="headline" />
        }
        @if (confirmationText(); as text) {
          <kui-text textAlignment="center">{{ text | translate }}</kui-text>
        }
        @if (buttonLabel(); as label) {
          <kui-button size="big" (pressed)="confirm()">{{ label | translate }}</kui-button>
        }
      </div>
    </kui-dialog>
  `,
  outputs: ['onClose'],
})
export class ConfirmationDialogComponent extends withDialog(MixinBase) {
  readonly headline = input<string>();
  /** The dialog's title, where it differs from the headline. */
  readonly dialogHeadline = input<string>();
  readonly confirmationText = input<string>();
  readonly buttonText = input<string>();

  readonly actionButtonPressed$ = output();

  readonly dialog = viewChild(KuiDialogComponent);

  protected readonly buttonLabel = computed(() => this.buttonText() ?? this.headline());

  protected confirm(): void {
    this.actionButtonPressed$.emit();
    this.close();
  }
}
