import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiAvatarComponent } from './avatar';

it('shows the initial when its picture fails to load, and tries the next picture', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(KuiAvatarComponent);
  fixture.componentRef.setInput('placeholder', 'Bello');
  fixture.componentRef.setInput('imageData', { uri: '/missing.jpeg' });
  await expect.element(page.getByText('B')).toBeVisible();

  fixture.componentRef.setInput('imageData', { uri: '/next.jpeg' });
  fixture.detectChanges();
  expect(page.getByRole('img', { name: 'Bello' }).query()).not.toBeNull();
});
