import { NgComponentOutlet } from '@angular/common';
import { Component, effect, signal, type Type } from '@angular/core';
import { DialogOutletDirective } from '#app/dialogs/dialog-outlet';
import { SpriteComponent } from '#shared/sprite/sprite';
import { EXAMPLES } from './examples';

/**
 * Shows one page of examples at a time: `/?page=button&scheme=dark&culture=de-DE`. With `bare` the
 * page stands alone, as for a picture.
 */
@Component({
  selector: 'kui-gallery',
  imports: [DialogOutletDirective, NgComponentOutlet, SpriteComponent],
  template: `
    <kal-sprite />
    @if (!bare) {
      <nav class="flex flex-wrap gap-x-4 gap-y-1 p-4" aria-label="Examples">
        @for (name of names; track name) {
          <a class="underline" [href]="'?page=' + name">{{ name }}</a>
        }
        <button type="button" class="ml-auto" (click)="dark.set(!dark())">
          {{ dark() ? 'Light' : 'Dark' }}
        </button>
      </nav>
    }
    <div id="example">
      <ng-container *ngComponentOutlet="page()" />
    </div>
    <ng-container kalDialogOutlet />
  `,
  host: { class: 'block' },
})
export class GalleryComponent {
  private readonly query = new URLSearchParams(location.search);
  protected readonly names = Object.keys(EXAMPLES);
  protected readonly bare = this.query.has('bare');
  protected readonly dark = signal(this.query.get('scheme') === 'dark');
  protected readonly page = signal<Type<unknown> | null>(null);

  constructor() {
    effect(() => document.documentElement.classList.toggle('dark', this.dark()));
    void this.show(this.query.get('page') ?? 'button');
  }

  private async show(name: string): Promise<void> {
    this.page.set((await EXAMPLES[name]()).default);
  }
}
