/* eslint-disable @angular-eslint/no-empty-lifecycle-method, @typescript-eslint/no-empty-function --
   the empty hooks are the point: every mixin and component above may call its inherited hook. */
import {
  type AfterContentChecked,
  type AfterContentInit,
  type AfterViewChecked,
  type AfterViewInit,
  DestroyRef,
  Directive,
  type DoCheck,
  inject,
  Injector,
  type OnChanges,
  type OnDestroy,
  type OnInit,
  type SimpleChanges,
} from '@angular/core';

/** Any class that a mixin can extend. The argument list is TypeScript's condition for mixins. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Constructor<T = object> = new (...args: any[]) => T;

/** The class at the start of every mixin chain. */
@Directive()
export class MixinBase
  implements
    OnChanges,
    OnInit,
    DoCheck,
    AfterContentInit,
    AfterContentChecked,
    AfterViewInit,
    AfterViewChecked,
    OnDestroy
{
  readonly injector = inject(Injector);
  readonly destroyRef = inject(DestroyRef);

  ngOnChanges(_changes: SimpleChanges): void {}
  ngOnInit(): void {}
  ngDoCheck(): void {}
  ngAfterContentInit(): void {}
  ngAfterContentChecked(): void {}
  ngAfterViewInit(): void {}
  ngAfterViewChecked(): void {}
  ngOnDestroy(): void {}
}
