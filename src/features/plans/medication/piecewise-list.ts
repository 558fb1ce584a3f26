import { computed, signal } from '@angular/core';

const PIECE_SIZE = 20;

/** The beginning of a long list. It grows when `kui-infinite-scroll` asks for more. */
export class PiecewiseList<T> {
  private readonly length = signal(PIECE_SIZE);

  readonly shown = computed(() => this.all().slice(0, this.length()));

  constructor(private readonly all: () => readonly T[]) {}

  showMore(): void {
    this.length.set(this.shown().length + PIECE_SIZE);
  }
}
