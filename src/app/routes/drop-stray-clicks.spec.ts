/*
 * Checks which clicks get past dropStrayClicks, by sending made-up click events to a small page
 * and noting the ids of the controls whose own listeners ran. The filter listens on the document
 * in the capture phase, so a dropped click reaches no control and leaves no id. Each case starts
 * with one click that the filter remembers and compares the next with.
 */
import { TestBed } from '@angular/core/testing';
import type { MockInstance } from 'vitest';
import { dropStrayClicks } from './drop-stray-clicks';

describe('the second click of a double click', () => {
  // The detail is the browser's click count: 1 for a single click, 2 for the second of a double
  // click, 0 for a key press.
  const first = { detail: 1, pointerType: 'mouse', clientX: 50, clientY: 50 };
  const second = { ...first, detail: 2 };
  const tap = { ...first, pointerType: 'touch' };
  let pressed: string[];
  let listening: MockInstance<typeof document.addEventListener>;

  beforeEach(() => {
    document.body.innerHTML = `
      <button id="save">Save</button><button id="ok">OK</button>
      <button id="plus" aria-label="More"><i></i></button>
      <label id="label" for="choice">Choice</label><input id="choice" type="checkbox" />`;
    pressed = [];
    for (const button of document.querySelectorAll('button, input')) {
      button.addEventListener('click', () => pressed.push(button.id));
    }
    // The listener lasts as long as the page, and each case is a page of its own.
    listening = vi.spyOn(document, 'addEventListener');
    // The function injects the document, so it needs an injection context.
    TestBed.runInInjectionContext(dropStrayClicks);
  });
  afterEach(() => {
    // Removal works only with the same capture flag that the listener was added with.
    for (const [type, listener] of listening.mock.calls) {
      document.removeEventListener(type, listener, true);
    }
    listening.mockRestore();
    document.body.replaceChildren();
  });

  const click = (id: string, how: PointerEventInit) =>
    document
      .querySelector(`#${id}`)
      ?.dispatchEvent(new PointerEvent('click', { bubbles: true, cancelable: true, ...how }));

  // The tap elsewhere is 90 - 50 = 40 pixels away, more than the 24 of a double tap.
  it.each([
    ['does not reach what has appeared there', 'ok', second, ['save']],
    ['nor does a second tap', 'ok', tap, ['save']],
    ['is a click of its own when it comes later', 'ok', first, ['save', 'ok']],
    ['or elsewhere', 'ok', { ...tap, clientX: 90 }, ['save', 'ok']],
    ['or from the keyboard', 'ok', { ...first, detail: 0 }, ['save', 'ok']],
    ['reaches the same button', 'save', second, ['save', 'save']],
  ])('%s', (_, id, how, expected) => {
    click('save', how.pointerType === 'touch' ? tap : first);
    click(id, how);
    expect(pressed).toEqual(expected);
  });

  // A dropped click does not replace the remembered name, so the third click is still compared
  // with "Save" and dropped too.
  it('does not reach a button that says something else by now, however often it comes', () => {
    click('save', first);
    document.querySelector('#save')?.replaceChildren('Close');
    click('save', second);
    click('save', { ...second, detail: 3 });
    expect(pressed).toEqual(['save']);
  });

  // The click lands on the new icon, but the filter goes up to the button, whose label is still
  // "More".
  it('reaches a button whose picture has been drawn again', () => {
    click('plus', first);
    const plus = document.querySelector('#plus');
    plus?.replaceChildren(document.createElement('i'));
    plus?.firstElementChild?.dispatchEvent(new PointerEvent('click', { bubbles: true, ...second }));
    expect(pressed).toEqual(['plus', 'plus']);
  });

  // The first entry comes from the click that the browser passes on from the label to the field.
  it('switches a field through its label', () => {
    click('label', first);
    click('choice', second);
    expect(pressed).toEqual(['choice', 'choice']);
  });
});
