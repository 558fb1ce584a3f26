import { GuidHelper } from '#base/guid-helper';

/**
 * What a form has changed in a record that the backend stores whole. Applied to the record as it is stored by now,
 * it keeps what the practice or another device has entered since the form was loaded.
 */
export type RecordChanges<T> = (stored: T) => T;

type Entry = string | { readonly id: string };

/** What forms have sent since they loaded a record. It may be stored, although the answer was lost. */
const sentEdits = new WeakMap<object, object[]>();

/**
 * Compares the fields of `edited` with what the form has loaded, and lists entry by entry. Of a field that both sides
 * have changed, the form's version counts; an entry is kept in both versions. Applying the changes again changes
 * nothing, so a save can be retried.
 */
export function changesBetween<T extends object>(loaded: T, edited: Partial<T>): RecordChanges<T> {
  return (stored) => {
    const merged = { ...stored };
    const sent = (sentEdits.get(loaded) ?? []) as Partial<T>[];
    for (const field of Object.keys(edited) as (keyof T)[]) {
      const [before, after, now] = [loaded[field], edited[field], stored[field]];
      if (Array.isArray(before) && Array.isArray(after) && Array.isArray(now)) {
        const own = [before, ...sent.map((edit) => (edit[field] ?? []) as Entry[])];
        merged[field] = mergeLists(own, after, now) as T[keyof T];
      } else if (!isSame(before, after)) {
        merged[field] = after as T[keyof T];
      }
    }
    sentEdits.set(loaded, [...sent, edited]);
    return merged;
  };
}

/** `own` are the lists that the form has loaded and sent: nobody else has written what is in them. */
function mergeLists(own: Entry[][], edited: Entry[], stored: Entry[]): Entry[] {
  const [before, after, merged] = [own[0], edited, stored].map(
    (list) => new Map(list.map((entry) => [idOf(entry), entry])),
  );
  for (const id of own.flat().map(idOf)) if (!after.has(id)) merged.delete(id);
  for (const [id, entry] of after) {
    const versions = own.flat().filter((one) => idOf(one) === id);
    if (before.has(id) && versions.every((one) => isSame(one, entry))) continue;
    const isOwn = (one?: Entry) => versions.some((version) => one && hasSameContent(version, one));
    // The backend may have stored it under another id.
    const unknown = stored.filter((one) => !before.has(idOf(one)));
    const replaced = [merged.get(id), ...unknown].find(isOwn);
    const isChangedElsewhere = !replaced && versions.length > 0 && merged.has(id);
    const newId = replaced ? idOf(replaced) : isChangedElsewhere ? GuidHelper.GenerateGuid() : id;
    merged.set(newId, typeof entry === 'string' ? entry : { ...entry, id: newId });
  }
  return [...merged.values()];
}

const idOf = (entry: Entry) => (typeof entry === 'string' ? entry : entry.id);

/** The id and the position say nothing: a backend may give an entry new ones when it stores the list. */
const hasSameContent = (one: Entry, other: Entry) => isSame(contentOf(one), contentOf(other));

const contentOf = (entry: Entry) =>
  typeof entry === 'string' ? entry : { ...entry, id: null, sortOrder: null };

const isSame = (one: unknown, other: unknown) => comparable(one) === comparable(other);

/** Absent, null and an empty text are the same: backends differ in it, and forms show all of them as empty. */
const comparable = (value: unknown) =>
  JSON.stringify(value, (_, field) => (field === '' ? undefined : (field ?? undefined)));
