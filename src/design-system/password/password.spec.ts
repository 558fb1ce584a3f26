/*
 * Tests the password field through a reactive form, typing as a user would and comparing the text
 * on screen with the value the form receives. The two may differ: the form's value stays empty
 * while the text breaks a rule or the repetition differs, yet the typed text remains visible. Each
 * test starts with a new form and reveals the text before it looks for the fields.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiPasswordComponent } from './password';

@Component({
  imports: [KuiPasswordComponent, ReactiveFormsModule],
  template: `
    <kui-password
      label="Password"
      repeatLabel="Repeat"
      repeatError="different"
      [noRepeat]="noRepeat()"
      [formControl]="control()"
    />
  `,
})
class AccountForm {
  readonly noRepeat = signal(false);
  /**
   * Held in a signal so that a test can swap the whole control, not just its value.
   */
  readonly control = signal(new FormControl('', [Validators.required, Validators.minLength(8)]));
}

describe('kui-password', () => {
  let form: AccountForm;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(AccountForm);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    form = fixture.componentInstance;
  });

  const password = () => page.getByRole('textbox', { name: 'Password' });
  const repeat = () => page.getByRole('textbox', { name: 'Repeat' });

  /** Password inputs have no role, so the tests reveal the text to find them. */
  const reveal = () => page.getByRole('button').first().click();

  // 'long enough' has 11 characters and passes the minimum of 8, but counts only once it is
  // repeated. Adding '!' makes the texts differ, which empties the value again. 'short' is the
  // same in both fields but has 5 characters, so it is withheld as well.
  it('gives the form a password only while it keeps the rules and both texts are the same', async () => {
    await reveal();
    await userEvent.fill(password(), 'long enough');
    expect(form.control().value).toBe('');
    await userEvent.fill(repeat(), 'long enough');
    expect(form.control().value).toBe('long enough');

    await userEvent.fill(password(), 'long enough!');
    expect(form.control().value).toBe('');
    await expect.element(repeat()).toHaveAccessibleDescription('different');

    await userEvent.fill(password(), 'short');
    await userEvent.fill(repeat(), 'short');
    expect(form.control().value).toBe('');
  });

  it('keeps what was typed when the form checks itself before it is sent', async () => {
    await reveal();
    await userEvent.fill(password(), 'short');
    // The control holds an empty string here, as 'short' was withheld. Writing that same value
    // back must not wipe the field.
    form.control().setValue(form.control().value);
    form.control().markAsTouched();
    await expect.element(password()).toHaveValue('short');
    // The minlength validator ignores an empty value, so this error can only come from checking
    // the typed text.
    await expect
      .element(password())
      .toHaveAccessibleDescription('kalmio.ui.shared.text.validator.minlength');

    // Unlike writing the same value back, a reset does clear the field.
    form.control().reset();
    await expect.element(password()).toHaveValue('');
  });

  it('keeps rules that the form learns later', async () => {
    await reveal();
    await userEvent.fill(password(), 'long enough');
    await userEvent.fill(repeat(), 'long enough');
    // Replaces the earlier rules. The 11 characters now miss the minimum of 12, and the call that
    // follows is needed because setting validators doesn't run them.
    form.control().setValidators(Validators.minLength(12));
    form.control().updateValueAndValidity();
    await expect
      .element(password())
      .toHaveAccessibleDescription('kalmio.ui.shared.text.validator.minlength');
    expect(form.control().value).toBe('');
  });

  it('forgets what was typed for another control', async () => {
    await reveal();
    await userEvent.fill(password(), 'secret');
    // The new control starts out empty, and text typed for the old one must not carry over to it.
    form.control.set(new FormControl(''));
    await expect.element(password()).toHaveValue('');
  });

  it('asks only once where the password exists already', async () => {
    form.noRepeat.set(true);
    await reveal();
    await expect.element(repeat()).not.toBeInTheDocument();
    await expect.element(password()).toHaveAttribute('autocomplete', 'current-password');
    // Without a second field there is nothing to compare, so the value arrives at once.
    await userEvent.fill(password(), 'long enough');
    expect(form.control().value).toBe('long enough');
  });
});
