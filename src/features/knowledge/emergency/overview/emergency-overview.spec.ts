import { page } from 'vitest/browser';
import { startApp } from '#app/testing/start-app';
import { EmergencyOverviewComponent } from './emergency-overview';

it('keeps the practices in their place while the carousel is put in', async () => {
  const app = await startApp();
  const { location } = app.show(EmergencyOverviewComponent);
  const element: HTMLElement = location.nativeElement;
  const practices = page.getByRole('link', { name: /^\+|\d/ });
  const places = new Set<number>();
  // It runs after every change of the DOM, also when the browser paints no frame then.
  new MutationObserver(() => {
    const first = element.querySelector('kal-loaded, kal-veterinarian-bar')?.parentElement;
    if (first) places.add(first.offsetTop);
  }).observe(element, { childList: true, subtree: true });
  await expect.element(practices.first()).toBeVisible();
  await expect.poll(() => element.querySelectorAll('kui-carousel img')).toHaveLength(8);
  expect([...places]).toHaveLength(1);
});
