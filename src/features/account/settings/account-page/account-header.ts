/*
 * Shows the user's name and two pictures as signals fed by the user service. A press in the
 * context menu picks one of the pictures, packs its current value with its save and remove calls,
 * and hands that to the shared image editor. Nothing is written back here: a changed picture comes
 * in through the service's streams.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { NavigationItemGroup } from '#base/app-environment';
import { UserService } from '#core/contracts/user-service';
import { KuiContextMenuComponent } from '#design-system/context-menu/context-menu';
import { KuiProfileHeaderComponent } from '#design-system/profile-header/profile-header';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { type EditableImage, editImage } from '#features/pets/image-upload/edit-image';

/**
 * The ids are what the menu reports when an item is pressed, and openImageUploadManager compares
 * against them.
 */
const PROFILE_MENU: NavigationItemGroup[] = [
  {
    navigationItems: [
      {
        id: 'avatar_image',
        iconName: 'photos',
        label: 'kalmio.ui.dashboard.patient-dashboard.profile-context-menu.item.avatar-image',
      },
      {
        id: 'background_image',
        iconName: 'photos',
        label: 'kalmio.ui.dashboard.patient-dashboard.profile-context-menu.item.background-image',
      },
    ],
  },
];

/** The owner's name and pictures, with the menu that changes the pictures. */
@Component({
  selector: 'kal-account-header',
  imports: [KuiContextMenuComponent, KuiProfileHeaderComponent],
  template: `
    <kui-profile-header
      profileBackgroundMoreButtonVisible
      [profileBackgroundImage]="background()"
      [avatarImage]="avatar()"
      [title]="name()"
      (profileBackgroundMorePressed)="menu.open()"
    >
      <kui-context-menu
        #menu
        class="absolute top-14 right-4"
        title="kalmio.ui.dashboard.patient-dashboard.profile-context-menu.headline"
        [itemGroups]="profileContextMenuItemGroups"
        (itemPressed)="openImageUploadManager($event.id)"
      />
    </kui-profile-header>
  `,
  host: { class: 'relative block' },
})
export class AccountHeaderComponent {
  private readonly userService = inject(UserService);
  private readonly openDialog = dialogOpener();

  /**
   * Undefined until the stream first emits, hence the optional access below.
   */
  private readonly user = toSignal(this.userService.onUserUpdate());
  /**
   * Missing or empty parts are dropped before joining, so a first name alone gives "Anna" without
   * a trailing space, and no user at all gives an empty title.
   */
  protected readonly name = computed(() =>
    [this.user()?.firstName, this.user()?.lastName].filter(Boolean).join(' '),
  );
  /**
   * With requireSync the stream must emit during subscription, otherwise toSignal throws while the
   * component is created. In return the signal's type has no undefined of its own.
   */
  protected readonly avatar = toSignal(this.userService.onUserAvatar(), { requireSync: true });
  protected readonly background = toSignal(this.userService.onUserBackground(), {
    requireSync: true,
  });
  protected readonly profileContextMenuItemGroups = PROFILE_MENU;

  /**
   * Every id other than "avatar_image" leads to the background, so a third menu item would need
   * its own branch here.
   */
  protected openImageUploadManager(menuItemId: string): void {
    const image = menuItemId === 'avatar_image' ? this.editableAvatar() : this.editableBackground();
    void editImage(this.openDialog, image);
  }

  /**
   * Built anew for each press: the image is the one shown at that moment, while the two callbacks
   * reach the service only when the editor calls them.
   */
  private editableAvatar(): EditableImage {
    return {
      uploadType: 'avatar',
      image: this.avatar(),
      save: (crop) => this.userService.saveAvatar(crop),
      remove: () => this.userService.deleteProfilePicture(),
    };
  }

  private editableBackground(): EditableImage {
    return {
      uploadType: 'background',
      image: this.background(),
      save: (crop) => this.userService.saveBackground(crop),
      remove: () => this.userService.deleteBackground(),
    };
  }
}
