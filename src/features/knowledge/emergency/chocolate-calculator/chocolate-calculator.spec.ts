import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { PatientService } from '#core/contracts/patient-service';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { PatientModel } from '#core/models/patients/patient-model';
import ChocolateCalculatorComponent from './chocolate-calculator';
import { ChocolateCalculatorService } from './chocolate-calculator-service';
import { chocolateTypes } from './chocolate-types';

const CAT = { speciesId: crypto.randomUUID() };
const NO_SPECIES = { speciesId: null, speciesText: null, speciesResourceKey: null };

describe('chocolate calculator', () => {
  const weight = page.getByRole('textbox', { name: /Dog’s weight/ });
  const amount = page.getByRole('textbox', { name: /Amount eaten/ });
  const calculate = page.getByRole('button', { name: 'Calculate' });
  const result = page.getByText(/of theobromine/);

  /** The owner weighs in pounds; without her settings the calculator asks for kilograms. */
  async function open(unit: 'kg' | 'lb'): Promise<void> {
    const app = await startApp();
    if (unit === 'kg') await refuse('/api/*');
    app.openDialog(ChocolateCalculatorComponent);
  }

  async function enter(dog: string, grams: string, kind: RegExp): Promise<void> {
    await weight.fill(dog);
    await amount.fill(grams);
    await page.getByRole('textbox', { name: /Kind of chocolate/ }).click();
    await page.getByRole('button', { name: kind }).click();
  }

  it.each([
    ['10', 'kg', '100', /Milk/, /about 23 mg.*can harm/],
    ['7', 'kg', '4', /Raw cocoa/, /about 20 mg.*life-threatening/],
    ['11.5', 'kg', '200', /Milk/, /about 40 mg.*life-threatening/],
    ['20', 'lb', '100', /Milk/, /about 25.353 mg.*can harm/],
  ] as const)('rates %s %s of dog with %s g of %s', async (dog, unit, grams, kind, text) => {
    await open(unit);
    await enter(dog, grams, kind);
    await calculate.click();
    await expect.element(page.getByText(text)).toBeVisible();
    await amount.fill(`${grams}0`);
    await expect.element(result).not.toBeInTheDocument();
  });

  it('still asks for pounds when the settings can no longer be loaded', async () => {
    const app = await startApp();
    await TestBed.inject(UserService).getUserSettings();
    await refuse('/api/*');
    app.openDialog(ChocolateCalculatorComponent);
    await enter('20', '200', /Milk/);
    await calculate.click();
    await expect.element(page.getByText(/about 50.706 mg.*life-threatening/)).toBeVisible();
  });

  it('asks for pounds as soon as anybody has loaded the settings, also when its own request hangs', async () => {
    const app = await startApp();
    const service = TestBed.inject(UserService);
    vi.spyOn(service, 'getUserSettings').mockReturnValueOnce(new Promise(() => undefined));
    app.openDialog(ChocolateCalculatorComponent);
    await expect.poll(() => service.getUserSettings).toHaveBeenCalled();
    await service.getUserSettings();
    await expect.element(page.getByText('lb', { exact: true })).toBeVisible();
  });

  it('keeps the unit when the settings arrive late', async () => {
    await open('kg');
    await enter('20', '200', /Milk/);
    await setFaults({});
    await TestBed.inject(UserService).getUserSettings();
    await calculate.click();
    await expect.element(page.getByText(/about 23 mg.*can harm/)).toBeVisible();
  });

  it('rates every amount on a threshold as high, and none below it', async () => {
    await startApp();
    const service = TestBed.inject(ChocolateCalculatorService);
    for (const chocolateType of chocolateTypes) {
      const rate = (chocolateAmountInGram: number, petWeightInKg: number) => {
        const entries = { chocolateAmountInGram, petWeightInKg, chocolateType };
        const ingested = service.calculateIngestedAmountOfTheobromine(entries);
        return service.getDangerOfLifeLevel(ingested, chocolateType);
      };
      // In whole numbers, which are exact: the contents have at most two decimals.
      const content = Math.round(chocolateType.theobromine_max * 100);
      for (let grams = 1; grams <= 1000; grams++) {
        const weight = (content * grams) / (100 * chocolateType.theobromineDangerOfLife);
        const levels = [rate(grams, weight), rate(grams, weight * 1.0001)];
        expect(levels, `${grams} g of ${chocolateType.name}`).toEqual(['HIGH', 'MEDIUM']);
      }
    }
  });

  it('knows from how many grams on each kind endangers a dog of 100 kg', async () => {
    await startApp();
    const service = TestBed.inject(ChocolateCalculatorService);
    const rate = (kind: string, chocolateAmountInGram: number) => {
      const chocolateType = service.getChocolateDataBy(`referencedata.chocolate.${kind}`);
      const entries = { chocolateAmountInGram, petWeightInKg: 100, chocolateType };
      const ingested = service.calculateIngestedAmountOfTheobromine(entries);
      return service.getDangerOfLifeLevel(ingested, chocolateType);
    };
    const endangeringGrams = {
      'raw-cocoa': 58,
      'cocoa-powder': 69,
      'chocolate-powder-32-percent': 400,
      'cocoa-drink-powder-25-percent': 1000,
      'milk-chocolate-25-30-percent': 1740,
      'cooking-chocolate-46-percent': 250,
      'bittersweet-55-percent': 236,
      'semi-bitter-70-percent': 158,
      'dark-chocolate-90-percent': 223,
      'white-chocolate': 400_000,
    };
    expect(Object.keys(endangeringGrams)).toHaveLength(chocolateTypes.length);
    for (const [kind, grams] of Object.entries(endangeringGrams)) {
      expect([rate(kind, grams - 1), rate(kind, grams)], kind).toEqual(['MEDIUM', 'HIGH']);
    }
  });

  it('rates the recorded weight, not the rounded pounds that it shows', async () => {
    const app = await startApp();
    const dog = PatientModel.copyFrom(await app.patient('Bello'));
    const recorded = { value: 5.75, userUsesPoundsInsteadOfKilograms: false };
    Object.assign(dog, {
      weight: { ...dog.weight, ...recorded, valueInKilograms: 5.75, valueInPounds: 12.68 },
    });
    vi.spyOn(TestBed.inject(PatientService), 'getPatientsWithFilter').mockResolvedValue([dog]);
    app.openDialog(ChocolateCalculatorComponent);
    await expect.element(weight).toHaveValue('12.68');
    await enter('12.68', '100', /Milk/);
    await calculate.click();
    await expect.element(page.getByText(/about 40 mg.*life-threatening/)).toBeVisible();
  });

  it('names the practices under the result that the app has learnt of meanwhile', async () => {
    await open('lb');
    await enter('20', '200', /Milk/);
    await calculate.click();
    await expect.element(result).toBeVisible();
    const list = await TestBed.inject(VeterinarianService).getVeterinarianList();
    const [{ clinicName }] = list.referencedVeterinarians;
    await expect.element(page.getByText(clinicName)).toBeVisible();
  });

  it('selects the filled-in weight at the first tap, and sets the caret at the second', async () => {
    const app = await startApp();
    const dog = await app.patient('Bello');
    vi.spyOn(TestBed.inject(PatientService), 'getPatientsWithFilter').mockResolvedValue([dog]);
    app.openDialog(ChocolateCalculatorComponent);
    await expect.element(weight).toHaveValue(expect.stringMatching(/\d/));
    const editor = weight.element() as HTMLInputElement;
    const selectedLength = () => Number(editor.selectionEnd) - Number(editor.selectionStart);
    await weight.click();
    expect(selectedLength()).toBe(editor.value.length);
    await weight.click();
    expect(selectedLength()).toBe(0);
  });

  it('calculates nothing from a typing mistake', async () => {
    await open('lb');
    await enter('20', '100', /Milk/);
    for (const field of [weight, amount]) {
      for (const typed of ['0', '-3', 'ten', '7,5', '  ']) {
        await field.fill('20');
        await expect.element(calculate).toBeEnabled();
        await field.fill(typed);
        await userEvent.tab();
        await expect.element(field).toHaveAttribute('aria-invalid', 'true');
        await expect.element(calculate).toBeDisabled();
      }
      await field.fill('7,5');
      await expect.element(field).toHaveAccessibleDescription(/for example 12\.5/);
      await field.fill('20');
    }
  });

  it.each([
    ['the only living dog', [{}, { deceased: true }, CAT], '', '', true],
    ['nothing for two dogs', [{}, {}], '', '', false],
    ['nothing beside a dog that was never weighed', [{}, { weight: null }], '', '', false],
    [
      'nothing beside a typed species',
      [{}, { speciesId: null, speciesText: 'Collie' }],
      '',
      '',
      false,
    ],
    ['nothing beside an unknown species', [{}, NO_SPECIES], '', '', false],
    ['nothing over what was typed', [{}], '12', '', false],
    ['a weight that typing replaces', [{}], '', '12', false],
  ])('fills in %s', async (_, animals, typedBefore, typedAfter, isFilled) => {
    const app = await startApp();
    const dog = await app.patient('Bello');
    let answer!: (patients: PatientModel[]) => void;
    const patients = new Promise<PatientModel[]>((resolve) => (answer = resolve));
    vi.spyOn(TestBed.inject(PatientService), 'getPatientsWithFilter').mockReturnValue(patients);
    app.openDialog(ChocolateCalculatorComponent);
    await weight.click();
    if (typedBefore) await userEvent.keyboard(typedBefore);

    answer(animals.map((changes) => Object.assign(PatientModel.copyFrom(dog), changes)));
    if (typedAfter) await userEvent.keyboard(typedAfter);
    await amount.fill('1');
    await expect
      .element(weight)
      .toHaveValue(isFilled ? dog.weight?.valueInPounds.toFixed(2) : typedBefore + typedAfter);
  });
});
