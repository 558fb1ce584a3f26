/** Copies the fields of a record, one level deep; setters of the target see the values. */
export function copyOwnProperties(source: object | null | undefined, target: object): void {
  Object.assign(target, source);
}
