/*
 * Drives `kui-input` in a browser through a host form with three fields: one bound to a reactive
 * control, one with a projected warning and one with a unit. A fresh host is built before each
 * test, which finds its fields by role and accessible name, then acts as a user or through the
 * control. `presses` counts the icon button and the link alike, so a test that reads it presses
 * just one of them.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import { KuiValidationErrorComponent } from '../form-control/validation-error';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiInputComponent } from './input';

const nameControl = (name: string) =>
  new FormControl(name, [Validators.required, Validators.minLength(3)]);

@Component({
  imports: [KuiInputComponent, KuiValidationErrorComponent, ReactiveFormsModule],
  template: `
    <kui-input
      label="Name"
      isRequired
      iconBack="close"
      [formControl]="control()"
      (iconBackPressed)="presses = presses + 1"
    />
    <a href="#" (click)="$event.preventDefault(); presses = presses + 1">Help</a>
    <kui-input label="Breed">
      <kui-validation-error severity="warning">Unknown breed</kui-validation-error>
    </kui-input>
    <kui-input label="Weight" unit="kg" />
  `,
})
class PetForm {
  /**
   * A signal, so that a test can replace the whole control and not just its value.
   */
  readonly control = signal(nameControl('Bello'));
  presses = 0;
}

describe('kui-input', () => {
  let form: PetForm;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(PetForm);
    // Lets changes that a test makes to the control or the signal reach the page without a call to
    // `detectChanges`.
    fixture.autoDetectChanges();
    await fixture.whenStable();
    form = fixture.componentInstance;
  });

  const field = () => page.getByRole('textbox', { name: 'Name' });

  it('shows and reports its control’s value', async () => {
    await expect.element(field()).toHaveValue('Bello');
    await userEvent.fill(field(), 'Rex');
    expect(form.control().value).toBe('Rex');

    form.control().setValue('Luna');
    await expect.element(field()).toHaveValue('Luna');
  });

  it('shows a written value also when it is the one written before', async () => {
    // The control wrote 'Bello' at the start, and typing 'Rex' does not change the field's `value`
    // signal. Writing 'Bello' again is therefore no change for the signal, and the text has to be
    // put into the element directly.
    await userEvent.fill(field(), 'Rex');
    form.control().setValue('Bello');
    await expect.element(field()).toHaveValue('Bello');
  });

  it('says what is wrong once the field has been left, not while it is typed', async () => {
    // Two letters are below the minimum of three, so the control is already invalid here and only
    // the message is held back.
    await userEvent.fill(field(), 'Re');
    await expect.element(field()).not.toHaveAttribute('aria-invalid');

    await userEvent.clear(field());
    // Tab takes the focus away, which makes the error visible. `minLength` accepts an empty text,
    // so `required` is the one error left to describe.
    await userEvent.tab();
    await expect.element(field()).toHaveAttribute('aria-invalid', 'true');
    await expect
      .element(field())
      .toHaveAccessibleDescription('kalmio.ui.shared.text.validator.required');
  });

  it('leaves what is below in its place until the press that leaves the field is over', async () => {
    await userEvent.clear(field());
    // The focus leaves the field when the button goes down, but the click needs the release, 100
    // ms later, on the same link. A message that appeared in between could push the link from
    // under the pointer, and `presses` would stay 0.
    await page.getByRole('link').click({ delay: 100, position: { x: 2, y: 2 } });
    expect(form.presses).toBe(1);
    await expect.element(field()).toHaveAttribute('aria-invalid', 'true');
  });

  it('follows the control that it is given later', async () => {
    const other = nameControl('');
    // Touched before it is handed over, so its error has to show without the field being left.
    other.markAsTouched();
    form.control.set(other);
    await expect.element(field()).toHaveValue('');
    await expect.element(field()).toHaveAttribute('aria-invalid', 'true');
  });

  it('is disabled with its control, and so is the button at its end', async () => {
    const button = page.getByRole('button');
    await button.click();
    expect(form.presses).toBe(1);

    form.control().disable();
    await expect.element(field()).toBeDisabled();
    await expect.element(button).toBeDisabled();
  });

  it('shows the messages that the page has for it', async () => {
    await expect
      .element(page.getByRole('textbox', { name: 'Breed' }))
      .toHaveAccessibleDescription('Unknown breed');
  });

  it('says in which unit it is filled in', async () => {
    await expect
      .element(page.getByRole('textbox', { name: 'Weight' }))
      .toHaveAccessibleDescription('kg');
  });
});
