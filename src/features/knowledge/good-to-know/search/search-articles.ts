/*
 * Turns a form with a text, a species and a category into searches of the knowledge base. Three
 * sources feed the one subscription set up in `ngOnInit`: the form as it starts, the edits after a
 * pause, and a change of culture. They end in `search`, which writes the `query` signal from which
 * `result` loads. The loaded tags supply the entries of the two selects, so the form and its lists
 * are filled independently of each other.
 */
import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { debounceTime, distinctUntilChanged, map, merge, of, tap } from 'rxjs';
import { KnowledgeBaseFilterKind } from '#core/contracts/knowledge-base-article';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { GoodToKnowArticlesBaseComponent } from '../article-list/articles-base';
import { knowledgeCulture } from '../culture/knowledge-culture';
import { GoodToKnowSearchType } from '../search-type';

export interface ArticleSearchFormData {
  readonly term: string;
  readonly species: SelectItem;
  readonly category: SelectItem;
}

const TYPING_PAUSE_MS = 500;

/**
 * Items are compared by value, not by identity: `itemsOf` builds new objects at each run, so the
 * same choice can come as another object.
 */
const searchFormIsEqual = (one: ArticleSearchFormData, other: ArticleSearchFormData) =>
  one.term === other.term &&
  one.species.value === other.species.value &&
  one.category.value === other.category.value;

/** Searches articles by text, species and category. The knowledge base's settings must have arrived. */
@Component({
  selector: 'kal-good-to-know-search-articles',
  imports: [
    GoodToKnowArticlesBaseComponent,
    KuiHeadlineComponent,
    KuiInfoTextComponent,
    KuiInputComponent,
    KuiSelectComponent,
    LoadedComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './search-articles.html',
  host: { class: 'flex flex-col gap-5' },
})
export class GoodToKnowSearchArticlesComponent implements OnInit {
  private readonly knowledgeDbService = inject(KnowledgeDbService);
  private readonly languageService = inject(LanguageService);
  private readonly destroyRef = inject(DestroyRef);

  /** The search to start with. */
  readonly formData = input<ArticleSearchFormData>();
  /** Lists the first-aid articles at once, and asks only for the species. */
  readonly isEmergencySearch = input(false, { transform: booleanAttribute });

  readonly formDataToSave = output<ArticleSearchFormData>();

  /**
   * Field order matters here. `itemForAll` needs the injected language service above, and the form
   * and the lists below reuse these two objects.
   */
  private readonly allSpecies = this.itemForAll(
    'kalmio.ui.dashboard.good-to-know.good-to-know-overview.all-species-select-box-item',
  );
  private readonly allCategories = this.itemForAll(
    'kalmio.ui.dashboard.good-to-know.good-to-know-overview.all-categories-select-box-item',
  );
  /**
   * In a builder array the first entry is the start value, so each select control holds one item
   * and not a list.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({
    term: '',
    species: [this.allSpecies],
    category: [this.allCategories],
  });

  protected readonly tags = new LoadedData(
    () => this.knowledgeDbService.getTagsAsync(),
    knowledgeCulture(),
  );
  protected readonly $species = computed(() => [
    this.allSpecies,
    ...this.itemsOf(KnowledgeBaseFilterKind.Specie),
  ]);
  protected readonly $categories = computed(() => [
    this.allCategories,
    ...this.itemsOf(KnowledgeBaseFilterKind.Category),
  ]);

  /**
   * Null until `search` has a term or a tag for the first time.
   */
  private readonly query = signal<{ term: string; tags: string[] } | null>(null);
  protected readonly result = new LoadedData(
    ({ term, tags }) => this.knowledgeDbService.search(term, tags),
    this.query,
  );

  ngOnInit(): void {
    // Patched before `valueChanges` has a subscriber, so the starting values are not emitted to be
    // saved. Without a start search the patch is an empty object and the defaults stay.
    this.form.patchValue(this.formData() ?? {});
    const readForm = () => this.form.getRawValue();
    // `tap` stands before the pause, so the opener gets each edit at once, even if the component
    // goes away within the 500 ms. Typing three letters quickly emits three times but searches
    // once. A letter typed and deleted again within one pause equals the last searched edit and
    // starts nothing.
    const edits$ = this.form.valueChanges.pipe(
      map(readForm),
      tap((data) => this.formDataToSave.emit(data)),
      debounceTime(TYPING_PAUSE_MS),
      distinctUntilChanged(searchFormIsEqual),
    );
    // A change of culture goes round the pause and the comparison, because the same form has to be
    // searched again. The `DestroyRef` is passed on since `ngOnInit` runs outside an injection
    // context.
    merge(of(readForm()), edits$, this.knowledgeDbService.onCultureChanged$.pipe(map(readForm)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((data) => this.search(data));
  }

  /** An empty form starts no search, and leaves the last result in view. */
  private search({ term, species, category }: ArticleSearchFormData): void {
    const searchType = this.isEmergencySearch() ? GoodToKnowSearchType.Emergency : '';
    const tags = [searchType, species.value, category.value].filter(Boolean).map(String);
    // The emergency tag alone meets this condition, so that search runs before the owner enters
    // anything. The object is new each time, so the signal notifies even when term and tags are
    // unchanged.
    if (term || tags.length) this.query.set({ term, tags });
  }

  private itemForAll(key: string): SelectItem {
    return { label: this.languageService.translate(key), value: '' };
  }

  private itemsOf(kind: KnowledgeBaseFilterKind): SelectItem[] {
    // Before the tags have arrived this yields nothing, and the selects offer just the item for
    // all.
    return (this.tags.value() ?? [])
      .filter(({ type }) => type === kind)
      .map(({ text, identifier }) => ({ label: text, value: identifier }));
  }
}
