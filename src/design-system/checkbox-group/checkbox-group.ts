import {
  booleanAttribute,
  Component,
  contentChildren,
  effect,
  input,
  output,
  signal,
} from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiCheckboxComponent } from '../checkbox/checkbox';
import { withFormControl } from '../form-control/with-form-control';
import { KuiHeadlineComponent } from '../headline/headline';

/** Checkboxes under a common headline; with `keys` their values make one value of a form. */
@Component({
  selector: 'kui-checkbox-group',
  imports: [KuiHeadlineComponent, TranslatePipe],
  template: `
    @if (label(); as label) {
      <kui-headline level="h2" [title]="label" />
    }
    <div
      role="group"
      class="flex"
      [class]="vertical() ? 'flex-col' : 'flex-wrap gap-x-8'"
      [attr.aria-label]="(label() ?? '' | translate) || null"
    >
      <ng-content select="kui-checkbox" />
    </div>
  `,
  host: { class: 'block' },
})
export class KuiCheckboxGroupComponent extends withFormControl(MixinBase) {
  readonly vertical = input(false, { transform: booleanAttribute });
  readonly label = input<string>();
  /** Maps each checkbox's name to its value. Without it the group only lays out its checkboxes. */
  readonly keys = input<Readonly<Record<string, unknown>>>();

  readonly checkedChanged = output<unknown[]>();

  private readonly boxes = contentChildren(KuiCheckboxComponent);
  private readonly checkedValues = signal<readonly unknown[]>([]);

  constructor() {
    super();
    effect(() => {
      if (!this.keys()) return;
      const checked = this.checkedValues();
      for (const box of this.memberBoxes()) {
        box.writeValue(checked.includes(this.valueOfBox(box)));
        box.registerOnChange(() => this.changed());
        box.setDisabledState(this.isDisabled());
      }
    });
  }

  writeValue(values: unknown): void {
    this.checkedValues.set(Array.isArray(values) ? values : []);
  }

  private changed(): void {
    const values = this.memberBoxes()
      .filter((box) => box.isChecked())
      .map((box) => this.valueOfBox(box));
    this.checkedValues.set(values);
    this.onChange(values);
    this.onTouched();
    this.checkedChanged.emit(values);
  }

  private memberBoxes(): KuiCheckboxComponent[] {
    return this.boxes().filter((box) => Object.hasOwn(this.keys() ?? {}, box.name() ?? ''));
  }

  private valueOfBox(box: KuiCheckboxComponent): unknown {
    return this.keys()?.[box.name() ?? ''];
  }
}
