import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiCardComponent } from './card';

@Component({
  imports: [KuiCardComponent],
  template: `
    <kui-card
      title="Carprofen"
      extraVisible
      extraTitle="Appointment"
      buttonLeftText="Skip"
      buttonLeftDisabled
      buttonRightText="Confirm"
      (pressed)="events.push('card')"
      (extraPressed)="events.push('extra')"
      (buttonLeftPressed)="events.push('left')"
      (buttonRightPressed)="events.push('right')"
    />
  `,
})
class MedicationCard {
  readonly events: string[] = [];
}

@Component({
  imports: [KuiCardComponent],
  template: `
    <kui-card title="urgent" attentionLevel="urgent" icon="bell" />
    <kui-card title="neutral" attentionLevel="neutral" icon="bell" />
  `,
})
class TwoLevels {}

it('shows a pet also with a level that it does not know', () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(KuiCardComponent);
  const inputs = { patientVisible: true, patientName: 'Bello', attentionLevel: 'unheard-of' };
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  expect(fixture.nativeElement.textContent).toContain('Bello');
});

it('shows its attention level in the title and behind the icon, on the same white as its neighbours', () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  TestBed.createComponent(TwoLevels).detectChanges();
  const [urgent, neutral] = ['urgent', 'neutral'].map((level) => {
    const header = page.getByRole('button', { name: level }).element();
    const tile = header.querySelector('svg')?.parentElement ?? header;
    return {
      title: getComputedStyle(page.getByText(level).element()).color,
      tile: getComputedStyle(tile).backgroundColor,
      header: getComputedStyle(header).backgroundColor,
    };
  });
  expect(urgent.title).not.toBe(neutral.title);
  expect(urgent.tile).not.toBe(neutral.tile);
  expect(urgent.header).toBe(neutral.header);
});

it('tells its four buttons apart, and shows which one has the focus', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(MedicationCard);
  fixture.autoDetectChanges();

  const header = page.getByRole('button', { name: 'Carprofen' });
  await header.click();
  await page.getByRole('button', { name: 'Appointment' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect.element(page.getByRole('button', { name: 'Skip' })).toBeDisabled();
  expect(fixture.componentInstance.events).toEqual(['card', 'extra', 'right']);

  await userEvent.keyboard('{Shift>}{Tab}{Tab}{/Shift}');
  await expect.element(header).toHaveFocus();
  // The card cuts off what lies outside of it.
  expect(parseFloat(getComputedStyle(header.element()).outlineOffset)).toBeLessThan(0);
});

it('offers no header to press where it shows no arrow', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(KuiCardComponent);
  fixture.componentRef.setInput('iconForwardHidden', true);
  fixture.detectChanges();
  await expect.element(page.getByRole('button')).toBeDisabled();
});
