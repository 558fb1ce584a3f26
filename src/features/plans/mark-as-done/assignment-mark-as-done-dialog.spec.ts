import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AssignmentMarkAsDoneDialogComponent } from './assignment-mark-as-done-dialog';

it('answers nothing with the second click of a double click on a card', async () => {
  const app = await startApp();
  app.openDialog(AssignmentMarkAsDoneDialogComponent);
  const isOpen = () => document.activeElement?.closest('[role=dialog]');
  while (!isOpen()) await new Promise(requestAnimationFrame);
  const reach = () => getComputedStyle(button('Not done').element()).pointerEvents;
  expect(reach()).toBe('none');
  await expect.poll(reach).toBe('auto');
});
