import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Subject } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import { DialogService } from '#core/contracts/dialog-service';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiSelectComponent } from './select';
import { KuiSelectDialogComponent } from './select-dialog';
import type { SelectItem } from './select-value';

const BEAGLE = { value: 'b', label: 'Beagle' };
const PUG = { value: 'p', label: 'Pug' };

@Component({
  imports: [KuiSelectComponent, ReactiveFormsModule],
  template: `
    <kui-select
      label="Breed"
      customValueWarning="unknown"
      [customAllowed]="customAllowed()"
      [items]="items()"
      [formControl]="breed"
    />
  `,
})
class BreedForm {
  readonly items = signal<SelectItem[]>([BEAGLE, PUG]);
  readonly customAllowed = signal(false);
  readonly breed = new FormControl<unknown>('b');
}

describe('kui-select', () => {
  let form: BreedForm;
  const open = vi.fn();
  const setInput = vi.fn();
  let selectedItemChanged: Subject<SelectItem>;

  beforeEach(async () => {
    selectedItemChanged = new Subject();
    open
      .mockReset()
      .mockReturnValue({ events: { selectedItemChanged }, componentRef: { setInput } });
    TestBed.configureTestingModule({
      providers: [provideDesignSystemForTest(), { provide: DialogService, useValue: { open } }],
    });
    const fixture = TestBed.createComponent(BreedForm);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    form = fixture.componentInstance;
  });

  const field = () => page.getByRole('textbox', { name: 'Breed' });

  it.each([
    ['the field', () => field().click()],
    ['the space beside the text', () => field().click({ position: { x: 2, y: 2 } })],
    ['the caption', () => page.getByText('Breed').click()],
    ['the icon', () => page.getByRole('button').click()],
    ['Space', () => userEvent.keyboard('{Tab} ')],
    ['the field, and another before the dialog shows', () => field().dblClick()],
  ])('opens one dialog by a press on %s', async (_, press) => {
    await press();
    expect(open).toHaveBeenCalledOnce();
    expect(open.mock.calls[0][1]).toMatchObject({ title: 'Breed', selectedElementLabel: 'Beagle' });

    selectedItemChanged.next(PUG);
    expect(form.breed.value).toBe(PUG);
    await expect.element(field()).toHaveValue('Pug');
  });

  it('counts as left only when nobody is choosing', async () => {
    await field().click();
    await userEvent.tab();
    expect(form.breed.touched).toBe(false);
    selectedItemChanged.complete();
    await userEvent.tab({ shift: true });
    await userEvent.tab();
    await expect.element(page.getByRole('button', { name: /^Breed: / })).toHaveFocus();
    expect(form.breed.touched).toBe(false);
    await userEvent.tab();
    expect(form.breed.touched).toBe(true);
  });

  it('hands the open dialog a list that loads late', async () => {
    await field().click();
    form.items.set([PUG]);
    await expect.poll(() => setInput.mock.calls).toContainEqual(['items', [PUG]]);
  });

  it('shows an item for its identifier as soon as the list holds it', async () => {
    form.breed.setValue('w');
    await expect.element(field()).toHaveValue('w');
    await expect.element(field()).toHaveAccessibleDescription('unknown');
    form.items.set([BEAGLE, { value: 'w', label: 'Whippet' }]);
    await expect.element(field()).toHaveValue('Whippet');
    await expect.element(field()).not.toHaveAccessibleDescription('unknown');
  });

  it('shows a chosen item under its present name', async () => {
    form.breed.setValue(PUG);
    await expect.element(field()).toHaveValue('Pug');
    form.items.set([BEAGLE, { value: 'p', label: 'Mops' }]);
    await expect.element(field()).toHaveValue('Mops');
  });

  it('takes free text, finds the item it names, and none in an emptied field', async () => {
    form.customAllowed.set(true);
    await expect.element(field()).not.toHaveAttribute('readonly');
    await userEvent.fill(field(), 'Corgi');
    expect(form.breed.value).toEqual({ customValue: true, label: 'Corgi' });
    await userEvent.fill(field(), 'beagle');
    expect(form.breed.value).toBe(BEAGLE);
    await expect.element(field()).toHaveValue('Beagle');
    await userEvent.clear(field());
    expect(form.breed.value).toBe(null);
    expect(open).not.toHaveBeenCalled();
  });

  it('takes what phones write for the item, and tidies the text only when the field is left', async () => {
    const ANE = { value: 'd', label: 'Âne' };
    const SYNDROME = { value: 'c', label: 'Cushing’s syndrome' };
    form.items.set([
      BEAGLE,
      ANE,
      SYNDROME,
      { value: 'x', label: 'Pêche' },
      { value: 'y', label: 'Péché' },
    ]);
    form.customAllowed.set(true);
    await expect.element(field()).not.toHaveAttribute('readonly');
    for (const [typed, value, label] of [
      ['Beagle ', BEAGLE, 'Beagle'],
      ['Beagle mix ', { customValue: true, label: 'Beagle mix' }, 'Beagle mix'],
      ['Ane', ANE, 'Âne'],
      ["cushing's syndrome ", SYNDROME, 'Cushing’s syndrome'],
      ['péché', { value: 'y', label: 'Péché' }, 'Péché'],
      ['peche', { customValue: true, label: 'peche' }, 'peche'],
      [' ', null, ''],
    ] as const) {
      await userEvent.clear(field());
      await userEvent.type(field(), typed);
      expect(form.breed.value).toEqual(value);
      if (typed !== 'péché') await expect.element(field()).toHaveValue(typed);
      await userEvent.tab();
      await expect.element(field()).toHaveValue(label);
    }
  });
});

describe('kui-select-dialog', () => {
  it('finds items by a part of their name and reports the one that is pressed', async () => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(KuiSelectDialogComponent);
    fixture.componentRef.setInput('items', [BEAGLE, PUG]);
    fixture.componentRef.setInput('favorites', [PUG]);
    fixture.componentRef.setInput('titleAll', 'All');
    fixture.autoDetectChanges();
    fixture.componentInstance.open();
    const events: unknown[] = [];
    fixture.componentInstance.selectedItemChanged.subscribe((item) => events.push(item));
    fixture.componentInstance.onClose.subscribe(() => events.push('closed'));

    await expect.element(page.getByRole('heading', { name: 'All' })).toBeVisible();
    await userEvent.fill(page.getByRole('textbox'), 'AGL');
    await expect.element(page.getByRole('heading', { name: 'All' })).not.toBeInTheDocument();
    await expect.element(page.getByRole('button', { name: 'Pug' })).not.toBeInTheDocument();
    await userEvent.fill(page.getByRole('textbox'), 'cat');
    await expect
      .element(page.getByRole('status'))
      .toHaveTextContent('kalmio.ui.design-system.select.nothing-found');
    await page.getByRole('button', { name: /clear/ }).click();
    await expect.element(page.getByRole('textbox')).toHaveFocus();
    await userEvent.keyboard('éag ');
    await page.getByRole('button', { name: 'Beagle' }).click();
    expect(events).toEqual([BEAGLE, 'closed']);
  });
});
