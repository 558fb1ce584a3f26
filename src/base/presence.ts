/** False for null, undefined, an empty text and an empty list; 0 and false are values. */
export function hasValue<T>(value: T): value is NonNullable<T> {
  return value != null && value !== '' && !(Array.isArray(value) && value.length === 0);
}

/** For filters that drop missing entries. */
export function notNull<T>(value: T): value is NonNullable<T> {
  return value != null;
}
