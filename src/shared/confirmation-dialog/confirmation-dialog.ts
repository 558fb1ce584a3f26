/*
 * Shows an optional headline and text above one button that confirms. Pressing it emits
 * `actionButtonPressed$` and then closes through `DialogBase`; closing in another way emits no
 * confirmation, which is how a caller tells the two apart.
 */
import { Component, computed, input, output } from '@angular/core';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '../dialog-base/dialog-base';

/** Asks for a confirmation; the owner declines by closing it. All texts are resource keys. */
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
    <kui-dialog isSmall navigationIcon="close" [title]="dialogHeadline() ?? headline() ?? ''">
      <div class="flex flex-col gap-5">
        @if (dialogHeadline() && headline(); as headline) {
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
})
export default class ConfirmationDialogComponent extends DialogBase {
  /**
   * Serves as the title when `dialogHeadline` is missing, and as a headline in the content when
   * both are given. It is also the button's label unless `buttonText` is set.
   */
  readonly headline = input<string>();
  /** The dialog's title, where it differs from the headline. */
  readonly dialogHeadline = input<string>();
  readonly confirmationText = input<string>();
  readonly buttonText = input<string>();

  readonly actionButtonPressed$ = output();

  /**
   * With `??` an empty `buttonText` stays empty and removes the button, whereas leaving it unset
   * shows the headline as label.
   */
  protected readonly buttonLabel = computed(() => this.buttonText() ?? this.headline());

  protected confirm(): void {
    // Must come before `close`, since closing ends the dialog and its events with it.
    this.actionButtonPressed$.emit();
    this.close();
  }
}
