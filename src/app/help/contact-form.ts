import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { firstValueFrom } from 'rxjs';
import type { ContactFormInformationDto } from '#api/help';
import { LoggingService } from '#base/logging-service';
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
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './contact-form.html',
})
export class ContactFormComponent {
  private readonly contactFormService = inject(ContactFormService);
  private readonly formHelperService = inject(FormHelperService);
  private readonly log = inject(LoggingService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly formGroup = new FormGroup({
    reason: new FormControl<SelectItem | null>(null, AppValidators.required()),
    text: new FormControl('', {
      nonNullable: true,
      validators: [
        AppValidators.required(),
        AppValidators.maxLength(4000),
        AppValidators.minLength(20),
      ],
    }),
    sendDeviceInfo: new FormControl(true, { nonNullable: true }),
    sendCopy: new FormControl(true, { nonNullable: true }),
  });
  private readonly formStatus = toSignal(this.formGroup.statusChanges);
  protected readonly $isFormValid = computed(() => this.formStatus() === 'VALID');

  private readonly $information = signal<ContactFormInformationDto | null>(null);
  protected readonly $isRateLimited = computed(() => !!this.$information()?.isRateLimited);
  protected readonly $isNotAvailable = computed(() => !!this.$information()?.isNotAvailable);
  protected readonly $reasons = computed(() =>
    (this.$information()?.reasons ?? [])
      .map((reason) => this.formHelperService.buildSelectListItem(reason))
      .sort(SortComparers.byLabelAscending),
  );

  protected readonly $hasLoadingFailed = signal(false);
  protected readonly $isSubmitting = signal(false);
  protected readonly $hasSendingFailed = signal(false);
  protected readonly $isSent = signal(false);

  constructor() {
    this.reloadInformation();
  }

  protected reloadInformation(): void {
    this.$hasLoadingFailed.set(false);
    this.contactFormService
      .getInformation()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (information) => this.$information.set(information),
        error: () => this.$hasLoadingFailed.set(true),
      });
  }

  protected async onSubmit(): Promise<void> {
    const { reason, text, sendDeviceInfo, sendCopy } = this.formGroup.getRawValue();
    if (this.formGroup.invalid || !reason || this.$isSubmitting()) return;
    this.$isSubmitting.set(true);
    this.$hasSendingFailed.set(false);
    try {
      await firstValueFrom(
        this.contactFormService.send(String(reason.value), text, sendDeviceInfo, sendCopy),
      );
      this.$isSent.set(true);
    } catch (error) {
      this.log.error('message not sent', error);
      this.$hasSendingFailed.set(true);
    } finally {
      this.$isSubmitting.set(false);
    }
  }
}
