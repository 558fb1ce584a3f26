import { afterRenderEffect, computed, type Signal, signal } from '@angular/core';

/** Follows a growing list by a few elements in each frame, so that drawing them does not block scrolling. */
export function frameByFrame<T>(
  list: Signal<readonly T[]>,
  perFrame: number,
): Signal<readonly T[]> {
  const drawnCount = signal(0);
  const shown = computed(() => list().slice(0, drawnCount() + perFrame));
  afterRenderEffect((onCleanup) => {
    const { length } = shown();
    const frame = requestAnimationFrame(() => drawnCount.set(length));
    onCleanup(() => cancelAnimationFrame(frame));
  });
  return shown;
}
