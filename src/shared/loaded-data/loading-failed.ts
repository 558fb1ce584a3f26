/*
 * Renders an error alert above a retry button and passes each press on as `retryPressed`. It loads
 * nothing itself: `kal-loaded` answers the event by reloading what has failed.
 */
import { Component, input, output } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { TranslatePipe } from '#i18n/translate-pipe';

/**
 * Exported because `kal-loaded` always binds `text`, and so needs the same default for its own
 * input.
 */
export const NOT_LOADED = 'kalmio.ui.global.errors.not-loaded';

/** Shown in place of content that could not be loaded, with a retry button. */
@Component({
  selector: 'kal-loading-failed',
  imports: [KuiAlertComponent, KuiButtonComponent, TranslatePipe],
  template: `
    <kui-alert level="error" iconName="warning-error" [text]="text() | translate" />
    <kui-button type="secondary" (pressed)="retryPressed.emit()">{{
      'kalmio.ui.global.errors.try-again' | translate
    }}</kui-button>
  `,
  host: { class: 'flex flex-col items-center gap-3' },
})
export class LoadingFailedComponent {
  /**
   * A resource key, translated in the template.
   */
  readonly text = input(NOT_LOADED);

  readonly retryPressed = output();
}
