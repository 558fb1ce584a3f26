import { Component } from '@angular/core';
import { KuiLoadingDataComponent, LoadingData } from '#design-system/loading-data/loading-data';

@Component({
  imports: [KuiLoadingDataComponent],
  template: `
    <div class="flex max-w-xl flex-col gap-6 p-6">
      @for (type of types; track type) {
        <section>
          <h2>{{ type }}</h2>
          <kui-loading-data [type]="type">Hidden until it is there</kui-loading-data>
        </section>
      }
      <kui-loading-data loadingComplete>The content itself</kui-loading-data>
    </div>
  `,
})
export default class LoadingDataExamples {
  protected readonly types = Object.values(LoadingData);
}
