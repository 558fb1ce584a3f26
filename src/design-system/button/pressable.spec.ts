import { Component, signal, type Type, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { KuiDialogComponent } from '../dialog/dialog';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiLinkButtonComponent } from '../link-button/link-button';
import { KuiLinkComponent } from '../link/link';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiButtonComponent } from './button';
import type { Pressable } from './pressable';

it.each<[string, Type<Pressable>]>([
  ['kui-button', KuiButtonComponent],
  ['kui-icon-button', KuiIconButtonComponent],
  ['kui-link-button', KuiLinkButtonComponent],
  ['kui-link', KuiLinkComponent],
])('%s keeps its press from the card around it, and has none while disabled', (_, type) => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(type);
  fixture.detectChanges();
  const presses: string[] = [];
  fixture.componentInstance.pressed.subscribe(() => presses.push('button'));
  fixture.nativeElement.addEventListener('click', () => presses.push('card'));
  const button: HTMLButtonElement = fixture.nativeElement.querySelector('button');

  button.click();
  expect(presses).toEqual(['button']);

  fixture.componentRef.setInput('disabled', '');
  fixture.detectChanges();
  button.click();
  expect(presses).toEqual(['button']);
});

@Component({
  imports: [KuiButtonComponent, KuiDialogComponent],
  template: `
    <kui-dialog title="Saved" />
    <kui-button [disabled]="isSaving()" (pressed)="isSaving.set(true)">Save</kui-button>
    <input aria-label="Name" />
  `,
})
class Form {
  readonly dialog = viewChild.required(KuiDialogComponent);
  readonly isSaving = signal(false);
}

describe('a button that is disabled while its work runs', () => {
  async function save(): Promise<Form> {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(Form);
    fixture.autoDetectChanges();
    await userEvent.keyboard('{Tab}{Enter}');
    await expect.element(page.getByRole('button')).toBeDisabled();
    await expect.poll(() => document.activeElement).toBe(document.body);
    return fixture.componentInstance;
  }

  it('has the focus again afterwards', async () => {
    const form = await save();
    form.isSaving.set(false);
    await expect.element(page.getByRole('button')).toHaveFocus();
  });

  it('gets it back from a dialog that tells of the outcome', async () => {
    const form = await save();
    form.isSaving.set(false);
    form.dialog().open();
    await expect.element(page.getByRole('dialog', { name: 'Saved' })).toHaveFocus();
    form.dialog().close();
    await expect.element(page.getByRole('button')).toHaveFocus();
  });

  it('leaves it to what has been focused since', async () => {
    const form = await save();
    await page.getByLabelText('Name').click();
    form.isSaving.set(false);
    await expect.element(page.getByRole('button')).toBeEnabled();
    await expect.element(page.getByLabelText('Name')).toHaveFocus();
  });
});
