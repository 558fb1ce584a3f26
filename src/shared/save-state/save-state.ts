import { computed, DestroyRef, inject, signal } from '@angular/core';
import { firstValueFrom, from, type Observable } from 'rxjs';
import { showHeldBackNotice } from '#api/quiet-requests';
import { LoggingService } from '#base/logging-service';
import { LoadingService } from '#core/contracts/loading-service';
import { DialogWork } from '#core/models/dialog-work';
import { failureReporter } from '#core/services/failure-reporter';

/**
 * Sends a request, and does all that must follow its success (events, changes to models): it runs to
 * completion even if the screen is destroyed.
 */
export type SaveWork<T = unknown> = () => Promise<T> | Observable<T>;

/**
 * The state of a screen's last save. The screen keeps what was typed until the save has succeeded, and
 * shows `kal-saving-failed` when it has not.
 */
export class SaveState {
  private readonly loadingService = inject(LoadingService);
  private readonly log = inject(LoggingService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogWork = inject(DialogWork, { optional: true });
  private readonly reportFailure = failureReporter();

  private readonly running = signal(false);
  private readonly failure = signal<{ readonly error: unknown } | null>(null);

  readonly isSaving = this.running.asReadonly();
  readonly hasFailed = computed(() => this.failure() !== null);
  /** What the failed work threw, for screens with a message for each cause. */
  readonly error = computed(() => this.failure()?.error);

  /**
   * Slow work covers the page with the waiting overlay, unless the screen shows the wait itself. Its dialog waits for
   * it too, and the browser asks before it leaves the page, unless the work is `incidental`: a bookmark, or a login, in
   * which the application may reload itself.
   */
  constructor(
    readonly options: { readonly overlay: boolean; readonly incidental?: boolean } = {
      overlay: true,
    },
  ) {}

  /**
   * Resolves to whether the work succeeded. A call while another runs is ignored and resolves to false. The browser
   * asks meanwhile, because nobody who leaves the page would learn whether it was saved.
   */
  async run(work: SaveWork): Promise<boolean> {
    if (this.running()) return false;
    const dialogWork = this.options.incidental ? null : this.dialogWork;
    this.running.set(true);
    dialogWork?.start();
    this.clearFailure();
    const askBeforeLeaving = (event: Event) => event.preventDefault();
    if (!this.options.incidental) addEventListener('beforeunload', askBeforeLeaving);
    try {
      const result = firstValueFrom(from(work()));
      await (this.options.overlay ? this.loadingService.showWait(result) : result);
      return true;
    } catch (error) {
      this.log.warn('not saved', error);
      this.failure.set({ error });
      if (this.destroyRef.destroyed) this.reportFailure(error);
      else showHeldBackNotice(error);
      return false;
    } finally {
      removeEventListener('beforeunload', askBeforeLeaving);
      this.running.set(false);
      dialogWork?.end();
    }
  }

  clearFailure(): void {
    this.failure.set(null);
  }
}
