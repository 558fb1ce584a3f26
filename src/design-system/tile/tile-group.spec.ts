/*
 * Tests a tile group as a form control in both directions: clicks on tiles change the control's
 * value, and values set on the control change the tiles.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { page } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiSelectTileComponent } from './select-tile';
import { KuiTileGroupComponent } from './tile-group';

@Component({
  imports: [KuiSelectTileComponent, KuiTileGroupComponent, ReactiveFormsModule],
  template: `
    <kui-tile-group [formControl]="animals">
      <kui-select-tile value="b" label="Bello" />
      <kui-select-tile value="m" label="Mimi" />
    </kui-tile-group>
  `,
})
class AnimalChoice {
  /**
   * With 'blur' the control holds a new value back until it is touched. The group reports the
   * touch right after each change, so the value is there without leaving the group.
   */
  readonly animals = new FormControl<string[] | null>(null, { updateOn: 'blur' });
}

it('holds the values of the selected tiles, in their order', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(AnimalChoice);
  fixture.autoDetectChanges();
  const { animals } = fixture.componentInstance;
  const selected = page.getByRole('button', { pressed: true });

  await page.getByText('Mimi').click();
  await page.getByText('Bello').click();
  // Mimi was clicked first, yet 'b' leads, as Bello is the first tile.
  expect(animals.value).toEqual(['b', 'm']);
  await page.getByText('Mimi').click();
  expect(animals.value).toEqual(['b']);

  animals.setValue(['m']);
  await expect.element(selected).toHaveAccessibleName('Mimi');
  // Writes null, which the group takes as an empty list.
  animals.reset();
  await expect.element(selected).not.toBeInTheDocument();
});
