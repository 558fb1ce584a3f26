import { Component } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '../comes-into-view/comes-into-view';

/** Tells the owner that a change was not saved. The screen keeps the input. */
@Component({
  selector: 'kal-saving-failed',
  imports: [ComesIntoViewDirective, KuiAlertComponent, TranslatePipe],
  template: `
    <kui-alert
      kalComesIntoView
      level="error"
      iconName="warning-error"
      [text]="'kalmio.ui.global.errors.not-saved' | translate"
    />
  `,
  host: { class: 'block' },
})
export class SavingFailedComponent {}
