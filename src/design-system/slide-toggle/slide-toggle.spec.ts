import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiSlideToggleComponent } from './slide-toggle';

@Component({
  imports: [KuiSlideToggleComponent, ReactiveFormsModule],
  template: `<kui-slide-toggle label="Reminders" [formControl]="reminders" />`,
})
class Settings {
  readonly reminders = new FormControl<boolean | null>(null);
}

it('is switched by keyboard and by a press on its label, unless it is disabled', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Settings);
  fixture.autoDetectChanges();
  const { reminders } = fixture.componentInstance;
  const toggle = page.getByRole('switch', { name: 'Reminders' });

  await userEvent.tab();
  await expect.element(toggle).toHaveFocus();
  await userEvent.keyboard(' ');
  expect(reminders.value).toBe(true);
  await page.getByText('Reminders').click();
  expect(reminders.value).toBe(false);

  const refusal = reminders.valueChanges.subscribe((on) => on && reminders.setValue(false));
  await toggle.click();
  await expect.element(toggle).not.toBeChecked();
  refusal.unsubscribe();

  reminders.disable();
  await expect.element(toggle).toBeDisabled();
});
