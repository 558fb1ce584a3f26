import { Directive, inject, inputBinding, type OutputEmitterRef, viewChild } from '@angular/core';
import { firstValueFrom, from } from 'rxjs';
import { PassingTime } from '#base/dates/passing-time';
import { MixinBase } from '#base/mixin-base';
import { DialogElement, withDialog } from '#design-system/dialog/with-dialog';
import { SaveState, type SaveWork } from '../save-state/save-state';
import { SavingFailedComponent } from '../save-state/saving-failed';

/** The base class of every dialog. It opens the first `kui-dialog` or `kui-confirm-dialog` of its template. */
@Directive({ outputs: ['onClose'] })
export abstract class DialogBase extends withDialog(MixinBase) {
  private readonly passingTime = inject(PassingTime);

  readonly dialog = viewChild(DialogElement);

  protected readonly saving = new SaveState();
  /** Shown when a lost answer leaves open whether it was saved, unless the common text will do. */
  protected readonly unknownText?: string;

  /** Says below the title when the save has failed, unless the dialog shows wait and outcome itself. */
  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    if (!this.saving.options.overlay) return;
    const bindings = [inputBinding('saving', () => this.saving)];
    if (this.unknownText) bindings.push(inputBinding('unknownText', () => this.unknownText));
    this.dialog()?.notices?.().createComponent(SavingFailedComponent, { bindings });
  }

  /** What has failed may be stored all the same. The owner looks for it on the screens below, so they load again. */
  override close(): void {
    if (this.saving.hasFailed()) this.passingTime.comeBack();
    super.close();
  }

  /**
   * Stays open until the work has succeeded, then emits the work's result on `saved` and closes. After a
   * failure the input is kept and can be sent again.
   */
  async closeAfter<T>(work: SaveWork<T>, saved?: OutputEmitterRef<T>): Promise<boolean> {
    const hasSucceeded = await this.saving.run(async () => {
      const result = await firstValueFrom(from(work()));
      if (!this.destroyRef.destroyed) saved?.emit(result);
    });
    if (hasSucceeded) this.close();
    return hasSucceeded;
  }
}
