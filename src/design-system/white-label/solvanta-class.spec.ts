/*
 * Checks that a button's corner classes depend on the edition, by rendering it once for each
 * variant.
 */
import { TestBed } from '@angular/core/testing';
import { KuiButtonComponent } from '../button/button';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { WHITELABEL_VARIANT } from './whitelabel-variant';

it.each([
  ['kal', 'rounded-md', 'rounded-full'],
  ['solvanta', 'rounded-full', 'rounded-md'],
])('in the edition %s a button is %s', (variant, present, absent) => {
  TestBed.configureTestingModule({
    providers: [provideDesignSystemForTest(), { provide: WHITELABEL_VARIANT, useValue: variant }],
  });
  const fixture = TestBed.createComponent(KuiButtonComponent);
  fixture.detectChanges();
  const { classList } = fixture.nativeElement.querySelector('button');
  expect(classList.contains(present)).toBe(true);
  // An edition that added its own class but kept the other's would pass the check above and fail
  // here.
  expect(classList.contains(absent)).toBe(false);
  expect(classList.contains('border')).toBe(true);
});
