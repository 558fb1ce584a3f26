/*
 * Checks what `closeAfter` does to a dialog while its work is pending, after it succeeds and after
 * it fails. Both tests share `saveAndLeave`, which brings the dialog to the point where the save
 * runs and a navigation waits for it; each then settles `answer` in its own way.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { userEvent } from 'vitest/browser';
import { button, dialog, field } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { DialogService } from '#core/contracts/dialog-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiInputComponent } from '#design-system/input/input';
import { SaveState } from '../save-state/save-state';
import { DialogBase } from './dialog-base';

/**
 * Settled by the test to end the save. `saveAndLeave` replaces it before the dialog opens, so no
 * test sees the promise of another.
 */
let answer: PromiseWithResolvers<unknown>;

@Component({
  imports: [KuiDialogComponent, KuiInputComponent],
  template: `
    <kui-dialog
      title="Weight"
      navigationIcon="close"
      actionButton="Save"
      (actionButtonPressed)="save()"
    >
      <kui-input label="Kilograms" />
    </kui-dialog>
  `,
})
class WeightDialog extends DialogBase {
  /** On a slow machine the overlay would take the focus. */
  protected override readonly saving = new SaveState({ overlay: false });

  protected save(): void {
    void this.closeAfter(() => answer.promise);
  }
}

describe('a dialog whose work runs', () => {
  // The field counts as out of reach while it or an ancestor is `inert`, as it is during the save.
  const isInReach = () => !field('Kilograms').element().closest('[inert]');

  async function saveAndLeave() {
    answer = Promise.withResolvers();
    const app = await startApp();
    app.openDialog(WeightDialog);
    await button('Save').click();
    // Escape and the navigation must come while the work runs, so wait until the form is blocked.
    await expect.poll(isInReach).toBe(false);
    await userEvent.keyboard('{Escape}');
    // The spy still calls the real method; it only shows when the navigation has got as far as
    // asking the dialogs.
    const leave = vi.spyOn(TestBed.inject(DialogService), 'leavePage');
    const leaving = app.openPage('/dashboard/help');
    await vi.waitFor(() => expect(leave).toHaveBeenCalled());
    await expect.element(dialog('Weight')).toHaveFocus();
    // Wrapped in an object because an async function would otherwise wait for the returned promise
    // itself, and that one settles only after the test has ended the save.
    return { leaving };
  }

  it('stays until the end, and only then lets the owner leave the page', async () => {
    const { leaving } = await saveAndLeave();
    answer.resolve(null);
    await leaving;
    expect(TestBed.inject(Router).url).toBe('/dashboard/help');
    await expect.element(dialog('Weight')).not.toBeInTheDocument();
  });

  it('keeps what was typed when the work has failed, until the owner closes it', async () => {
    const { leaving } = await saveAndLeave();
    answer.reject(new Error('refused'));
    await expect.element(button('Save')).toHaveFocus();
    expect(isInReach()).toBe(true);
    // The failed save has not let the navigation through; it goes on only after Escape has closed
    // the dialog.
    expect(TestBed.inject(Router).url).toBe('/stage');
    await userEvent.keyboard('{Escape}');
    await leaving;
    expect(TestBed.inject(Router).url).toBe('/dashboard/help');
  });
});
