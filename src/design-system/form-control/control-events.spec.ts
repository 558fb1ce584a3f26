/*
 * Checks in a browser when a textarea reports an error, read from its `aria-invalid` attribute.
 * Before each test a form with an empty required field is rendered and touched, so both start from
 * an invalid control. One test then makes it valid without an event of its own, the other leaves
 * the field by pressing a disabled button.
 */
import { type AfterViewInit, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import { KuiTextareaComponent } from '../textarea/textarea';
import { provideDesignSystemForTest } from '../testing/provide-design-system';

@Component({
  imports: [KuiTextareaComponent, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <kui-textarea label="Notes" formControlName="notes" />
    </form>
    <button disabled>Save</button>
  `,
})
class NotesForm implements AfterViewInit {
  readonly form = new FormGroup({ notes: new FormControl('', Validators.required) });

  ngAfterViewInit(): void {
    // Comes after the field's first render, so the field must read the control again when it
    // subscribes.
    this.form.markAllAsTouched();
  }
}

describe('a field', () => {
  let form: FormGroup<{ notes: FormControl<string | null> }>;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(NotesForm);
    fixture.autoDetectChanges();
    form = fixture.componentInstance.form;
  });

  const field = () => page.getByRole('textbox', { name: 'Notes' });
  const isInvalid = () => expect.element(field()).toHaveAttribute('aria-invalid', 'true');
  const isFine = () => expect.element(field()).not.toHaveAttribute('aria-invalid');

  it('follows its control from the start, also when the form checks it silently', async () => {
    await isInvalid();
    const { notes } = form.controls;
    notes.clearValidators();
    // The control emits nothing here and its parent is not told. The form's own event on the next
    // line is what makes the field compare the errors, now null.
    notes.updateValueAndValidity({ onlySelf: true, emitEvent: false });
    form.updateValueAndValidity();
    await isFine();
  });

  it('says what is wrong also when it is left by a press on a disabled button', async () => {
    // The control stays invalid, but an untouched field shows no error.
    form.markAsUntouched();
    await isFine();
    await userEvent.click(field());
    // `force` skips the wait for the button to become enabled, which never happens.
    await userEvent.click(page.getByRole('button'), { force: true });
    await isInvalid();
  });
});
