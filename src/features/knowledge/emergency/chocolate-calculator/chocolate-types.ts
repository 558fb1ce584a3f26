/** A kind of chocolate. Contents are in mg per gram. */
export interface ChocolateData {
  /** The resource key, which also identifies the kind. */
  readonly name: string;
  readonly theobromine_min: number;
  readonly theobromine_max: number;
  readonly caffeine_min: number;
  readonly caffeine_max: number;
  /** From this many mg of theobromine per kg of body weight, the danger is high. */
  readonly theobromineDangerOfLife: number;
}

type Range = readonly [min: number, max: number];

const kind = (
  name: string,
  theobromine: Range,
  caffeine: Range,
  danger: number,
): ChocolateData => ({
  name,
  theobromine_min: theobromine[0],
  theobromine_max: theobromine[1],
  caffeine_min: caffeine[0],
  caffeine_max: caffeine[1],
  theobromineDangerOfLife: danger,
});

export const chocolateTypes: readonly ChocolateData[] = [
  kind('referencedata.chocolate.raw-cocoa', [18, 35], [0, 0], 20),
  kind('referencedata.chocolate.cocoa-powder', [14, 29], [1.7, 2.5], 20),
  kind('referencedata.chocolate.chocolate-powder-32-percent', [5, 5], [0.5, 0.5], 20),
  kind('referencedata.chocolate.cocoa-drink-powder-25-percent', [4, 4], [0, 0], 40),
  kind('referencedata.chocolate.milk-chocolate-25-30-percent', [0.5, 2.3], [0.1, 0.9], 40),
  kind('referencedata.chocolate.cooking-chocolate-46-percent', [2, 8], [0.3, 2.5], 20),
  kind('referencedata.chocolate.bittersweet-55-percent', [5, 8.5], [0.5, 2.6], 20),
  kind('referencedata.chocolate.semi-bitter-70-percent', [5.5, 12.7], [0.7, 3], 20),
  kind('referencedata.chocolate.dark-chocolate-90-percent', [6.5, 9], [0.9, 3], 20),
  kind('referencedata.chocolate.white-chocolate', [0.01, 0.01], [0.03, 0.03], 40),
];
