import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import { page } from 'vitest/browser';
import type { ContactFormInformationDto } from '#api/help';
import { LoggingService } from '#base/logging-service';
import { ContactFormService } from '#core/contracts/contact-form-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';
import { LoadingService } from '#core/contracts/loading-service';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { ContactFormComponent } from './contact-form';

describe('contact form', () => {
  const message = 'The reminder came an hour late.';
  const information: ContactFormInformationDto = {
    reasons: [
      { id: 'question', resourceKey: 'Question', sortOrder: 1 },
      { id: 'idea', resourceKey: 'Idea', sortOrder: 2 },
    ],
    isRateLimited: false,
    isNotAvailable: false,
  };
  const service = { getInformation: vi.fn(), send: vi.fn() };
  const text = page.getByRole('textbox', { name: /help-page.message/ });
  const sendButton = page.getByRole('button', { name: /button-send/ });

  beforeEach(() => {
    vi.resetAllMocks();
    service.getInformation.mockReturnValue(of(information));
  });

  const show = () => {
    TestBed.configureTestingModule({
      providers: [
        provideDesignSystemForTest(),
        { provide: ContactFormService, useValue: service },
        { provide: LoggingService, useValue: { warn: vi.fn() } },
        { provide: LoadingService, useValue: {} },
        { provide: ERROR_DIALOG, useValue: vi.fn() },
        {
          provide: DialogService,
          // The owner takes the first reason of the list.
          useValue: {
            open: (_dialog: unknown, { items }: { items: unknown[] }) => ({
              events: { selectedItemChanged: of(items[0]) },
            }),
          },
        },
      ],
    });
    TestBed.createComponent(ContactFormComponent).autoDetectChanges();
  };

  it('reports success only after the answer, and keeps the message when sending fails', async () => {
    show();
    await text.fill(message);
    await expect.element(sendButton).toBeDisabled();
    await page.getByRole('textbox', { name: /help-page.reason/ }).click();
    await page.getByText(/device-info/).click();

    service.send.mockReturnValueOnce(throwError(() => new Error('no connection')));
    await sendButton.click();
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(text).toHaveValue(message);

    const answer = new Subject<void>();
    service.send.mockReturnValueOnce(answer);
    await sendButton.click();
    await expect.element(sendButton).toBeDisabled();
    expect(page.getByText(/success.message/).query()).toBeNull();
    answer.next();
    await expect.element(page.getByText(/success.message/)).toBeVisible();
    expect(service.send.mock.calls).toEqual(Array(2).fill(['idea', message, false, true]));
  });

  it('says why nothing can be sent', async () => {
    service.getInformation.mockReturnValue(
      of({ ...information, isRateLimited: true, isNotAvailable: true }),
    );
    show();
    await expect.element(page.getByText(/rate-limited/)).toBeVisible();
    await expect.element(page.getByText(/not-available/)).toBeVisible();
    expect(text.query()).toBeNull();
  });

  it('offers another try when it could not load', async () => {
    service.getInformation.mockReturnValueOnce(throwError(() => new Error('no connection')));
    show();
    await page.getByRole('button', { name: /try-again/ }).click();
    await expect.element(text).toBeVisible();
  });
});
