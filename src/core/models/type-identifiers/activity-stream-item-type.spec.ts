/*
 * Checks the name and the occasion flag of timeline types: ids match only in their exact case, and
 * the hidden feature's id is found but gets no name.
 */
import { getActivityStreamItemTypeName, isSpecialTimelineEntry } from './activity-stream-item-type';

it.each([
  ['01143b02-22s1-2f24-96br-d11e19f672a6', 'NationalAnimalDay', true],
  ['f83ce01d-2de5-4956-b641-69b34a25afa9', 'VeterinarianDeactivated', true],
  ['75e875d3-4879-42e2-9e56-29fe32e8eb7b', 'AppointmentNew', false],
  ['75E875D3-4879-42E2-9E56-29FE32E8EB7B', 'Unknown', false],
  ['disabled-feature', 'Unknown', false],
])('knows the timeline type %s', (typeId, name, special) => {
  expect(getActivityStreamItemTypeName(typeId)).toBe(name);
  expect(isSpecialTimelineEntry(typeId)).toBe(special);
});
