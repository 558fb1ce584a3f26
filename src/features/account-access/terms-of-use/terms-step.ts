/*
 * Puts the terms form into a step with a button back and a button to register. What the form
 * reports is kept in a signal, and the accepted versions are computed from it. The step saves
 * nothing itself: it emits the versions, and the page hands the state of its saving back in, which
 * blocks the button and feeds the error message. A step that is not current is hidden by a class
 * and not removed, so its toggles keep their positions.
 */
import { Component, computed, effect, inject, input, output, signal } from '@angular/core';
import type { TermsOfUse } from '#api/terms-of-use';
import { KuiButtonComponent } from '#design-system/button/button';
import { BackButton } from '#design-system/dialog/back-button';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { SaveState } from '#shared/save-state/save-state';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { type AcceptedVersions, versionsOf } from './accepted-versions';
import { TermsOfUseComponent } from './terms-of-use';

/** The last step of a registration: the owner accepts the terms and submits. */
@Component({
  selector: 'kal-terms-step',
  imports: [KuiButtonComponent, SavingFailedComponent, TermsOfUseComponent, TranslatePipe],
  template: `
    <kal-terms-of-use
      [termsOfUse]="termsOfUse()"
      (validAgreement)="$acceptedTermsOfUse.set($event)"
    />
    <kal-saving-failed text="kalmio.ui.account.login.errors.internalerror" [saving]="saving()" />
    <div class="flex flex-col-reverse gap-4 sm:flex-row">
      <kui-button type="secondary" size="big" fullWidth (pressed)="back.emit()">{{
        'kalmio.ui.account.registration.action.back-to-register' | translate
      }}</kui-button>
      <kui-button
        size="big"
        fullWidth
        [runSpinner]="saving().isSaving()"
        [disabled]="!versions() || saving().isSaving()"
        (pressed)="register.emit(versions()!)"
        >{{ 'kalmio.ui.account.registration.action.register' | translate }}</kui-button
      >
    </div>
  `,
  host: { class: 'flex flex-col gap-8', '[class.hidden]': '!isCurrent()' },
})
export class TermsStepComponent {
  private readonly backButton = inject(BackButton);

  /** Whether the page shows this step now. The browser's Back does the same as the step's own then. */
  readonly isCurrent = input.required<boolean>();
  readonly termsOfUse = input.required<TermsOfUse>();
  /** The page's registration. */
  readonly saving = input.required<SaveState>();

  readonly back = output();
  /**
   * Cannot be pressed twice for one registration: the button is disabled while `saving` reports a
   * running one.
   */
  readonly register = output<AcceptedVersions>();

  /**
   * Null until the terms form first reports, and null again when one of the toggles is switched
   * off.
   */
  protected readonly $acceptedTermsOfUse = signal<TermsOfUse | null>(null);
  /**
   * The register button is disabled while this is falsy, which is what lets its handler use
   * `versions()!`.
   */
  protected readonly versions = computed(() => versionsOf(this.$acceptedTermsOfUse()));

  constructor() {
    effect((onCleanup) => {
      // Follows the browser's Back only while the step is current. What `follow` returns runs as
      // cleanup before the next run of the effect and on destroy; without it, a hidden step would
      // go on emitting `back`.
      if (this.isCurrent()) onCleanup(this.backButton.follow(() => this.back.emit()));
    });
  }
}
