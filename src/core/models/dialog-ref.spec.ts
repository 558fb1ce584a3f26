/*
 * Runs a real component through `DialogRef`, so that its outputs are genuine Angular outputs. One
 * test exists for the compiler alone; the others follow a result from the component's output
 * through `events` to a subscriber, and end the streams once by destroying the dialog and once by
 * destroying its opener.
 */
import {
  Component,
  createEnvironmentInjector,
  DestroyRef,
  EnvironmentInjector,
  input,
  output,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type ComponentInputs, DialogRef } from './dialog-ref';

@Component({ template: '' })
class WeightDialog {
  readonly kilograms = input(0);
  readonly onClose = output();
  readonly saved = output<number>();
  readonly title = 'Weight';
}

describe('DialogRef', () => {
  it("lets the compiler check a dialog's inputs", () => {
    // Returns its argument, so at run time nothing can fail here. The test lies in the type check:
    // an expected error that does not occur is itself a compile error.
    const takesInputs = (inputs: ComponentInputs<WeightDialog>) => inputs;
    takesInputs({ kilograms: 4.2 });
    // @ts-expect-error -- the wrong type
    takesInputs({ kilograms: 'heavy' });
    // @ts-expect-error -- a misspelt name
    takesInputs({ kilogramms: 4.2 });
    // @ts-expect-error -- a member that is no input
    takesInputs({ title: 'Weight' });
  });

  it('hands the results of a dialog on until it is destroyed', () => {
    const { componentRef } = TestBed.createComponent(WeightDialog);
    const dialog = new DialogRef(componentRef);
    // `kilograms` and `title` are absent, because the streams are built from the declared outputs
    // only.
    expect(Object.keys(dialog.events)).toEqual(['onClose', 'saved']);
    const [saved, ended] = [vi.fn(), vi.fn()];
    dialog.events.saved.subscribe({ next: saved, complete: ended });
    dialog.instance.saved.emit(4.2);
    expect(saved).toHaveBeenCalledWith(4.2);
    expect(ended).not.toHaveBeenCalled();
    componentRef.destroy();
    expect(ended).toHaveBeenCalled();
  });

  it('falls silent when the opener is destroyed first', () => {
    const opener = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    const { componentRef } = TestBed.createComponent(WeightDialog);
    const dialog = new DialogRef(componentRef, opener.get(DestroyRef));
    const [saved, ended] = [vi.fn(), vi.fn()];
    dialog.events.saved.subscribe({ next: saved, complete: ended });
    // Only the opener ends here. The component still lives, so the `emit` below is legal; the
    // output of a destroyed component would throw.
    opener.destroy();
    expect(ended).toHaveBeenCalled();
    dialog.instance.saved.emit(4.2);
    expect(saved).not.toHaveBeenCalled();
  });
});
