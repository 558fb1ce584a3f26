import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { ConfirmationDialogComponent } from './confirmation-dialog';

describe('confirmation dialog', () => {
  const open = async (inputs: Record<string, string>) => {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(ConfirmationDialogComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    const events: string[] = [];
    const { instance } = fixture.componentRef;
    instance.actionButtonPressed$.subscribe(() => events.push('confirmed'));
    instance.onClose.subscribe(() => events.push('closed'));
    instance.open();
    return events;
  };

  it('tells of the yes before it closes, since closing ends it', async () => {
    const events = await open({ headline: 'Restore?', confirmationText: 'All changes are lost.' });
    await page.getByRole('button', { name: 'Restore?' }).click();
    expect(events).toEqual(['confirmed', 'closed']);
  });

  it('only closes when the owner does not want to', async () => {
    const events = await open({ headline: 'Restore?', buttonText: '' });
    expect(page.getByRole('button', { name: 'Restore?' }).query()).toBeNull();
    await page.getByRole('button', { name: /icon-button.close/ }).click();
    expect(events).toEqual(['closed']);
  });
});
