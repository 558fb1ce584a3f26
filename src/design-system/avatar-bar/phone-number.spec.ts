import { TestBed } from '@angular/core/testing';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiPhoneNumberComponent } from './phone-number';

it.each([
  ['+49 (0)30 1234', '+49301234'],
  ['+49(0)30/1234', '+49301234'],
  ['0049 (0)30 1234', '0049301234'],
  ['(+44) ( 0 )\u00a020 7946-0958', '+442079460958'],
  ['+49 (030) 1234', '+49301234'],
  ['+49 30 1234-0', '+493012340'],
  ['+49 30 1234 (0)', '+493012340'],
  ['+39 06 1234', '+39061234'],
  ['+39 (0)6 1234', '+39061234'],
  ['00 39 (06) 1234', '0039061234'],
  ['+378 (0549) 882100', '+3780549882100'],
  ['(030) 1234', '0301234'],
  ['(0) 30 1234', '0301234'],
])('dials %s as %s', async (phoneNumber, dialled) => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(KuiPhoneNumberComponent);
  fixture.componentRef.setInput('phoneNumber', phoneNumber);
  await fixture.whenStable();
  const link = fixture.nativeElement.querySelector('a');
  expect(link.href).toBe(`tel:${dialled}`);
  expect(link.innerText.trim()).toBe(phoneNumber);
});
