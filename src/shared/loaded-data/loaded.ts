import { Component, computed, input } from '@angular/core';
import {
  KuiLoadingDataComponent,
  type LoadingData,
} from '#design-system/loading-data/loading-data';
import type { LoadState } from './loaded-data';
import { LoadingFailedComponent, NOT_LOADED } from './loading-failed';

/**
 * Shows a skeleton while its data loads, the failure with a retry, or else its content. The content exists
 * from the start, hidden; wrap what needs the value in `@if (data.value(); as value)`.
 */
@Component({
  selector: 'kal-loaded',
  imports: [KuiLoadingDataComponent, LoadingFailedComponent],
  template: `
    @if (failed().length) {
      <kal-loading-failed [text]="failureText()" (retryPressed)="retry()" />
    }
    <div [class]="failed().length ? 'hidden' : 'contents'">
      <kui-loading-data [type]="skeleton()" [loadingComplete]="!isLoading()">
        <ng-content />
      </kui-loading-data>
    </div>
  `,
  host: { class: 'contents' },
})
export class LoadedComponent {
  /** With several, the content waits for all of them. */
  readonly data = input.required<LoadState | readonly LoadState[]>();
  readonly skeleton = input<LoadingData>('text');
  readonly failureText = input(NOT_LOADED);

  private readonly all = computed(() => [this.data()].flat());
  protected readonly failed = computed(() => this.all().filter((one) => one.hasFailed()));
  protected readonly isLoading = computed(() => this.all().some((one) => one.isLoading()));

  protected retry(): void {
    for (const one of this.failed()) one.reload();
  }
}
