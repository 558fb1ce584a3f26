import { GuidHelper } from '#base/guid-helper';

/**
 * What a form has changed in a record that the backend stores whole. Applied to the record as it is stored by now,
 * it keeps what the practice or another device has entered since the form was loaded.
 */
export type RecordChanges<T> = (stored: T) => T;

type Entry = string | { readonly id: string };

/** What a form has loaded, and what it has sent since: that may be stored, although the save has failed. */
const ownVersions = new WeakMap<object, object[]>();

/**
 * Compares the fields of `edited` with what the form has loaded, and lists entry by entry. Of a field that both sides
 * have changed, the form's version counts; an entry is kept in both versions. Applying the changes again changes
 * nothing, so a save can be retried.
 */
export function changesBetween<T extends object>(loaded: T, edited: Partial<T>): RecordChanges<T> {
  return (stored) => {
    const own = (ownVersions.get(loaded) ?? [loaded]) as Partial<T>[];
    ownVersions.set(loaded, [...own, edited]);
    const merged = { ...stored };
    for (const field of Object.keys(edited) as (keyof T)[]) {
      const [before, after, now] = [own.map((one) => one[field]), edited[field], stored[field]];
      if (before.every(Array.isArray) && Array.isArray(after) && Array.isArray(now)) {
        merged[field] = mergeLists(before as Entry[][], after, now) as T[keyof T];
      } else if (!before.every((one) => isSame(one, after))) {
        merged[field] = after as T[keyof T];
      }
    }
    return merged;
  };
}

function mergeLists(own: readonly Entry[][], edited: Entry[], stored: Entry[]): Entry[] {
  const merged = new Map(stored.map((entry) => [idOf(entry), entry]));
  const ownIds = new Set(own.flat().map(idOf));
  const editedIds = new Set(edited.map(idOf));
  for (const id of ownIds) if (!editedIds.has(id)) merged.delete(id);

  for (const entry of edited) {
    const id = idOf(entry);
    const versions = own.flat().filter((one) => idOf(one) === id);
    if (versions.length === own.length && versions.every((one) => isSame(one, entry))) continue;

    const wasLoaded = own[0].some((one) => idOf(one) === id);
    // The backend may have added fields to an entry that this form has created.
    const isOwn = (one?: Entry) =>
      versions.some(
        (own) => one && hasSameContent(wasLoaded ? own : Object.assign({}, one, own), one),
      );
    const present = merged.get(id);
    // The backend may have stored it under another id, and an earlier save as a second version.
    const unknown = stored.filter((one) => !ownIds.has(idOf(one)));
    const replaced = [present, ...unknown].find(isOwn);
    const isChangedElsewhere =
      !replaced && versions.length > 0 && !!present && !hasSameContent(present, entry);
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

/**
 * Absent, null and an empty text are the same: backends differ in it, and forms show all of them as empty. So is the order
 * of the fields, which a save can change.
 */
const comparable = (value: unknown) =>
  JSON.stringify(value, (_, field: unknown) => {
    if (!field || typeof field !== 'object') return field === '' ? undefined : (field ?? undefined);
    return Array.isArray(field) ? field : Object.fromEntries(Object.entries(field).sort());
  });
