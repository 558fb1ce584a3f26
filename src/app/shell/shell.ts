import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ThemeService } from '#core/contracts/theme-service';
import { DialogOutletDirective } from '../dialogs/dialog-outlet';

/** Frames every page: the page itself, and the dialogs above it. */
@Component({
  selector: 'kal-shell',
  imports: [DialogOutletDirective, RouterOutlet],
  templateUrl: './shell.html',
})
export class ShellComponent {
  constructor() {
    inject(ThemeService).init();
  }
}
