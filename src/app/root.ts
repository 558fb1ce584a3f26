import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { SpriteComponent } from '#shared/sprite/sprite';

@Component({
  selector: 'kal-root',
  imports: [RouterOutlet, SpriteComponent],
  // The page stands without its icons, so their drawings come right after it.
  template: `
    <router-outlet />
    @defer (on idle) {
      <kal-sprite />
    }
  `,
})
export class RootComponent {}
