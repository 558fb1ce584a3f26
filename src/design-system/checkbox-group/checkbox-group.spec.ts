import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { page } from 'vitest/browser';
import { KuiCheckboxComponent } from '../checkbox/checkbox';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiCheckboxGroupComponent } from './checkbox-group';

@Component({
  imports: [KuiCheckboxComponent, KuiCheckboxGroupComponent, ReactiveFormsModule],
  template: `
    <kui-checkbox-group [keys]="{ a: 1, b: 2, c: 3 }" [formControl]="chosen">
      @for (name of names(); track name) {
        <kui-checkbox [name]="name">{{ name }}</kui-checkbox>
      }
    </kui-checkbox-group>
  `,
})
class Choice {
  readonly names = signal(['a', 'b', 'other']);
  readonly chosen = new FormControl<number[] | null>([2, 3]);
}

describe('kui-checkbox-group', () => {
  let choice: Choice;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(Choice);
    fixture.autoDetectChanges();
    choice = fixture.componentInstance;
  });

  const box = (name: string) => page.getByRole('checkbox', { name });

  it('holds the values of the checked boxes, in their order', async () => {
    const { chosen, names } = choice;
    await expect.element(box('b')).toBeChecked();
    await page.getByText('a', { exact: true }).click();
    await box('other').click();
    expect(chosen.value).toEqual([1, 2]);

    names.set(['b', 'a', 'c']);
    await expect.element(box('a')).toBeChecked();
    await box('c').click();
    expect(chosen.value).toEqual([2, 1, 3]);

    chosen.reset();
    await expect.element(box('a')).not.toBeChecked();
  });

  it('shows what the form holds, also when the page refuses a choice or disables the form', async () => {
    const { chosen } = choice;
    chosen.valueChanges.subscribe((values) => {
      if (values && values.length > 1) chosen.setValue([2]);
    });

    await box('a').click();
    expect(chosen.value).toEqual([2]);
    await expect.element(box('a')).not.toBeChecked();

    chosen.disable();
    await expect.element(box('a')).toBeDisabled();
  });
});
