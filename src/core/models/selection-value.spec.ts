/*
 * Checks how a picker's value is resolved from an id, a text and a list, and when two values are
 * equal.
 */
import { SelectionValue } from './selection-value';

it('chooses the item with the value or the text, or else keeps the text', () => {
  const items = [
    { value: 'dog', text: 'Dog', subtext: 'Canis' },
    { value: 'cat', text: 'Cat' },
  ];
  // No item has this value, so the text decides; the missing `subtext` reads as null.
  const byText = SelectionValue.fromUnknown('unknown', 'Cat', items);
  expect([byText.getId(), byText.getDisplayText(), byText.getSubtext()]).toEqual([
    'cat',
    'Cat',
    null,
  ]);
  const typed = SelectionValue.fromUnknown(null, 'Axolotl', items);
  expect([typed.getId(), typed.getDisplayText(), typed.getSubtext()]).toEqual([
    null,
    'Axolotl',
    null,
  ]);
  expect(SelectionValue.isEqual(typed, SelectionValue.fromCustomValue('Newt'))).toBe(false);
  expect(
    SelectionValue.isEqual(SelectionValue.nullValue, SelectionValue.fromCustomValue(null)),
  ).toBe(true);
});
