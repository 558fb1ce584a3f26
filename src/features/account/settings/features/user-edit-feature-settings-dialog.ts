/*
 * Loads the mapped feature settings, lets the owner change them in a child form and writes them
 * back. The form is created only once the settings are there, and the save button stays disabled
 * until then. Saving reads the raw settings again and has the form turn them into the update.
 */
import { Component, inject, viewChild } from '@angular/core';
import { switchMap } from 'rxjs';
import { UserService } from '#core/contracts/user-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { featureSettingsRequest } from './map-feature-settings';
import { UserFeatureSettingsFormComponent } from './user-feature-settings-form';

/** Edits what the practices may offer the owner. */
@Component({
  selector: 'kal-user-edit-feature-settings-dialog',
  imports: [KuiDialogComponent, LoadedComponent, UserFeatureSettingsFormComponent],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard-account.account-edit-feature-settings-modal.headline"
      actionButton="kalmio.ui.dashboard-account.account-edit-feature-settings-modal.buttons.save"
      [actionButtonDisabled]="!features.value()"
      (actionButtonPressed)="onSaveData()"
    >
      <kal-loaded [data]="features">
        @if (features.value(); as features) {
          <kal-user-feature-settings-form [featureSettings]="features" />
        }
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class UserEditFeatureSettingsDialogComponent extends DialogBase {
  private readonly userService = inject(UserService);

  /**
   * Exists only while features has a value, and reading it earlier throws. The disabled button
   * keeps onSaveData from being called before that.
   */
  private readonly form = viewChild.required(UserFeatureSettingsFormComponent);

  protected readonly features = new LoadedData(featureSettingsRequest());

  protected onSaveData(): void {
    const form = this.form();
    // The form gets freshly read settings as the base for its update, because the mapped ones lack
    // hidden features and practices that are not linked. The update starts after that read has
    // answered; if the read fails, nothing is written.
    void this.closeAfter(() =>
      this.userService
        .getFeatureSettings()
        .pipe(
          switchMap(({ features }) =>
            this.userService.updateFeatureSettings(form.getUpdateModel(features)),
          ),
        ),
    );
  }
}
