import { changesBetween } from './record-changes';

describe('the changes of a form', () => {
  const allergy = (id: string, notes = '') => ({ id, notes });
  const [grass, latex] = [allergy('grass'), allergy('latex')];
  const [milk, penicillin] = [allergy('milk'), allergy('penicillin')];
  const record = {
    bloodGroup: { id: 'A' } as { id: string } | undefined,
    allergies: [grass, latex],
    practices: ['park', 'mill'],
    title: null as string | null,
    isDark: null as boolean | null,
  };
  type Edit = Partial<typeof record>;

  it.each<[what: string, here: Edit, elsewhere: Edit, result: Edit]>([
    [
      'nothing, whatever has changed elsewhere',
      // The form writes null where the record has nothing.
      { ...record, allergies: [{ ...grass, notes: null as never }, latex] },
      { bloodGroup: undefined, allergies: [penicillin, allergy('grass', 'mild')], practices: [] },
      { bloodGroup: undefined, allergies: [penicillin, allergy('grass', 'mild')], practices: [] },
    ],
    [
      'an added entry',
      { allergies: [grass, milk, latex] },
      { allergies: [grass, latex, penicillin] },
      { allergies: [grass, latex, penicillin, milk] },
    ],
    [
      'a changed entry',
      { allergies: [allergy('grass', 'severe'), latex] },
      { allergies: [penicillin, grass, allergy('latex', 'gloves')] },
      { allergies: [penicillin, allergy('grass', 'severe'), allergy('latex', 'gloves')] },
    ],
    [
      'a removed entry',
      { allergies: [latex] },
      { allergies: [allergy('grass', 'mild'), latex, penicillin] },
      { allergies: [latex, penicillin] },
    ],
    [
      'an entry that was changed elsewhere too',
      { allergies: [allergy('grass', 'severe'), latex] },
      { allergies: [allergy('grass', 'mild'), latex] },
      { allergies: [allergy('grass', 'mild'), latex, allergy(expect.any(String), 'severe')] },
    ],
    [
      'an entry that was only stored anew elsewhere',
      { allergies: [allergy('grass', 'severe'), latex] },
      { allergies: [{ sortOrder: 2, notes: '', id: 'grass' } as typeof grass, latex] },
      { allergies: [allergy('grass', 'severe'), latex] },
    ],
    [
      'an entry that was removed elsewhere',
      { allergies: [allergy('grass', 'severe'), latex] },
      { allergies: [latex] },
      { allergies: [latex, allergy('grass', 'severe')] },
    ],
    [
      'a field',
      { bloodGroup: { id: 'B' } },
      { bloodGroup: undefined },
      { bloodGroup: { id: 'B' } },
    ],
    [
      'no absent text that the form shows as empty',
      { title: '' },
      { title: 'Dr' },
      { title: 'Dr' },
    ],
    ['a choice that was open', { isDark: false }, {}, { isDark: false }],
    ['an emptied field', { bloodGroup: undefined }, {}, { bloodGroup: undefined }],
    [
      'a list of ids',
      { practices: ['hill', 'mill'] },
      { practices: ['park', 'mill', 'lake'] },
      { practices: ['mill', 'lake', 'hill'] },
    ],
  ])('apply to what is stored by now: %s', (_what, here, elsewhere, result) => {
    const applyChanges = changesBetween({ ...record }, here);
    const saved = applyChanges({ ...record, ...elsewhere });
    expect(saved).toEqual({ ...record, ...result });
    // The answer to the save may be lost, and the owner saves again.
    expect(applyChanges(saved)).toEqual(saved);
  });

  it.each<[what: string, attempts: Edit[], result: Edit]>([
    ['a field changed back', [{ title: 'Mr' }, { title: null }], { title: null }],
    [
      'an entry worded anew',
      [
        { allergies: [allergy('grass', 'rash'), latex] },
        { allergies: [allergy('grass', 'itch'), latex] },
      ],
      { allergies: [allergy('grass', 'itch'), latex] },
    ],
    [
      'an added entry removed',
      [{ allergies: [grass, latex, milk] }, { allergies: [grass, latex] }],
      { allergies: [grass, latex] },
    ],
    [
      'a removed id chosen again',
      [{ practices: ['mill'] }, { practices: ['park', 'mill'] }],
      { practices: ['mill', 'park'] },
    ],
  ])(
    'store the last attempt, also after one that failed but was stored: %s',
    (_, attempts, result) => {
      const loaded = { ...record };
      const stored = attempts.reduce<typeof record>(
        (now, edit) => changesBetween(loaded, edit)(now),
        loaded,
      );
      expect(stored).toEqual({ ...record, ...result });
    },
  );

  it('keep both versions of a note once, also if the backend gives them other ids', () => {
    const note = (text: string) => [{ id: 'note', text }];
    const loaded = { notes: note('Ate grass') };
    const save = (text: string, stored: typeof loaded) =>
      changesBetween(loaded, { notes: note(text) })(stored);
    const first = save('Ate grass, was sick', { notes: note('Ate grass, is fine') });
    const stored = { notes: first.notes.map(({ text }, index) => ({ id: `new ${index}`, text })) };
    const texts = save('Ate grass, was sick twice', stored).notes.map(({ text }) => text);
    expect(texts).toEqual(['Ate grass, is fine', 'Ate grass, was sick twice']);
  });

  it('store a new note once, also with another id and a new field, but not over a partner’s words', () => {
    const loaded = { notes: [] as { id: string; text: string }[] };
    const save = (text: string, stored: typeof loaded) =>
      changesBetween(loaded, { notes: [{ id: 'sent', text }] })(stored);
    const [note] = save('Was sick', loaded).notes;
    const stored = { ...note, id: 'stored', revision: 7 };
    const corrected = { id: 'stored', text: 'Was sick twice' };
    expect(save('Was sick twice', { notes: [stored] }).notes).toEqual([corrected]);

    const partners = { ...note, text: 'Was sick, and collapsed' };
    const texts = save('Was sick twice', { notes: [partners] }).notes.map(({ text }) => text);
    expect(texts).toEqual(['Was sick, and collapsed', 'Was sick twice']);
  });
});
