import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiStateBlockComponent, type TaskState } from './state-block';

@Component({
  imports: [KuiStateBlockComponent],
  template: `
    <kui-state-block title="Rabies" [state]="state()" (stateChanged)="reported.set($event)" />
    <output>{{ reported() }}</output>
  `,
})
class Fact {
  readonly state = signal<TaskState>('performed');
  readonly reported = signal<TaskState | undefined>(undefined);
}

it('says its state, and reports it to whoever shows it', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Fact);
  fixture.autoDetectChanges();
  const meaning = page.getByRole('img');
  const reported = page.getByRole('status');

  await expect.element(meaning).toHaveAccessibleName(/state-block.performed$/);
  await expect.element(reported).toHaveTextContent('performed');

  fixture.componentInstance.state.set('unperformed');
  await expect.element(meaning).toHaveAccessibleName(/state-block.unperformed$/);
  await expect.element(reported).toHaveTextContent('unperformed');
});
