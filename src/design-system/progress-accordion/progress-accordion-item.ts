import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  numberAttribute,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiButtonComponent } from '../button/button';
import { KuiIconComponent } from '../icon/icon';
import { mergeClasses } from '../styling/merge-classes';
import { KuiTextComponent } from '../text/text';
import { KuiProgressAccordionComponent } from './progress-accordion';

/** One step of a process: done, open or still to come. */
@Component({
  selector: 'kui-progress-accordion-item',
  imports: [
    KuiButtonComponent,
    KuiIconComponent,
    KuiTextComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './progress-accordion-item.html',
  host: {
    // Offsets the scroll padding of dialogs, which would leave a strip of the previous step in view.
    class: 'block -scroll-mt-2 border-t border-subtle dark:border-subtle-dark',
    '[class]': 'hostClasses()',
    '[id]': "'progress_accordion_item_id_' + step()",
    '[style.--step-header-height.px]': 'headerHeight()',
    '[attr.title]': 'null',
  },
})
export class KuiProgressAccordionItemComponent {
  readonly step = input(0, { transform: numberAttribute });
  readonly title = input('');
  readonly subTitle = input<string | null>('');
  /** `active`, `done` and `disabled` apply outside an accordion; inside one, its current step decides. */
  readonly active = input(false, { transform: booleanAttribute });
  readonly done = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly alt = input<boolean | null>(null);
  readonly noAutoAlt = input(false, { transform: booleanAttribute });
  readonly backButtonLabel = input('');
  readonly nextButtonLabel = input('');
  readonly backButtonHidden = input(false, { transform: booleanAttribute });
  readonly nextButtonHidden = input(false, { transform: booleanAttribute });
  readonly backButtonDisabled = input(false, { transform: booleanAttribute });
  readonly nextButtonDisabled = input(false, { transform: booleanAttribute });
  readonly itemPressDisabled = input(false, { transform: booleanAttribute });

  readonly backButtonPressed = output();
  readonly nextButtonPressed = output();
  /** Emits when the header of a completed step is pressed, so that the parent can return to it. */
  readonly itemPressed = output<number>();

  private readonly accordion = inject(KuiProgressAccordionComponent, { optional: true });
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly top = viewChild.required<ElementRef<HTMLElement>>('top');
  private readonly header = viewChild.required<ElementRef<HTMLElement>>('header');
  private readonly openHeader = viewChild<ElementRef<HTMLElement>>('openHeader');
  /** The open step's header stays at the top while its content scrolls below it. */
  protected readonly sticky = signal(false);
  /** Content that also stays in view does so below the header. */
  protected readonly headerHeight = signal(0);

  /** The accordion's current step minus this one: below 0 this step is still to come. */
  private readonly progress = computed(() =>
    this.accordion ? this.accordion.currentStep() - this.step() : undefined,
  );
  protected readonly isActive = computed(() => this.decide(this.active(), (steps) => steps === 0));
  protected readonly isDone = computed(() => this.decide(this.done(), (steps) => steps > 0));
  protected readonly isDisabled = computed(() =>
    this.decide(this.disabled(), (steps) => steps < 0),
  );
  protected readonly canBePressed = computed(
    () =>
      !this.isActive() &&
      !this.isDisabled() &&
      !this.itemPressDisabled() &&
      !this.accordion?.itemPressDisabled(),
  );

  /** A button without a label is not shown. */
  protected readonly backLabel = computed(() => {
    const inherited = this.step() > 1 ? this.accordion?.backButtonLabel() : '';
    return this.backButtonHidden() ? '' : this.backButtonLabel() || inherited;
  });
  protected readonly nextLabel = computed(() =>
    this.nextButtonHidden() ? '' : this.nextButtonLabel() || this.accordion?.nextButtonLabel(),
  );

  protected readonly background = computed(() => {
    const alt = this.alt() ?? (!this.noAutoAlt() && this.step() % 2 === 0);
    return alt ? 'bg-primary-alt dark:bg-primary-alt-dark' : 'bg-primary dark:bg-primary-dark';
  });
  /** On phones even a short step fills the dialog, so that it can open at its top. */
  protected readonly hostClasses = computed(() =>
    mergeClasses(
      this.background(),
      this.accordion && this.isActive() && 'max-sm:min-h-[calc(100dvh-4.25rem)]',
    ),
  );
  protected readonly badgeColors = computed(() => {
    if (this.isDisabled()) {
      return 'bg-disabled dark:bg-disabled-dark text-disabled dark:text-disabled-dark';
    }
    return this.isActive()
      ? 'bg-brand dark:bg-brand-dark text-brand dark:text-brand-dark'
      : 'bg-selected dark:bg-selected-dark text-active dark:text-active-dark';
  });
  protected readonly headerClasses = computed(() =>
    mergeClasses(
      this.background(),
      this.canBePressed() && 'cursor-pointer hover:bg-hover hover:dark:bg-hover-dark',
      // A small window has no room for it beside the buttons, which must stay in view.
      this.isActive() && 'sticky top-0 z-10 border-b border-transparent cramped:static',
      this.isActive() && this.sticky() && 'border-subtle dark:border-subtle-dark shadow-sm',
    ),
  );

  constructor() {
    afterRenderEffect(() => {
      if (!this.accordion || !this.isActive()) return;
      this.scrollIntoView();
      // Closing the previous step removed its focused button, so the focus fell back to the page or the
      // dialog.
      if (this.accordion.focusEntered && document.activeElement?.contains(this.element)) {
        this.openHeader()?.nativeElement.focus({ preventScroll: true });
      }
    });
    afterRenderEffect((onCleanup) => {
      const observer = new IntersectionObserver(() => this.sticky.set(this.isPinned()));
      observer.observe(this.top().nativeElement);
      onCleanup(() => observer.disconnect());
    });
    afterRenderEffect((onCleanup) => {
      const header = this.header().nativeElement;
      const observer = new ResizeObserver(() => this.headerHeight.set(header.offsetHeight));
      observer.observe(header);
      onCleanup(() => observer.disconnect());
    });
  }

  protected accordionItemPressedHandler(): void {
    if (!this.canBePressed()) return;
    this.itemPressed.emit(this.step());
    this.accordion?.itemPressed.emit(this.step());
  }

  private isPinned(): boolean {
    const [top, header] = [this.top(), this.header()].map(({ nativeElement }) =>
      nativeElement.getBoundingClientRect(),
    );
    return header.top > top.top;
  }

  private scrollIntoView(): void {
    const behavior = matchMedia('(prefers-reduced-motion: reduce)').matches ? 'auto' : 'smooth';
    this.element.scrollIntoView({ behavior, block: 'start', inline: 'start' });
  }

  private decide(byInput: boolean, byAccordion: (steps: number) => boolean): boolean {
    const progress = this.progress();
    return progress === undefined ? byInput : byAccordion(progress);
  }
}
