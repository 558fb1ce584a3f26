import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type {} from '@vitest/browser-playwright';
import { cdp } from 'vitest/browser';
import { KuiAppointmentsCalendarComponent } from '../appointments-calendar/appointments-calendar';
import { KuiCheckboxComponent } from '../checkbox/checkbox';
import { KuiFilterButtonComponent } from '../filter-button/filter-button';
import { KuiListItemComponent } from '../list/list-item';
import { KuiMobileNavComponent } from '../navigation/mobile-nav';
import { KuiRadioComponent } from '../radio/radio';
import { KuiTabButtonComponent } from '../tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '../tab-button/tab-button-group';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiSelectTileComponent } from '../tile/select-tile';

/** In each section, the first control has a state that the second lacks. */
@Component({
  imports: [
    KuiAppointmentsCalendarComponent,
    KuiCheckboxComponent,
    KuiFilterButtonComponent,
    KuiListItemComponent,
    KuiMobileNavComponent,
    KuiRadioComponent,
    KuiSelectTileComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
  ],
  template: `
    <section id="radio">
      <kui-radio checked [value]="1">Visa</kui-radio>
      <kui-radio [value]="2">Amex</kui-radio>
    </section>
    <section id="tab">
      <kui-tab-button-group [selectedButtonIndex]="1">
        <kui-tab-button [index]="1" label="Today" />
        <kui-tab-button [index]="2" label="Past" />
      </kui-tab-button-group>
    </section>
    <section id="filter">
      <kui-filter-button selected label="Tasks" />
      <kui-filter-button label="Weight" />
    </section>
    <section id="tile">
      <kui-select-tile selected label="Bello" />
      <kui-select-tile label="Mimi" />
    </section>
    <section id="list">
      <kui-list-item selected [item]="{ label: 'Beagle' }" />
      <kui-list-item [item]="{ label: 'Pug' }" />
    </section>
    <section id="navigation">
      <kui-mobile-nav [items]="pages" [selectedItem]="pages[0]" />
    </section>
    <section id="slot">
      <kui-appointments-calendar [timeSlots]="slots" [selectedSlot]="slots[0]" />
    </section>
    <section id="disabled">
      <kui-checkbox disabled>Locked</kui-checkbox>
      <kui-checkbox>Free</kui-checkbox>
    </section>
  `,
})
class States {
  protected readonly pages = [
    { id: 'home', iconName: 'home' as const, label: 'Home' },
    { id: 'help', iconName: 'question' as const, label: 'Help' },
  ];
  protected readonly slots = [
    { slotId: 'a', startUtc: new Date(2030, 0, 9, 9, 0) },
    { slotId: 'b', startUtc: new Date(2030, 0, 9, 9, 15) },
  ];
}

describe('with forced colours', () => {
  const force = (value: string) =>
    cdp().send('Emulation.setEmulatedMedia', { features: [{ name: 'forced-colors', value }] });

  beforeEach(async () => {
    await force('active');
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(States);
    fixture.autoDetectChanges();
    await fixture.whenStable();
  });
  afterEach(() => force('none'));

  const stylesOf = (section: string, selector: string) =>
    [...document.querySelectorAll(`#${section} ${selector}`)].map((one) => getComputedStyle(one));

  function systemColor(name: string): string {
    const probe = document.body.appendChild(document.createElement('i'));
    probe.style.color = name;
    const { color } = getComputedStyle(probe);
    probe.remove();
    return color;
  }

  it.each([
    ['radio', 'input'],
    ['tab', 'button'],
    ['filter', 'button'],
    ['tile', 'button'],
    ['list', 'button'],
    ['navigation', 'button'],
    ['slot', '[role=group] button'],
  ])('the chosen %s is highlighted', (section, selector) => {
    const [chosen, other] = stylesOf(section, selector);
    expect(chosen.backgroundColor).toBe(systemColor('Highlight'));
    expect(other.backgroundColor).not.toBe(systemColor('Highlight'));
  });

  it('a disabled control is grey', () => {
    const [disabled, enabled] = stylesOf('disabled', 'kui-text');
    expect(disabled.color).toBe(systemColor('GrayText'));
    expect(enabled.color).not.toBe(systemColor('GrayText'));
  });
});
