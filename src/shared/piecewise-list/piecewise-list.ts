import { computed, signal } from '@angular/core';

/**
 * The first piece delays the answer to the tap that opens the list: it is no more than a phone shows of a
 * column of cards.
 */
const PIECE = 2;

/** The beginning of a long list. It grows when the `kal-list-end` after it comes near the screen. */
export class PiecewiseList<T> {
  private readonly pieces = signal(1);

  readonly shown = computed(() => this.all().slice(0, this.pieces() * PIECE));
  readonly hasMore = computed(() => this.shown().length < this.all().length);

  constructor(private readonly all: () => readonly T[]) {}

  /** On a complete list this shows more once there is more: its end, already in view, does not ask again. */
  showMore(): void {
    this.pieces.set(Math.ceil(this.shown().length / PIECE) + 1);
  }
}
