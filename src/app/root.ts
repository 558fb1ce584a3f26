import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { SpriteComponent } from '#shared/sprite/sprite';

@Component({
  selector: 'kal-root',
  imports: [RouterOutlet, SpriteComponent],
  template: '<router-outlet /><kal-sprite />',
})
export class RootComponent {}
