import { Service } from '@angular/core';

/** While it exists, browsers on Android report a press on Back to it, once, instead of leaving the page. */
declare class CloseWatcher {
  onclose: () => void;
  destroy(): void;
}

/** Back goes back in what lies over the page, the topmost layer first, and leaves the page only without any. */
@Service()
export class BackButton {
  private readonly layers = new Set<() => void>();
  private watcher?: CloseWatcher;

  /** While a layer is open, `goBack` follows each press. Call the returned function when the layer has closed. */
  follow(goBack: () => void): () => void {
    this.layers.add(goBack);
    this.watch();
    return () => {
      this.layers.delete(goBack);
      if (this.layers.size) return;
      this.watcher?.destroy();
      this.watcher = undefined;
    };
  }

  /** Returns whether there was a layer to go back in. */
  press(): boolean {
    const topmost = [...this.layers].at(-1);
    topmost?.();
    return !!topmost;
  }

  private watch(): void {
    if (this.watcher || !('CloseWatcher' in globalThis)) return;
    this.watcher = new CloseWatcher();
    this.watcher.onclose = () => {
      this.watcher = undefined;
      this.press();
      if (this.layers.size) this.watch();
    };
  }
}
