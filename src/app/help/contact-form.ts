import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { SortComparers } from '#base/sort-comparers';
import { ContactFormService } from '#core/contracts/contact-form-service';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { KuiSlideToggleComponent } from '#design-system/slide-toggle/slide-toggle';
import { KuiTextareaComponent } from '#design-system/textarea/textarea';
import { TranslatePipe } from '#i18n/translate-pipe';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { SendState } from '#shared/save-state/send-state';
import { requiredTextControl } from '#shared/text-controls/text-controls';

/** A message to the makers of the application. */
@Component({
  selector: 'kal-contact-form',
  imports: [
    KuiAlertComponent,
    KuiButtonComponent,
    KuiHeadlineComponent,
    KuiSelectComponent,
    KuiSlideToggleComponent,
    KuiTextareaComponent,
    LoadedComponent,
    ReactiveFormsModule,
    SavingFailedComponent,
    TranslatePipe,
  ],
  templateUrl: './contact-form.html',
})
export class ContactFormComponent {
  private readonly contactFormService = inject(ContactFormService);
  private readonly formHelperService = inject(FormHelperService);

  protected readonly formGroup = new FormGroup({
    reason: new FormControl<SelectItem | null>(null, AppValidators.required()),
    text: requiredTextControl(AppValidators.maxLength(4000), AppValidators.minLength(20)),
    sendDeviceInfo: new FormControl(true, { nonNullable: true }),
    sendCopy: new FormControl(true, { nonNullable: true }),
  });
  private readonly formStatus = toSignal(this.formGroup.statusChanges);
  protected readonly $isFormValid = computed(() => this.formStatus() === 'VALID');

  protected readonly information = new LoadedData(() => this.contactFormService.getInformation());
  protected readonly $isRateLimited = computed(() => !!this.information.value()?.isRateLimited);
  protected readonly $isNotAvailable = computed(() => !!this.information.value()?.isNotAvailable);
  protected readonly $reasons = computed(() =>
    (this.information.value()?.reasons ?? [])
      .map((reason) => this.formHelperService.buildSelectListItem(reason))
      .sort(SortComparers.byLabelAscending),
  );

  protected readonly saving = new SendState({ overlay: false });
  protected readonly isSent = signal(false);

  protected async onSubmit(): Promise<void> {
    const { reason, text, sendDeviceInfo, sendCopy } = this.formGroup.getRawValue();
    if (this.formGroup.invalid || !reason) return;
    const send = () =>
      this.contactFormService.send(String(reason.value), text, sendDeviceInfo, sendCopy);
    if (await this.saving.run(send)) this.isSent.set(true);
  }
}
