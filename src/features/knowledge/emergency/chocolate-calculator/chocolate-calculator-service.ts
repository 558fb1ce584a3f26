import { inject, Service } from '@angular/core';
import type { SelectItem } from '#design-system/select/select-value';
import { LanguageService } from '#i18n/language-service';
import { type ChocolateData, chocolateTypes } from './chocolate-types';

/** There is no harmless level: every amount is worth a call to the vet. */
export const DangerOfLifeLevel = { MEDIUM: 'MEDIUM', HIGH: 'HIGH' } as const;
export type DangerOfLifeLevel = keyof typeof DangerOfLifeLevel;

interface Ingestion {
  readonly chocolateAmountInGram: number;
  readonly petWeightInKg: number;
  readonly chocolateType: ChocolateData;
}

@Service()
export class ChocolateCalculatorService {
  private readonly languageService = inject(LanguageService);

  getChocolateSelectItems(): SelectItem[] {
    return chocolateTypes
      .map(({ name }) => ({ value: name, label: this.languageService.translate(name) }))
      .sort((one, other) => (one.label < other.label ? -1 : 1));
  }

  getChocolateDataBy(name: unknown): ChocolateData {
    const data = chocolateTypes.find((one) => one.name === name);
    if (!data) throw new Error('The request chocolate type is undefined');
    return data;
  }

  /**
   * In mg per kg of body weight, for the highest content of that kind. The weight must be above 0. The
   * rounding removes the error of binary fractions, which can put an amount on a threshold just below it.
   */
  calculateIngestedAmountOfTheobromine({
    chocolateAmountInGram,
    petWeightInKg,
    chocolateType,
  }: Ingestion): number {
    const ingested = (chocolateType.theobromine_max * chocolateAmountInGram) / petWeightInKg;
    return Number(ingested.toPrecision(12));
  }

  getDangerOfLifeLevel(
    ingested: number,
    { theobromineDangerOfLife }: ChocolateData,
  ): DangerOfLifeLevel {
    return ingested < theobromineDangerOfLife ? DangerOfLifeLevel.MEDIUM : DangerOfLifeLevel.HIGH;
  }
}
