/*
 * Turns typed inputs into one class string on the host element. Font style, line clamp and
 * alignment each have a base input and companions for the sm, md and lg widths, which responsive
 * looks up in a class table. mergeClasses joins the results, and the string is worked out anew
 * when an input that it read changes.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { type FontStyle, FontStyleToken } from '../styling/font-style';
import { mergeClasses } from '../styling/merge-classes';
import {
  type LineClamp,
  LineClampClasses,
  type TextAlignment,
  TextAlignmentClasses,
  type TextColor,
  TextColorClasses,
} from './text-classes';

/** Gives its content a text style; as an attribute it styles the element that carries it. */
@Component({
  selector: 'kui-text, [kuiText]',
  template: '<ng-content />',
  host: { '[class]': 'cssClasses()' },
})
export class KuiTextComponent {
  private readonly fontStyles = inject(FontStyleToken);

  readonly fontStyle = input<FontStyle>('text_base');
  readonly fontStyleSM = input<FontStyle>();
  readonly fontStyleMD = input<FontStyle>();
  readonly fontStyleLG = input<FontStyle>();
  readonly noWrap = input(false, { transform: booleanAttribute });
  readonly noWrapSM = input(false, { transform: booleanAttribute });
  readonly noWrapMD = input(false, { transform: booleanAttribute });
  readonly noWrapLG = input(false, { transform: booleanAttribute });
  readonly lineClamp = input<LineClamp>('line_clamp_none');
  readonly lineClampSM = input<LineClamp>();
  readonly lineClampMD = input<LineClamp>();
  readonly lineClampLG = input<LineClamp>();
  /**
   * The table has no entry for 'none', so by default no alignment class is added.
   */
  readonly textAlignment = input<TextAlignment | 'none'>('none');
  readonly textAlignmentSM = input<TextAlignment>();
  readonly textAlignmentMD = input<TextAlignment>();
  readonly textAlignmentLG = input<TextAlignment>();
  readonly preserveWhitespace = input(false, { transform: booleanAttribute });
  readonly whitespacePreLine = input(false, { transform: booleanAttribute });
  readonly textColor = input<TextColor>();

  protected readonly cssClasses = computed(() => {
    const color = this.textColor();
    // The order decides between rivals: with noWrap, preserveWhitespace and whitespacePreLine all
    // set, only whitespace-pre-line stays. noWrapSM has a variant of its own and is kept beside
    // it.
    return mergeClasses(
      this.responsive(this.fontStyles, 'fontStyle'),
      this.noWrap() && 'whitespace-nowrap',
      this.noWrapSM() && 'sm:whitespace-nowrap',
      this.noWrapMD() && 'md:whitespace-nowrap',
      this.noWrapLG() && 'lg:whitespace-nowrap',
      this.responsive(LineClampClasses, 'lineClamp'),
      this.responsive(TextAlignmentClasses, 'textAlignment'),
      this.preserveWhitespace() && 'whitespace-pre-wrap',
      this.whitespacePreLine() && 'whitespace-pre-line',
      color && TextColorClasses[color],
    );
  });

  /** The classes of an input and of its companions for wider screens. */
  private responsive(
    classes: Readonly<Record<string, string>>,
    name: 'fontStyle' | 'lineClamp' | 'textAlignment',
  ): string[] {
    // With the name lineClamp and lineClampMD set to line_clamp_3, the third key is
    // MD_line_clamp_3 and gives md:line-clamp-3. An input that is not set makes a key such as
    // SM_undefined, which has no entry, and the merge skips the undefined.
    return [
      classes[this[name]()],
      classes[`SM_${this[`${name}SM`]()}`],
      classes[`MD_${this[`${name}MD`]()}`],
      classes[`LG_${this[`${name}LG`]()}`],
    ];
  }
}
