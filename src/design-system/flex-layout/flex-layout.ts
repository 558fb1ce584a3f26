/*
 * Translates layout inputs into Tailwind classes on the host element and projects the content into
 * it. Each setting has four inputs, one without a suffix and one each for SM, MD and LG.
 * `responsive` reads the four by name and looks their values up in the class tables, and
 * `cssClasses` joins the results whenever an input changes.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import {
  type BreakpointClasses,
  type CrossAxisAlignment,
  CrossAxisAlignmentClasses,
  type FlexDirection,
  FlexDirectionClasses,
  type FlexSize,
  type Gap,
  GapClasses,
  HeightClasses,
  type MainAxisAlignment,
  MainAxisAlignmentClasses,
  WidthClasses,
} from './flex-layout-classes';

/** Arranges its content in a column or a row; every setting can change with the screen's width. */
@Component({
  selector: 'kui-flex-layout',
  template: '<ng-content />',
  host: { '[class]': 'cssClasses()' },
})
export class KuiFlexLayoutComponent {
  readonly direction = input<FlexDirection>('vertical');
  /**
   * Unset variants add no class, so the value of the next narrower breakpoint stays in force.
   */
  readonly directionSM = input<FlexDirection>();
  readonly directionMD = input<FlexDirection>();
  readonly directionLG = input<FlexDirection>();
  readonly gap = input<Gap>('gap_0');
  readonly gapSM = input<Gap>();
  readonly gapMD = input<Gap>();
  readonly gapLG = input<Gap>();
  /**
   * The wrap flags can only switch wrapping on. False adds no class, so a false `canWrapLG` does
   * not end the wrapping that `canWrap` began.
   */
  readonly canWrap = input(false, { transform: booleanAttribute });
  readonly canWrapSM = input(false, { transform: booleanAttribute });
  readonly canWrapMD = input(false, { transform: booleanAttribute });
  readonly canWrapLG = input(false, { transform: booleanAttribute });
  readonly crossAxisAlignment = input<CrossAxisAlignment>();
  readonly crossAxisAlignmentSM = input<CrossAxisAlignment>();
  readonly crossAxisAlignmentMD = input<CrossAxisAlignment>();
  readonly crossAxisAlignmentLG = input<CrossAxisAlignment>();
  readonly mainAxisAlignment = input<MainAxisAlignment>();
  readonly mainAxisAlignmentSM = input<MainAxisAlignment>();
  readonly mainAxisAlignmentMD = input<MainAxisAlignment>();
  readonly mainAxisAlignmentLG = input<MainAxisAlignment>();
  /**
   * Full height is the default as well as full width. With no input set, the host gets 'flex
   * w-full h-full gap-0 flex-col'.
   */
  readonly height = input<FlexSize>('full');
  readonly heightSM = input<FlexSize>();
  readonly heightMD = input<FlexSize>();
  readonly heightLG = input<FlexSize>();
  readonly width = input<FlexSize>('full');
  readonly widthSM = input<FlexSize>();
  readonly widthMD = input<FlexSize>();
  readonly widthLG = input<FlexSize>();

  /**
   * The filter removes undefined from unset inputs and false from the wrap flags; without it,
   * `join` would write the word 'false' as a class.
   */
  protected readonly cssClasses = computed(() =>
    [
      'flex',
      ...this.responsive(WidthClasses, 'width'),
      ...this.responsive(HeightClasses, 'height'),
      ...this.responsive(MainAxisAlignmentClasses, 'mainAxisAlignment'),
      ...this.responsive(CrossAxisAlignmentClasses, 'crossAxisAlignment'),
      this.canWrap() && 'flex-wrap',
      this.canWrapSM() && 'sm:flex-wrap',
      this.canWrapMD() && 'md:flex-wrap',
      this.canWrapLG() && 'lg:flex-wrap',
      ...this.responsive(GapClasses, 'gap'),
      ...this.responsive(FlexDirectionClasses, 'direction'),
    ]
      .filter(Boolean)
      .join(' '),
  );

  /**
   * The union lists the settings that exist in all four variants, which lets the compiler check
   * the composed names below.
   */
  private responsive(
    classes: Readonly<Record<string, BreakpointClasses>>,
    name: 'width' | 'height' | 'mainAxisAlignment' | 'crossAxisAlignment' | 'gap' | 'direction',
  ): (string | undefined)[] {
    // Same order as the table columns, because the index in this array selects the class. A width
    // of 'full' with 'auto' for MD gives 'w-full', undefined, 'md:w-auto', undefined.
    const values = [this[name](), this[`${name}SM`](), this[`${name}MD`](), this[`${name}LG`]()];
    return values.map((value, breakpoint) => value && classes[value]?.[breakpoint]);
  }
}
