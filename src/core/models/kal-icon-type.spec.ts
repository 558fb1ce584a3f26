import { KalIconType } from './kal-icon-type';

it('numbers the icon types without gaps', () => {
  expect(KalIconType.Empty).toBe(0);
  expect(KalIconType.Finance_CreditnoteCanceled).toBe(89);
  expect(KalIconType.Chocolate_Calculator).toBe(184);
  expect(KalIconType[184]).toBe('Chocolate_Calculator');
});
