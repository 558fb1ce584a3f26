import { GuidHelper } from '#base/guid-helper';

/**
 * What a form has changed in a record that the backend stores whole. Applied to the record as it is stored by now,
 * it keeps what the practice or another device has entered since the form was loaded.
 */
export type RecordChanges<T> = (stored: T) => T;

type Entry = string | { readonly id: string };

/**
 * Compares the fields of `edited` with what the form has loaded, and lists entry by entry. Of a field that both sides
 * have changed, the form's version counts; an entry is kept in both versions. Applying the changes again changes
 * nothing, so a save can be retried.
 */
export function changesBetween<T extends object>(loaded: T, edited: Partial<T>): RecordChanges<T> {
  return (stored) => {
    const merged = { ...stored };
    for (const field of Object.keys(edited) as (keyof T)[]) {
      const [before, after, now] = [loaded[field], edited[field], stored[field]];
      if (Array.isArray(before) && Array.isArray(after) && Array.isArray(now)) {
        merged[field] = mergeLists(before, after, now) as T[keyof T];
      } else if (!isSame(before, after)) {
        merged[field] = after as T[keyof T];
      }
    }
    return merged;
  };
}

function mergeLists(loaded: Entry[], edited: Entry[], stored: Entry[]): Entry[] {
  const [before, after, merged] = [loaded, edited, stored].map(
    (list) => new Map(list.map((entry) => [idOf(entry), entry])),
  );
  for (const id of before.keys()) if (!after.has(id)) merged.delete(id);
  for (const [id, entry] of after) {
    const [known, present] = [before.get(id), merged.get(id)];
    if (isSame(known, entry)) continue;
    const isChangedElsewhere = known && present && !hasSameContent(known, present);
    if (!isChangedElsewhere || typeof entry === 'string') merged.set(id, entry);
    else if (!stored.some((one) => hasSameContent(one, entry))) {
      const copy = { ...entry, id: GuidHelper.GenerateGuid() };
      merged.set(copy.id, copy);
    }
  }
  return [...merged.values()];
}

const idOf = (entry: Entry) => (typeof entry === 'string' ? entry : entry.id);

/** The id and the position say nothing: a backend may give an entry new ones when it stores the list. */
const hasSameContent = (one: Entry, other: Entry) => isSame(contentOf(one), contentOf(other));

const contentOf = (entry: Entry) =>
  typeof entry === 'string' ? entry : { ...entry, id: null, sortOrder: null };

const isSame = (one: unknown, other: unknown) => comparable(one) === comparable(other);

/**
 * Absent, null and an empty text are the same: backends differ in it, and forms show all of them as empty. So is the order
 * of the fields, which a save can change.
 */
const comparable = (value: unknown) =>
  JSON.stringify(value, (_, field: unknown) => {
    if (!field || typeof field !== 'object') return field === '' ? undefined : (field ?? undefined);
    return Array.isArray(field) ? field : Object.fromEntries(Object.entries(field).sort());
  });
