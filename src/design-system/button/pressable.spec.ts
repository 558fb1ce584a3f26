import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiLinkButtonComponent } from '../link-button/link-button';
import { KuiLinkComponent } from '../link/link';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiButtonComponent } from './button';
import type { Pressable } from './pressable';

it.each<[string, Type<Pressable>]>([
  ['kui-button', KuiButtonComponent],
  ['kui-icon-button', KuiIconButtonComponent],
  ['kui-link-button', KuiLinkButtonComponent],
  ['kui-link', KuiLinkComponent],
])('%s keeps its press from the card around it, and has none while disabled', (_, type) => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(type);
  fixture.detectChanges();
  const presses: string[] = [];
  fixture.componentInstance.pressed.subscribe(() => presses.push('button'));
  fixture.nativeElement.addEventListener('click', () => presses.push('card'));
  const button: HTMLButtonElement = fixture.nativeElement.querySelector('button');

  button.click();
  expect(presses).toEqual(['button']);

  fixture.componentRef.setInput('disabled', '');
  fixture.detectChanges();
  button.click();
  expect(presses).toEqual(['button']);
});
