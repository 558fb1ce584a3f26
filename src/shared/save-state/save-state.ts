import { DestroyRef, inject, signal } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { LoadingService } from '#core/contracts/loading-service';

/**
 * What has become of a screen's last save. The screen keeps what was typed until it has worked, and
 * shows `kal-saving-failed` when it has not.
 */
export class SaveState {
  private readonly loadingService = inject(LoadingService);
  private readonly log = inject(LoggingService);
  private readonly destroyRef = inject(DestroyRef);

  readonly isSaving = signal(false);
  readonly hasFailed = signal(false);

  /** Waits for the work and tells whether it has succeeded, with the screen still there. */
  async run(work: Promise<unknown>): Promise<boolean> {
    this.isSaving.set(true);
    this.hasFailed.set(false);
    try {
      await this.loadingService.showWait(work);
      return !this.destroyRef.destroyed;
    } catch (error) {
      this.log.warn('not saved', error);
      this.hasFailed.set(true);
      return false;
    } finally {
      this.isSaving.set(false);
    }
  }
}
