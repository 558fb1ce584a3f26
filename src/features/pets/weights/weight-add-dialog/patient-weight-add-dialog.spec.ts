import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import type { PatientWeight } from '#api/patient-records';
import { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import { FormatService } from '#core/contracts/format-service';
import { LoadingService } from '#core/contracts/loading-service';
import { UserService } from '#core/contracts/user-service';
import { DefaultFormatService } from '#core/services/format/default-format-service';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { LanguageService } from '#i18n/language-service';
import { PatientWeightAddDialogComponent } from './patient-weight-add-dialog';

describe('weight add dialog', () => {
  const { de_DE, en_GB } = Culture;
  const field = page.getByRole('textbox', { name: /weights-add.value/ });
  const saveButton = page.getByRole('button', { name: 'kalmio.common.actions.save' });
  let saved: PatientWeight[];
  let dialog: PatientWeightAddDialogComponent;

  function open(culture: Culture, usesPoundsInsteadOfKilograms: boolean): void {
    const language = {
      getCulture: () => culture,
      translate: (key: string) => key,
      onCultureChange: () => NEVER,
    };
    const getUserSettings = async () => ({ usesPoundsInsteadOfKilograms });
    TestBed.configureTestingModule({
      providers: [
        provideDesignSystemForTest(),
        { provide: LanguageService, useValue: language },
        { provide: FormatService, useClass: DefaultFormatService },
        { provide: UserService, useValue: { getUserSettings } },
        { provide: LoadingService, useValue: { showWait: (work: Promise<unknown>) => work } },
        { provide: LoggingService, useValue: { warn: () => undefined } },
      ],
    });
    const fixture = TestBed.createComponent(PatientWeightAddDialogComponent);
    fixture.autoDetectChanges();
    dialog = fixture.componentInstance;
    saved = [];
    dialog.saveWeightPressed.subscribe((weight) => saved.push(weight));
    dialog.open();
  }

  it.each([
    [de_DE, false, '12,3456', '12,346', 12.346],
    [de_DE, false, ' 5 ', '5,000', 5],
    [de_DE, false, '1234,5', '1234,500', 1234.5],
    [de_DE, true, '5', '5,00', 5],
    [en_GB, true, '40.125', '40.13', 40.13],
  ])('in %s, pounds %s: writes out %s', async (culture, inPounds, typed, written, value) => {
    open(culture, inPounds);
    await field.fill(typed);
    await userEvent.tab();
    await expect.element(field).toHaveValue(written);
    await saveButton.click();
    expect(saved).toMatchObject([
      { value, userUsesPoundsInsteadOfKilograms: inPounds, estimated: false },
    ]);
  });

  it.each(['0.5', '1.234,5', '0', '-3', 'viel', '0,000', ''])(
    'refuses %s, and leaves what was typed',
    async (typed) => {
      open(de_DE, false);
      await field.fill(typed);
      await userEvent.tab();
      await expect.element(field).toHaveAttribute('aria-invalid', 'true');
      await expect.element(saveButton).toBeDisabled();
      await expect.element(field).toHaveValue(typed);
      await field.click();
      await userEvent.keyboard('{Enter}');
      expect(saved).toEqual([]);
    },
  );

  it('stays open with what was typed until the weight is stored', async () => {
    open(de_DE, false);
    const closed = vi.fn();
    dialog.onClose.subscribe(closed);
    await field.fill('7,5');
    await userEvent.keyboard('{Enter}');
    await expect.poll(() => saved).toHaveLength(1);
    await dialog.closeAfter(Promise.reject(new Error('refused')));
    await expect
      .element(page.getByRole('alert'))
      .toHaveTextContent('kalmio.ui.global.errors.not-saved');
    await expect.element(field).toHaveValue('7,500');
    expect(closed).not.toHaveBeenCalled();
    await dialog.closeAfter(Promise.resolve());
    expect(closed).toHaveBeenCalledOnce();
  });
});
