import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import type { NavigationItem } from '#base/app-environment';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiContextMenuComponent } from './context-menu';

const EDIT: NavigationItem = { id: 'edit', iconName: 'edit-pencil', label: 'Edit' };

@Component({
  imports: [KuiContextMenuComponent],
  template: `
    <div class="fixed left-100" [class]="place">
      <button type="button" (click)="menu.open()">More</button>
      <kui-context-menu
        #menu
        title="Actions"
        [itemGroups]="[{ navigationItems: [item] }]"
        [directionX]="directionX"
        [directionY]="directionY"
        [offsetX]="8"
        [offsetY]="-4"
        (onClose)="events.push('closed')"
        (itemPressed)="events.push($event)"
      />
    </div>
  `,
})
class MenuHost {
  readonly item = EDIT;
  place: 'top-50' | 'bottom-0' = 'top-50';
  directionX: 'west' | 'east' = 'west';
  directionY: 'south' | 'north' = 'south';
  readonly events: unknown[] = [];
}

describe('kui-context-menu', () => {
  const opener = () => page.getByRole('button', { name: 'More' });
  const menu = () => page.getByRole('dialog', { name: 'Actions' });

  async function openMenu(setUp: Partial<MenuHost> = {}): Promise<MenuHost> {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(MenuHost);
    Object.assign(fixture.componentInstance, setUp);
    fixture.autoDetectChanges();
    await opener().click();
    await expect.element(menu()).toBeVisible();
    return fixture.componentInstance;
  }

  it('closes, then reports the very entry that was pressed', async () => {
    const host = await openMenu();
    await page.getByRole('button', { name: 'Edit' }).click();
    expect(host.events).toEqual(['closed', EDIT]);
    expect(host.events[1]).toBe(EDIT);
    await expect.element(opener()).toHaveFocus();
  });

  it.each([
    ['Escape', () => userEvent.keyboard('{Escape}')],
    ['the way back', () => dispatchEvent(new PopStateEvent('popstate'))],
    ['a press beside it', () => userEvent.click(document.body, { position: { x: 2, y: 2 } })],
  ])('closes without a choice on %s', async (_, dismiss) => {
    const host = await openMenu();
    await dismiss();
    await expect.element(menu()).not.toBeInTheDocument();
    expect(host.events).toEqual(['closed']);
    await expect.element(opener()).toHaveFocus();
  });

  it('stays inside the window', async () => {
    await openMenu({ place: 'bottom-0' });
    await expect.element(page.getByRole('button', { name: 'Edit' })).toBeInViewport({ ratio: 1 });
  });

  it.each([
    ['west', 'south', 'right', 'top'],
    ['east', 'north', 'left', 'bottom'],
  ] as const)('opens to the %s and %s of its place', async (directionX, directionY, x, y) => {
    await openMenu({ directionX, directionY });
    const anchor = document.querySelector('kui-context-menu')?.getBoundingClientRect();
    const box = menu().element().getBoundingClientRect();
    expect(box[x]).toBeCloseTo(Number(anchor?.left) + 8, 0);
    expect(box[y]).toBeCloseTo(Number(anchor?.top) - 4, 0);
  });
});
