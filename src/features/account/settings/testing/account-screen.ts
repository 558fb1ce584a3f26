import { type Locator, page } from 'vitest/browser';
import { refuse } from '#api/testing/demo-world';
import { button, topDialog } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';

export const saveButton = button('Save', topDialog);

/** Opens the account page, with the requests to one path refused if it is given. */
export async function openAccountPage(failingPath = '', email?: string): Promise<void> {
  const app = await startApp(email);
  await app.openPage('/dashboard/help');
  await refuse(failingPath);
  await app.openPage('/dashboard/account');
}

const panelButtons = (name: string) =>
  page.getByRole('main').getByRole('group', { name, exact: true }).getByRole('button');

/** Expands a panel and gives it. */
export async function expandPanel(name: string): Promise<Locator> {
  const toggle = panelButtons(name).last();
  await toggle.click();
  const panel = toggle.element().closest('kui-accordion-item');
  if (!panel) throw new Error(`There is no panel called ${name}`);
  panel.setAttribute('data-testid', name);
  return page.getByTestId(name);
}

export const editPanel = (name: string) => panelButtons(name).first().click();

/** The yes-or-no rows of a panel that read "No", each with the headline above it. */
export function switchedOff(panel: Locator): string[] {
  let headline = '';
  return [...panel.element().querySelectorAll('kui-headline, kal-state-row')].flatMap((row) => {
    const text = row.textContent.trim();
    if (row.matches('kui-headline')) headline = `${text}: `;
    return row.querySelector('[aria-label="No"]') ? headline + text : [];
  });
}
