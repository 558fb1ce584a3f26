/*
 * Runs a filter group with three buttons in a browser, bound to a form control that starts at
 * 'weight'. The test is one sequence of clicks and a write from the form, where each step builds
 * on the selection left by the step before.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { page } from 'vitest/browser';
import { KuiFilterButtonComponent } from '../filter-button/filter-button';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiFilterGroupComponent } from './filter-group';

@Component({
  imports: [KuiFilterButtonComponent, KuiFilterGroupComponent, ReactiveFormsModule],
  template: `
    <kui-filter-group [formControl]="view">
      <kui-filter-button value="tasks" label="Tasks" [numberPillValue]="0" />
      <kui-filter-button value="weight" label="Weight" />
      <kui-filter-button value="plans" label="Plans" disabled />
    </kui-filter-group>
  `,
})
class View {
  /**
   * With `updateOn: 'blur'` Angular holds a change back until the field reports a touch, so the
   * value checks also prove that the group does so on each click.
   */
  readonly view = new FormControl<string | null>('weight', { updateOn: 'blur' });
}

it('selects at most one filter and holds its value', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(View);
  fixture.autoDetectChanges();
  const { view } = fixture.componentInstance;
  const button = (name: string) => page.getByRole('button', { name });
  const selected = page.getByRole('button', { pressed: true });

  // The locator must match a single element, so two pressed buttons would fail here too.
  await expect.element(selected).toHaveTextContent('Weight');
  await button('Tasks 0').click();
  await expect.element(selected).toHaveTextContent('Tasks0');
  expect(view.value).toBe('tasks');

  (button('Plans').element() as HTMLElement).click();
  expect(view.value).toBe('tasks');
  // A second press on the selected button clears the group, which gives null.
  await button('Tasks 0').click();
  expect(view.value).toBe(null);
  await expect.element(selected).not.toBeInTheDocument();

  view.setValue('tasks');
  await expect.element(selected).toHaveTextContent('Tasks0');
});
