import { createHash } from 'node:crypto';

/**
 * Draws numbers from 0 to 1. One that has the same name is the same in every run, whatever else has been drawn,
 * so a walk that once meets a slower answer soon finds back to its path.
 */
export class Chance {
  private readonly seed: string;

  constructor(seed: string) {
    this.seed = seed;
  }

  number(name: string): number {
    return createHash('sha1').update(`${this.seed} ${name}`).digest().readUIntBE(0, 6) / 2 ** 48;
  }

  happens(name: string, probability: number): boolean {
    return this.number(name) < probability;
  }

  between(name: string, least: number, most: number): number {
    return least + Math.floor(this.number(name) * (most - least + 1));
  }

  oneOf<T>(name: string, options: readonly T[]): T {
    return options[this.between(name, 0, options.length - 1)];
  }

  /** Twice the weight is twice as likely. An additional option changes the choice only if it is chosen itself. */
  pick<T extends { readonly name: string }>(
    options: readonly T[],
    weightOf: (option: T) => number,
  ): T | undefined {
    const rankOf = (option: T) => -Math.log(this.number(option.name)) / weightOf(option);
    return options
      .filter((option) => weightOf(option) > 0)
      .map((option) => ({ option, rank: rankOf(option) }))
      .sort((one, other) => one.rank - other.rank)
      .at(0)?.option;
  }
}
