import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { page } from 'vitest/browser';
import { CONFIG } from '#base/app-environment';
import { CommonService } from '#core/contracts/common-service';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { PlatformService } from '#core/contracts/platform-service';
import { AppUpdateInfo } from '#core/models/app-update-info';
import { ASSETS_MAP_CONFIG_TOKEN } from '#core/models/assets/assets-map-config';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import AppUpdateInfoComponent from './app-update-info';

describe('page for outdated applications', () => {
  const open = vi.fn();
  const appUpdateInfo = vi.fn();
  const skipButton = page.getByRole('button', { name: /button.skip/ });

  const show = async (parameters: Record<string, string>, isIos = false) => {
    TestBed.configureTestingModule({
      providers: [
        provideDesignSystemForTest(),
        provideRouter([]),
        { provide: ASSETS_MAP_CONFIG_TOKEN, useValue: {} },
        { provide: CONFIG, useValue: { AppleStoreUrl: 'apple', GooglePlayStoreUrl: 'google' } },
        { provide: CommonService, useValue: { appUpdateInfo } },
        { provide: InAppBrowserService, useValue: { open } },
        {
          provide: PlatformService,
          useValue: { isIosPlatform: () => isIos, isNativePlatform: () => true },
        },
      ],
    });
    const fixture = TestBed.createComponent(AppUpdateInfoComponent);
    for (const [name, value] of Object.entries(parameters)) {
      fixture.componentRef.setInput(name, value);
    }
    fixture.autoDetectChanges();
    await fixture.whenStable();
  };

  beforeEach(() => void appUpdateInfo.mockRejectedValue(new Error('no answer')));

  it('says how urgent the update is now, whatever its address says', async () => {
    appUpdateInfo.mockResolvedValue(new AppUpdateInfo(false, false, true));
    await show({ mustUpdate: 'true' });
    await expect.element(page.getByText(/headline-can-update/)).toBeVisible();
    await expect.element(skipButton).toBeVisible();
  });

  it.each([
    [{ canUpdate: 'true', shouldUpdate: 'true', mustUpdate: 'true' }, 'must', false],
    [{ canUpdate: 'true', shouldUpdate: 'true', mustUpdate: 'false' }, 'should', true],
    [{ canUpdate: 'true', mustUpdate: 'TRUE' }, 'can', true],
    [{}, 'can', true],
  ])('says for %j that the owner %s update', async (parameters, urgency, canSkip) => {
    await show(parameters);
    await expect.element(page.getByText(new RegExp(`headline-${urgency}-update`))).toBeVisible();
    await expect.element(page.getByText(new RegExp(`text-${urgency}-update`))).toBeVisible();
    expect(!!skipButton.query()).toBe(canSkip);
  });

  it.each([
    [true, 'apple'],
    [false, 'google'],
  ])('leads to the store of the phone (iOS: %s)', async (isIos, store) => {
    await show({}, isIos);
    await page.getByRole('button', { name: /button.update/ }).click();
    expect(open).toHaveBeenLastCalledWith(store, '_system');
  });

  it('lets the owner go on past the check', async () => {
    await show({});
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    await skipButton.click();
    expect(navigate).toHaveBeenCalledWith(['dashboard'], {
      queryParams: { skipAppNeedsUpdate: true },
    });
  });
});
