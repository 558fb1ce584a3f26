import { booleanAttribute, Component, computed, input } from '@angular/core';
import { KuiSpinnerComponent } from '../spinner/spinner';
import { mergeClasses } from '../styling/merge-classes';
import { KuiTextComponent } from '../text/text';
import { KuiSolvantaClassDirective } from '../white-label/solvanta-class';
import {
  ButtonColorClasses,
  ButtonFontStyles,
  type ButtonSize,
  ButtonSizeClasses,
  type ButtonType,
} from './button-classes';
import { Pressable } from './pressable';

/** The text button of forms and dialogs. Icons in its content follow the label. */
@Component({
  selector: 'kui-button',
  imports: [KuiSolvantaClassDirective, KuiSpinnerComponent, KuiTextComponent],
  templateUrl: './button.html',
  host: { class: 'block max-w-full', '[class.w-full]': 'fullWidth()' },
})
export class KuiButtonComponent extends Pressable {
  readonly type = input<ButtonType>('primary');
  readonly size = input<ButtonSize>('small');
  readonly sizeSM = input<ButtonSize>();
  readonly sizeMD = input<ButtonSize>();
  readonly sizeLG = input<ButtonSize>();
  readonly runSpinner = input(false, { transform: booleanAttribute });
  readonly ignoreReverted = input(false, { transform: booleanAttribute });
  readonly fullWidth = input(false, { transform: booleanAttribute });

  protected readonly styles = computed(() => {
    const type = this.type();
    const onBrand = this.reverted && !this.ignoreReverted();
    const [sm, md, lg] = [this.sizeSM(), this.sizeMD(), this.sizeLG()];
    return mergeClasses(
      ButtonColorClasses[onBrand ? (`${type}Reverted` as const) : type],
      ButtonSizeClasses[this.size()],
      sm && ButtonSizeClasses[`SM_${sm}`],
      md && ButtonSizeClasses[`MD_${md}`],
      lg && ButtonSizeClasses[`LG_${lg}`],
      // A full-width button needs little padding, which leaves room for a long word in large text.
      this.fullWidth() && 'px-2!',
    );
  });

  protected readonly fontStyles = computed(() => {
    const styleOf = (size?: ButtonSize) => size && ButtonFontStyles[`${this.type()}_${size}`];
    return {
      base: ButtonFontStyles[`${this.type()}_${this.size()}`],
      sm: styleOf(this.sizeSM()),
      md: styleOf(this.sizeMD()),
      lg: styleOf(this.sizeLG()),
    };
  });
}
