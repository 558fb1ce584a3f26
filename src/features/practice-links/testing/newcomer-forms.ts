import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { VeterinarianDto } from '#api/veterinarian';
import { choose, field } from '#app/testing/screen';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { next } from '#features/appointments/testing/booking';

export const NEW_EMAIL = 'nora@example.org';
export const PASSWORD = 'Pfote-2026';

export const toggle = (name: string) => page.getByRole('switch', { name: new RegExp(`^${name}`) });
/** The head of a step, by its title. */
/** The header of a step: a heading while the step is open, else a button. */
export const head = (title: string) => {
  const name = new RegExp(title);
  return page.getByRole('button', { name }).or(page.getByRole('heading', { name, level: 3 }));
};

export async function practiceOfLink(externalId: string): Promise<VeterinarianDto> {
  const found = await TestBed.inject(VeterinarianService).getVeterinarianAsAnonymous(externalId);
  if (!found) throw new Error(`no practice ${externalId}`);
  return found;
}

export async function fillPerson(): Promise<void> {
  await choose('Salutation', 'Ms');
  await field('First name').fill('Nora');
  await field('Last name').fill('Field');
  await field('Date of birth').fill('02/03/1990');
  await field('Mobile phone').fill('07700 900123');
  await field('Street and house number').fill('1 High Street');
  await field('Postcode').fill('BN1 1AA');
  await field('Town or city').fill('Brighton');
  await choose('Country', 'United Kingdom');
}

export async function fillDog(name: string, position = 0, isSpeciesLocked = false): Promise<void> {
  await field('Name').nth(position).fill(name);
  if (!isSpeciesLocked) await field('Species').nth(position).fill('Dog');
  await field('Breed').nth(position).fill('Beagle');
  await field('Date of birth').nth(position).fill('01/05/2020');
  await choose('Sex', 'Male', position);
}

export async function fillLogin(email: string): Promise<void> {
  await field('E-mail address').fill(email);
  await field('Password').fill(PASSWORD);
  await field('Repeat password').fill(PASSWORD);
}

/** From the step of the animals to the agreed terms. */
export async function fillDogLoginAndTerms(email: string): Promise<void> {
  await fillDog('Toffee');
  await next.click();
  await fillLogin(email);
  await next.click();
  await toggle('Terms of use').click();
  await toggle('Privacy policy').click();
}
