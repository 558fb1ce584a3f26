/*
 * Shows avatars in their sizes and colours, next to a thumbnail, an illustration and images. Sizes
 * and colours are read from the design system's own definitions, so a new entry there appears here
 * without a change to the template. One shared sample picture fills the image inputs.
 */
import { Component } from '@angular/core';
import { KuiAvatarComponent } from '#design-system/avatar/avatar';
import { AvatarColorClasses, AvatarSize } from '#design-system/avatar/avatar-classes';
import { KuiIllustrationComponent } from '#design-system/illustration/illustration';
import { KuiImageComponent } from '#design-system/image/image';
import { KuiImageContainerComponent } from '#design-system/image/image-container';
import { KuiThumbnailComponent } from '#design-system/image/thumbnail';
import { PICTURE } from '../example-data';

@Component({
  imports: [
    KuiAvatarComponent,
    KuiIllustrationComponent,
    KuiImageComponent,
    KuiImageContainerComponent,
    KuiThumbnailComponent,
  ],
  template: `
    <div class="flex flex-wrap items-center gap-4 p-6">
      @for (size of sizes; track size) {
        <kui-avatar placeholder="bella" [size]="size" />
        <kui-avatar placeholder="bella" [size]="size" [imageData]="picture" />
      }
      @for (color of colors; track color) {
        <kui-avatar placeholder="Rex" [avatarColor]="color" />
      }
      <kui-thumbnail [imageData]="picture" />
      <kui-illustration illustrationName="animal-birthday" />
      <kui-image-container>
        <kui-image class="h-16 w-48" type="logo" alt="Practice am Park" [imageData]="picture" />
      </kui-image-container>
    </div>
    <kui-image class="aspect-profileimg w-full" fit="cover" [imageData]="picture" />
  `,
})
export default class AvatarExamples {
  protected readonly picture = PICTURE;
  /**
   * Each size is drawn twice, once with the placeholder alone and once with the picture as well.
   */
  protected readonly sizes = Object.values(AvatarSize);
  /**
   * Object.keys is typed as returning plain strings, so the cast restores the key names that
   * avatarColor is checked against. The compiler does not verify the cast itself.
   */
  protected readonly colors = Object.keys(
    AvatarColorClasses,
  ) as (keyof typeof AvatarColorClasses)[];
}
