import {
  booleanAttribute,
  Component,
  computed,
  effect,
  input,
  signal,
  untracked,
} from '@angular/core';
import { type AbstractControl, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MixinBase } from '#base/mixin-base';
import { withFormControl } from '../form-control/with-form-control';
import { KuiInputComponent } from '../input/input';

/**
 * A password, typed twice unless `noRepeat` is set. The form receives it once it passes the validators of the
 * form's control and both texts are the same; until then the form holds an empty text.
 */
@Component({
  selector: 'kui-password',
  imports: [KuiInputComponent, ReactiveFormsModule],
  templateUrl: './password.html',
  host: { class: 'contents' },
})
export class KuiPasswordComponent extends withFormControl(MixinBase) {
  readonly label = input('kalmio.ui.account.registration.labels.password');
  readonly isNotRequired = input(false, { transform: booleanAttribute });
  /** The account that the browser's password manager files the password under. */
  readonly username = input('');
  readonly noRepeat = input(false, { transform: booleanAttribute });
  readonly repeatLabel = input('kalmio.ui.account.registration.labels.password-repeat');
  readonly repeatError = input('kalmio.ui.account.registration.errors.password.not-matching');

  protected readonly showPassword = signal(false);
  protected readonly inputType = computed(() => (this.showPassword() ? 'text' : 'password'));
  protected readonly iconBack = computed(() => (this.showPassword() ? 'eye-crossed' : 'eye'));

  private reported = '';
  protected readonly password = new FormControl('', {
    nonNullable: true,
    validators: (password) => this.$control()?.validator?.(password) ?? null,
  });
  protected readonly repeat = new FormControl('', {
    nonNullable: true,
    validators: (repeat) => this.match(repeat),
  });
  private readonly form = new FormGroup({ password: this.password, repeat: this.repeat });

  constructor() {
    super();
    effect(() => {
      const control = this.$control();
      // Text that was typed for the previous control does not carry over to a new one.
      untracked(() => {
        this.form.reset({ password: control?.value ?? '' });
        this.checkWritten();
      });
    });
    effect(() => {
      // The control's validators can be set after its value.
      this.controlState();
      this.noRepeat();
      untracked(() => this.checkWritten());
    });
    effect(() => {
      if (this.controlState().touched) this.form.markAllAsTouched();
    });
    effect(() => (this.isDisabled() ? this.form.disable() : this.form.enable()));
  }

  writeValue(value: string | null): void {
    // Forms set a control to its own value to check it again; that must not erase what was typed.
    if (value === this.reported && this.$control()?.dirty) return;
    if (value) this.password.setValue(value);
    else this.form.reset();
    this.checkWritten();
  }

  protected typed(): void {
    this.repeat.updateValueAndValidity();
    this.report(this.form.valid ? this.password.value : '');
  }

  private match(repeat: AbstractControl): { match: { resourceKey: string } } | null {
    if (this.noRepeat() || repeat.value === this.password.value) return null;
    return { match: { resourceKey: this.repeatError() } };
  }

  /** A password that the form wrote is cleared from the form unless it is valid and has been repeated. */
  private checkWritten(): void {
    this.password.updateValueAndValidity();
    this.repeat.updateValueAndValidity();
    if (this.$control()?.value && this.form.invalid) this.report('');
  }

  private report(password: string): void {
    this.reported = password;
    this.onChange(password);
  }
}
