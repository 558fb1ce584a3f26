/*
 * Checks that the native slider, the shown text and the form control agree when the user, the form
 * or the bounds change something. One test goes through these cases in order, each building on the
 * value that the previous one left.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiRangeSliderComponent } from './range-slider';

@Component({
  imports: [KuiRangeSliderComponent, ReactiveFormsModule],
  template: `
    <kui-range-slider
      label="Search radius"
      unit="km"
      [minValue]="5"
      [maxValue]="farthest()"
      [formControl]="radius"
    />
  `,
})
class Search {
  readonly farthest = signal(100);
  /**
   * Starts above the upper end of 100: the browser holds the thumb at 100, and once the end is 200
   * the component's 150 has to reappear.
   */
  readonly radius = new FormControl(150);
}

it('keeps thumb, text and form together, whoever changes the value or the ends', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Search);
  fixture.autoDetectChanges();
  const { farthest, radius } = fixture.componentInstance;
  const slider = page.getByRole('slider', { name: 'Search radius' });

  await expect.element(slider).toHaveValue('100');
  farthest.set(200);
  await expect.element(slider).toHaveValue('150');

  await userEvent.tab();
  await userEvent.keyboard('{ArrowRight}');
  expect(radius.value).toBe(151);
  await expect.element(page.getByText('151 km')).toBeVisible();

  // Plays a parent that limits the choice: End gives 200, which is set back to 160. The nested
  // call stops there, as 160 is not above 160.
  radius.valueChanges.subscribe((value) => Number(value) > 160 && radius.setValue(160));
  // The second round matters because the value is 160 before and after it, although the browser
  // has moved the thumb to 200 in between.
  for (let attempt = 0; attempt < 2; attempt++) {
    await userEvent.keyboard('{End}');
    expect(radius.value).toBe(160);
    await expect.element(slider).toHaveValue('160');
  }
});
