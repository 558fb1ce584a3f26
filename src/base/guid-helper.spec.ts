import { GuidHelper } from './guid-helper';

it('makes identifiers that nobody can guess', () => {
  const random = vi.spyOn(Math, 'random');
  const identifiers = Array.from({ length: 200 }, () => GuidHelper.GenerateGuid());
  for (const identifier of identifiers) {
    expect(identifier).toMatch(/^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/);
  }
  expect(new Set(identifiers).size).toBe(200);
  expect(random).not.toHaveBeenCalled();
});
