import { booleanAttribute, Component, computed, forwardRef, input } from '@angular/core';
import { RevertedStyleService } from '../reverted/reverted-style-service';
import {
  ContainerSpacingClasses,
  type ContainerStyle,
  ContainerStyleClasses,
} from './container-classes';

/** A surface with padding. On a brand-coloured one everything inside changes to light on dark. */
@Component({
  selector: 'kui-container',
  template: '<ng-content />',
  providers: [
    { provide: RevertedStyleService, useExisting: forwardRef(() => KuiContainerComponent) },
  ],
  host: { '[class]': 'classes()' },
})
export class KuiContainerComponent implements RevertedStyleService {
  readonly containerStyle = input<ContainerStyle>('primary_alt');
  readonly alt = input(false, { transform: booleanAttribute });
  readonly noSpacing = input(false, { transform: booleanAttribute });
  readonly spacingY = input(false, { transform: booleanAttribute });
  readonly spacingX = input(false, { transform: booleanAttribute });
  readonly spacingBottom = input(false, { transform: booleanAttribute });
  readonly spacingTop = input(false, { transform: booleanAttribute });
  readonly fullWidth = input(false, { transform: booleanAttribute });
  readonly fullHeight = input(false, { transform: booleanAttribute });
  readonly rounded = input(false, { transform: booleanAttribute });

  readonly $reverted = computed(() => this.containerStyle() === 'brand');

  protected readonly classes = computed(() => {
    const spacing = ContainerSpacingClasses[this.$reverted() ? 'reverted' : 'plain'];
    return [
      'block w-full',
      this.background(),
      this.$reverted() ? 'text-brand dark:text-brand-dark' : 'text-primary dark:text-primary-dark',
      !this.noSpacing() && spacing.all,
      this.spacingY() && spacing.y,
      this.spacingX() && spacing.x,
      this.spacingBottom() && spacing.bottom,
      this.spacingTop() && spacing.top,
      this.fullHeight() && 'h-full',
      this.rounded() && 'rounded-md',
    ]
      .filter(Boolean)
      .join(' ');
  });

  private background(): string {
    const style = this.containerStyle();
    if (!this.alt()) return ContainerStyleClasses[style];
    return style === 'primary' ? ContainerStyleClasses.primary_alt : '';
  }
}
