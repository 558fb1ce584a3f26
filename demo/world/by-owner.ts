/** Records of one kind, kept apart for each owner, so that nobody can reach those of another. */
export class ByOwner<T> {
  private readonly lists = new Map<string, T[]>();

  /** The owner's stored list, not a copy: changes to it persist. */
  of({ id }: { readonly id: string }): T[] {
    const list = this.lists.get(id) ?? [];
    this.lists.set(id, list);
    return list;
  }
}
