import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiInputComponent } from './input';

@Component({
  imports: [KuiInputComponent, ReactiveFormsModule],
  template: `<kui-input label="Name" isRequired [formControl]="control" />`,
})
class PetForm {
  control = new FormControl('Bello', [Validators.required, Validators.minLength(3)]);
}

describe('kui-input', () => {
  let form: PetForm;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(PetForm);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    form = fixture.componentInstance;
  });

  const field = () => page.getByRole('textbox', { name: 'Name' });

  it('shows and reports its control’s value', async () => {
    await expect.element(field()).toHaveValue('Bello');
    await userEvent.fill(field(), 'Rex');
    expect(form.control.value).toBe('Rex');

    form.control.setValue('Luna');
    await expect.element(field()).toHaveValue('Luna');
  });

  it('says what is wrong once the field has been left', async () => {
    await userEvent.clear(field());
    await userEvent.tab();
    await expect.element(field()).toHaveAttribute('aria-invalid', 'true');
    await expect
      .element(field())
      .toHaveAccessibleDescription('kalmio.ui.shared.text.validator.required');
  });

  it('follows another control and its disabled state', async () => {
    form.control.disable();
    await expect.element(field()).toBeDisabled();
  });
});
