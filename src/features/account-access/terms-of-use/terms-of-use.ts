/*
 * Keeps one toggle per document and tells the parent whether both are on. Consents that the owner
 * gave earlier come in through an input, and an effect writes them into the form. A change of the
 * form, by the user or by that effect, goes out through `validAgreement`. What goes out is the
 * terms object that came in, so the parent knows which terms the consent belongs to.
 */
import { Component, effect, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { map } from 'rxjs';
import type { TermsOfUse, TermsOfUseDocument, UserTermsOfUse } from '#api/terms-of-use';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiSlideToggleComponent } from '#design-system/slide-toggle/slide-toggle';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';

/**
 * Makes a new control per call, as two fields sharing one would switch together. Non-nullable, so
 * a reset gives false and not null.
 */
const toggle = () => new FormControl(false, { nonNullable: true });

/** Asks for the consent to the licence agreement and to the privacy policy. */
@Component({
  selector: 'kal-terms-of-use',
  imports: [
    KuiLinkComponent,
    KuiSlideToggleComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './terms-of-use.html',
  host: { class: 'flex flex-col gap-6' },
})
export class TermsOfUseComponent {
  private readonly termsOfUseService = inject(TermsOfUseService);

  readonly termsOfUse = input.required<TermsOfUse>();
  /** What the owner has accepted already. */
  readonly termsOfUseOfUser = input<UserTermsOfUse | null>();
  readonly headline = input<string | null>('kalmio.ui.account.registration.headline-terms-of-use');
  readonly subheadline = input<string | null>(
    'kalmio.ui.account.registration.subheadline-terms-of-use',
  );
  readonly footerInformationText = input<string | null>(
    'kalmio.ui.account.registration.information-text',
  );

  /**
   * `valueChanges` is silent about these starting values: until the first change the parent hears
   * nothing and has to take that as no agreement.
   */
  protected readonly form = new FormGroup({
    eulaAccepted: toggle(),
    privacyPolicyAccepted: toggle(),
  });

  /** Emits the terms while both documents are accepted, else null. */
  readonly validAgreement = outputFromObservable(
    this.form.valueChanges.pipe(
      map(({ eulaAccepted, privacyPolicyAccepted }) =>
        eulaAccepted && privacyPolicyAccepted ? this.termsOfUse() : null,
      ),
    ),
  );

  constructor() {
    effect(() => {
      const terms = this.termsOfUseOfUser();
      // Without stored consents the toggles stay as they are, also when an earlier value is taken
      // back to null.
      if (!terms) return;
      // Setting the values emits like a click does. With both documents valid the parent gets the
      // terms at once; with only one of them valid it gets null.
      this.form.setValue({
        eulaAccepted: Boolean(terms.isEulaValid),
        privacyPolicyAccepted: Boolean(terms.isPrivacyPolicyValid),
      });
    });
  }

  /**
   * Does nothing for null, so the template can pass on a document that the terms do not have.
   */
  protected open(document: TermsOfUseDocument | null): void {
    if (document) this.termsOfUseService.open(document);
  }
}
