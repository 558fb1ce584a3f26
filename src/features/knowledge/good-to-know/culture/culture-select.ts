import { Component, computed, effect, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { KnowledgeBaseSettings } from '#api/knowledge-db';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { knowledgeCulture } from './knowledge-culture';

/** Shows the language of the articles, and lets the owner choose another than the application's. */
@Component({
  selector: 'kal-good-to-know-culture-select',
  imports: [KuiSelectComponent, ReactiveFormsModule],
  template: `
    <kui-select
      label="kalmio.ui.dashboard.good-to-know.good-to-know-article.culture-select"
      [formControl]="control"
      [items]="$supportedCultures()"
      (selectedChanged)="selectedCultureChanged()"
    />
  `,
})
export class GoodToKnowCultureSelectComponent {
  private readonly knowledgeDbService = inject(KnowledgeDbService);
  private readonly formHelperService = inject(FormHelperService);

  readonly settings = input<KnowledgeBaseSettings>();

  private readonly localizations = computed(() => this.settings()?.localizationOptions ?? []);
  protected readonly $supportedCultures = computed(() =>
    this.localizations().map((one) => this.formHelperService.buildSelectListItem(one)),
  );
  protected readonly control = new FormControl<SelectItem | null>(null);

  constructor() {
    const selected = knowledgeCulture();
    effect(() => {
      const index = this.localizations().findIndex(({ culture }) => culture === selected());
      this.control.setValue(this.$supportedCultures()[index] ?? null);
    });
  }

  protected selectedCultureChanged(): void {
    const chosen = this.localizations().find(({ id }) => id === this.control.value?.value);
    this.knowledgeDbService.selectedKnowledgeDbCulture = chosen?.culture ?? '';
  }
}
