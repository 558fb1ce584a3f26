import { inject, Injectable } from '@angular/core';
import {
  combineLatest,
  connect,
  filter,
  finalize,
  isEmpty,
  map,
  type Observable,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { LoggingService } from '#base/logging-service';
import { DialogService } from '#core/contracts/dialog-service';
import { LoadingService, type WaitOptions } from '#core/contracts/loading-service';

interface Overlay {
  close(): void;
}

/** A dialog that covers the page can provide an instance of its own, with a wait state of its own. */
@Injectable()
export class DefaultLoadingService extends LoadingService {
  private readonly dialogService = inject(DialogService);
  private readonly log = inject(LoggingService);
  private loading = false;

  async showWait<T>(work: Promise<T>, options: WaitOptions = {}): Promise<T> {
    if (this.loading) return work;
    const slow = Symbol();
    let timeout: ReturnType<typeof setTimeout> | undefined;
    const isSlow = new Promise<typeof slow>((resolve) => {
      timeout = setTimeout(() => resolve(slow), options.showAfter ?? 500);
    });
    const first = await Promise.race([work, isSlow]).finally(() => clearTimeout(timeout));
    if (first !== slow) return work;

    this.loading = true;
    const overlay = this.openLoaderComponent(options);
    try {
      return await work;
    } finally {
      overlay.close();
      this.loading = false;
    }
  }

  showWaitObservable<T>(work: Observable<T>, options: WaitOptions = {}): Observable<T> {
    let overlay: Overlay | undefined;
    const close = () => {
      overlay?.close();
      overlay = undefined;
    };
    const delay$ = timer(options.showAfter ?? 300).pipe(
      tap(() => (overlay = this.openLoaderComponent(options))),
    );
    return work.pipe(
      connect((work$) =>
        // Work that completes without a value completes at once, without waiting for the delay.
        combineLatest([delay$, work$]).pipe(takeUntil(work$.pipe(isEmpty(), filter(Boolean)))),
      ),
      tap(close),
      map(([, value]) => value),
      finalize(close),
    );
  }

  /** The overlay's code loads on the first long wait, and may arrive after that wait has ended. */
  private openLoaderComponent({ template, label }: WaitOptions): Overlay {
    let isClosed = false;
    let closeDialog: (() => unknown) | undefined;
    import('#design-system/loading-dialog/loading-dialog')
      .then(({ KuiLoadingDialogComponent }) => {
        if (isClosed) return;
        const { componentRef, instance } = this.dialogService.open(KuiLoadingDialogComponent, {
          template,
          label,
        });
        // Gives up a dialog that is still loading, as a later request would. A save goes on.
        instance.escaped.subscribe(() => this.dialogService.request());
        // `closeAll` may have destroyed the overlay in the meantime.
        closeDialog = () => componentRef.hostView.destroyed || instance.close();
      })
      .catch((error: unknown) => this.log.warn('no loading overlay', error));
    return {
      close: () => {
        isClosed = true;
        closeDialog?.();
      },
    };
  }
}
