/*
 * Checks in a real browser that a radio button follows its form control, or its `checked` input
 * where there is no control. Two buttons share one control and one name, a third stands alone.
 * Each test starts with a new form, in which the dog is chosen.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiRadioComponent } from './radio';

@Component({
  imports: [KuiRadioComponent, ReactiveFormsModule],
  template: `
    <kui-radio name="animal" value="dog" [formControl]="animal">Dog</kui-radio>
    <kui-radio name="animal" value="cat" [formControl]="animal">Cat</kui-radio>
    <kui-radio name="alone" value="fish" [checked]="fish()">Fish</kui-radio>
  `,
})
class AnimalForm {
  readonly animal = new FormControl('dog');
  readonly fish = signal(true);
}

describe('kui-radio', () => {
  let form: AnimalForm;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(AnimalForm);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    form = fixture.componentInstance;
  });

  const radio = (name: string) => page.getByRole('radio', { name });

  it('is checked exactly when the form holds its value', async () => {
    await expect.element(radio('Dog')).toBeChecked();
    await page.getByText('Cat').click();
    expect(form.animal.value).toBe('cat');
    await expect.element(radio('Dog')).not.toBeChecked();

    // `emitEvent: false` keeps `valueChanges` silent, yet Angular still writes the value to the
    // view, so the button must follow without that event.
    form.animal.setValue('dog', { emitEvent: false });
    await expect.element(radio('Dog')).toBeChecked();
    // Resetting this control sets it to null, which equals neither value, so both buttons end up
    // unchecked.
    form.animal.reset();
    await expect.element(radio('Dog')).not.toBeChecked();
    await expect.element(radio('Cat')).not.toBeChecked();
  });

  // The browser itself moves the selection between radio buttons of the same name; the component
  // only has to pass the resulting change on to the form.
  it('moves with the arrow keys', async () => {
    (radio('Dog').element() as HTMLElement).focus();
    await userEvent.keyboard('{ArrowDown}');
    expect(form.animal.value).toBe('cat');
  });

  it('follows `checked` without a form, also when that is turned off', async () => {
    await expect.element(radio('Fish')).toBeChecked();
    form.fish.set(false);
    await expect.element(radio('Fish')).not.toBeChecked();
  });
});
