/*
 * Adds position and z-index classes to its host from typed inputs, leaving the host's other
 * classes in place.
 */
import { Directive, ElementRef, inject, input, type OnInit } from '@angular/core';

export const TwPosition = {
  absolute: 'absolute',
  relative: 'relative',
  static: 'static',
  fixed: 'fixed',
  sticky: 'sticky',
} as const;
export type TwPosition = keyof typeof TwPosition;

export const TwZIndex = {
  z0: 'z0',
  z10: 'z10',
  z20: 'z20',
  z30: 'z30',
  z40: 'z40',
  z50: 'z50',
} as const;
export type TwZIndex = keyof typeof TwZIndex;

/**
 * The keys lack the hyphen of the class names, so 'z10' must be mapped to 'z-10'. The Record type
 * makes the compiler demand an entry for each key.
 */
const Z_INDEX_CLASSES: Readonly<Record<TwZIndex, string>> = {
  z0: 'z-0',
  z10: 'z-10',
  z20: 'z-20',
  z30: 'z-30',
  z40: 'z-40',
  z50: 'z-50',
};

/** Sets an element's position and z-index classes once, on initialisation. */
@Directive({ selector: '[kuiTwClasses]' })
export class KuiTwClassesDirective implements OnInit {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly position = input<TwPosition>();
  readonly zIndex = input<TwZIndex>();

  /**
   * Inputs are first set by now, which they aren't in the constructor. Values that change later
   * are not applied, and an omitted input adds no class.
   */
  ngOnInit(): void {
    const [position, zIndex] = [this.position(), this.zIndex()];
    if (position) this.element.classList.add(position);
    if (zIndex) this.element.classList.add(Z_INDEX_CLASSES[zIndex]);
  }
}
