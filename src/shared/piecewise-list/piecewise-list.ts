import { computed, signal } from '@angular/core';

/** The beginning of a long list. It grows when the `kal-list-end` after it comes near the screen. */
export class PiecewiseList<T> {
  private readonly pieces = signal(1);

  readonly shown = computed(() => this.all().slice(0, this.pieces() * this.pieceSize));
  readonly hasMore = computed(() => this.shown().length < this.all().length);

  constructor(
    private readonly all: () => readonly T[],
    private readonly pieceSize = 12,
  ) {}

  /** On a complete list this shows more once there is more: its end, already in view, does not ask again. */
  showMore(): void {
    this.pieces.set(Math.ceil(this.shown().length / this.pieceSize) + 1);
  }
}
