import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { CONFIG, type NavigationItem, type NavigationItemGroup } from '#base/app-environment';
import type { ImageModel } from '#core/models/image-model';
import { KuiAvatarButtonComponent } from '../avatar/avatar-button';
import { KuiAvatarContextMenuButtonComponent } from './avatar-context-menu-button';

/** An avatar that leads to a page, such as that of an animal. */
export interface AvatarLink {
  readonly name: string;
  readonly route: readonly string[];
  readonly img?: ImageModel | null;
}

/** The widest bar has no room for more avatars. */
const MOST_AVATARS = 24;

/** The bar across the top of wide screens: home, the animals, the owner's menu. */
@Component({
  selector: 'kui-top-nav-bar',
  imports: [KuiAvatarButtonComponent, KuiAvatarContextMenuButtonComponent, RouterLink],
  templateUrl: './top-nav-bar.html',
})
export class KuiTopNavBarComponent {
  private readonly router = inject(Router);
  protected readonly applicationName = inject(CONFIG).AppDisplayName;

  readonly logoSrc = input<string>();
  readonly logoRoute = input<readonly string[]>([]);
  readonly avatarLinks = input<readonly AvatarLink[]>([]);
  readonly userImg = input<ImageModel | null>();
  readonly userName = input('');
  readonly userMenuGroups = input<readonly NavigationItemGroup[]>([]);

  readonly itemPressed = output<NavigationItem>();

  protected readonly fittingLinks = computed(() => this.avatarLinks().slice(0, MOST_AVATARS));
  private readonly avatars = viewChild.required<ElementRef<HTMLElement>>('avatars');
  private readonly avatarsWidth = signal(0);

  constructor() {
    afterRenderEffect((onCleanup) => {
      const row = this.avatars().nativeElement;
      const observer = new ResizeObserver(() => this.avatarsWidth.set(row.clientWidth));
      observer.observe(row);
      onCleanup(() => observer.disconnect());
    });
    afterRenderEffect(() => {
      this.avatarLinks();
      this.avatarsWidth();
      this.disableWrappedAvatars();
    });
  }

  protected navigate({ route }: AvatarLink): void {
    void this.router.navigate(route);
  }

  /** Avatars that wrapped off the first line are invisible, so they must not be focusable. */
  private disableWrappedAvatars(): void {
    const avatars = [...this.avatars().nativeElement.children] as HTMLElement[];
    for (const avatar of avatars) avatar.inert = avatar.offsetTop > avatars[0].offsetTop;
  }
}
