/*
 * Checks in a real browser how dialogs move the focus, answer Escape and report their end.
 * `WeightDialog` offers a button on the page, a dialog, and a question opened from inside that
 * dialog, so that layers can be stacked. `DialogOnBrand` serves the one test about surfaces.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { MixinBase } from '#base/mixin-base';
import { KuiButtonComponent } from '../button/button';
import { KuiConfirmDialogComponent } from '../confirm-dialog/confirm-dialog';
import { KuiContainerComponent } from '../container/container';
import { KuiInputComponent } from '../input/input';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiDialogComponent } from './dialog';
import { withDialog } from './with-dialog';

@Component({
  imports: [KuiButtonComponent, KuiConfirmDialogComponent, KuiDialogComponent, KuiInputComponent],
  template: `
    <section aria-label="Weights">
      @if (offersWeighing()) {
        <button type="button" (click)="open()">Weigh</button>
      }
    </section>
    <kui-dialog #dialog title="Weight" navigationIcon="close" (onClose)="events.push('faded')">
      <kui-input label="Kilograms" />
      <kui-button [disabled]="saving()" (pressed)="saving.set(true)">Save</kui-button>
      <button type="button" (click)="confirm.open()">Delete</button>
    </kui-dialog>
    <kui-confirm-dialog
      #confirm
      title="Sure?"
      confirmText="Yes"
      cancelText="No"
      (confirmPressed)="events.push('confirmed')"
      (onClose)="events.push('answered')"
    />
  `,
})
class WeightDialog extends withDialog(MixinBase) {
  readonly dialog = viewChild<KuiDialogComponent>('dialog');
  /**
   * Collects outputs in the order they arrive. 'faded' comes from the dialog frame's own timer,
   * not from the `onClose` of this host, which `close` emits at once.
   */
  readonly events: string[] = [];
  readonly saving = signal(false);
  readonly offersWeighing = signal(true);
  private readonly question = viewChild.required(KuiConfirmDialogComponent);

  /**
   * Closes the lower layer first and the question in the same turn, without a render in between.
   */
  closeWithQuestion(): void {
    this.close();
    this.question().close();
  }
}

@Component({
  imports: [KuiButtonComponent, KuiContainerComponent, KuiDialogComponent],
  template: `
    <kui-container containerStyle="brand">
      <kui-button>On brand</kui-button>
      <kui-dialog #dialog title="Dialog"><kui-button>On paper</kui-button></kui-dialog>
    </kui-container>
  `,
})
class DialogOnBrand {
  readonly dialog = viewChild.required(KuiDialogComponent);
}

describe('kui-dialog', () => {
  let host: WeightDialog;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(WeightDialog);
    // The tests only set signals or call methods, so rendering has to follow by itself.
    fixture.autoDetectChanges();
    await fixture.whenStable();
    host = fixture.componentInstance;
  });

  const opener = () => page.getByRole('button', { name: 'Weigh' });
  const dialog = () => page.getByRole('dialog', { name: 'Weight' });
  const field = () => page.getByRole('textbox', { name: 'Kilograms' });

  it('takes the focus, keeps it while open, and gives it back', async () => {
    await opener().click();
    await expect.element(dialog()).toHaveFocus();

    // A field and two buttons are declared in the dialog, so eight presses go past its last
    // control, where the focus would leave without the trap.
    for (let press = 0; press < 8; press++) {
      await userEvent.tab();
      expect(dialog().element().contains(document.activeElement)).toBe(true);
    }

    await userEvent.keyboard('{Escape}');
    await expect.element(opener()).toHaveFocus();
  });

  // The path to the body is recorded on opening, so it still holds the section after the button
  // has gone. The section has an `aria-label`, which lets `focusNearest` choose it and make it
  // focusable for the moment.
  it('gives the focus to what surrounded its opener, when that has been removed', async () => {
    await opener().click();
    await expect.element(dialog()).toHaveFocus();
    host.offersWeighing.set(false);
    await expect.element(opener()).not.toBeInTheDocument();
    await userEvent.keyboard('{Escape}');
    await expect.element(page.getByRole('region', { name: 'Weights' })).toHaveFocus();
  });

  it('keeps the focus after a press beside it', async () => {
    host.open();
    await field().click();
    // Pressing the corner of the page takes the focus from the field. `keepFocus` then gives it to
    // the dialog element, not back to the field.
    await userEvent.click(document.body, { position: { x: 2, y: 2 } });
    await expect.element(dialog()).toHaveFocus();
  });

  // The press itself disables Save while it holds the focus. The dialog stands in for it until
  // `saving` is false again.
  it('has the focus as long as the pressed button is disabled', async () => {
    host.open();
    const save = page.getByRole('button', { name: 'Save' });
    await save.click();
    await expect.element(dialog()).toHaveFocus();
    host.saving.set(false);
    await expect.element(save).toHaveFocus();
  });

  // The question was opened from Delete, which lies in the dialog that closes with it. The focus
  // therefore has to go on to the button that opened the lower dialog.
  it('gives the focus back to the page when it closes together with a question above it', async () => {
    await opener().click();
    await page.getByRole('button', { name: 'Delete' }).click();
    await expect.element(page.getByRole('dialog', { name: 'Sure?' })).toHaveFocus();
    host.closeWithQuestion();
    await expect.element(opener()).toHaveFocus();
  });

  it('cannot be reached while it is closed', () => {
    // The field is in the document even while the dialog is closed, but `inert` on the layer makes
    // `focus` do nothing.
    (field().element() as HTMLElement).focus();
    expect(document.activeElement).toBe(document.body);
  });

  // Each `open` or `close` clears the pending timer. These five calls run well within the fade
  // time, so only the timer of the last `close` survives and 'faded' arrives once.
  it('reports once that it has faded, and not at all when it is opened again', async () => {
    host.open();
    host.close();
    host.open();
    host.close();
    host.close();
    await expect.poll(() => host.events).toEqual(['faded']);
    host.open();
    await expect.element(field()).toBeVisible();
    expect(host.events).toEqual(['faded']);
  });

  it('leaves the Escape key to a question above it, which only an answer closes', async () => {
    host.open();
    await page.getByRole('button', { name: 'Delete' }).click();
    const question = page.getByRole('dialog', { name: 'Sure?' });
    await expect.element(question).toHaveFocus();

    // Both layers listen for keys on the document; `isTopmost` keeps the lower one from reacting
    // to this press.
    await userEvent.keyboard('{Escape}');
    await expect.element(question).toBeVisible();
    await expect.element(field()).toBeVisible();

    await page.getByRole('button', { name: 'Yes' }).click();
    await expect.element(question).not.toBeInTheDocument();
    // The missing 'faded' shows that the dialog below has stayed open.
    expect(host.events).toEqual(['confirmed', 'answered']);
  });
});

it('a dialog does not stand on the brand surface that it was declared in', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(DialogOnBrand);
  fixture.autoDetectChanges();
  fixture.componentInstance.dialog().open();
  // A button outside the dialog has to take the brand style first, or the next expectation would
  // prove nothing.
  await expect
    .element(page.getByRole('button', { name: 'On brand' }))
    .toHaveClass('bg-brand-inverted');
  await expect.element(page.getByRole('button', { name: 'On paper' })).toHaveClass('bg-brand');
});
