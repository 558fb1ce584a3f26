/*
 * Shows a fixed error text with a full-width retry button. It keeps no state and starts no
 * request; the parent must listen to `pressed` and load again.
 */
import { Component, output } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { TranslatePipe } from '#i18n/translate-pipe';

/** Stands in for what could not be loaded. */
@Component({
  selector: 'kal-try-again',
  imports: [KuiAlertComponent, KuiButtonComponent, TranslatePipe],
  template: `
    <kui-alert level="error" [text]="'kalmio.ui.account.login.errors.internalerror' | translate" />
    <kui-button type="secondary" size="big" fullWidth (pressed)="pressed.emit()">{{
      'kalmio.ui.global.errors.try-again' | translate
    }}</kui-button>
  `,
  host: { class: 'flex w-full flex-col gap-5' },
})
export class TryAgainComponent {
  /**
   * Emitted by the template, since the inner button's own output does not bubble up to the parent.
   */
  readonly pressed = output();
}
