import { Component } from '@angular/core';

/** The drawings of all icons, placed once in the page; icons refer to them by `IconName`. */
@Component({
  selector: 'kal-sprite',
  templateUrl: './generated/sprite.html',
})
export class SpriteComponent {}
