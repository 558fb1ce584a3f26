import { computed, signal } from '@angular/core';

/** The beginning of a long list. It grows when `kui-infinite-scroll` asks for more. */
export class PiecewiseList<T> {
  private readonly pieces = signal(1);

  readonly shown = computed(() => this.all().slice(0, this.pieces() * this.pieceSize));
  readonly hasMore = computed(() => this.shown().length < this.all().length);

  constructor(
    private readonly all: () => readonly T[],
    private readonly pieceSize = 20,
  ) {}

  showMore(): void {
    if (this.hasMore()) this.pieces.update((pieces) => pieces + 1);
  }
}
