/** The selection after a tile was pressed. In a single selection the new item takes the others' place. */
export function changeSelection<T>(
  selection: readonly T[],
  item: T,
  isSelected: boolean,
  options: { readonly multiple: boolean; readonly idOf: (item: T) => unknown },
): T[] {
  const { multiple, idOf } = options;
  if (!isSelected) return selection.filter((other) => idOf(other) !== idOf(item));
  return multiple ? [...selection, item] : [item];
}
