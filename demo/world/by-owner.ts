/** Records of one kind, kept apart for each owner, so that nobody can reach those of another. */
export class ByOwner<T> {
  private readonly lists = new Map<string, T[]>();

  /** The owner's own list: what is added to it is stored. */
  of({ id }: { readonly id: string }): T[] {
    const list = this.lists.get(id) ?? [];
    this.lists.set(id, list);
    return list;
  }
}
