import {
  type DestroyRef,
  type EnvironmentInjector,
  inject,
  Injectable,
  reflectComponentType,
  type Type,
  type ViewContainerRef,
} from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, Subject } from 'rxjs';
import {
  type DialogComponent,
  type DialogCreateOptions,
  DialogService,
} from '#core/contracts/dialog-service';
import { LoginService } from '#core/contracts/login-service';
import { type ComponentInputs, DialogRef } from '#core/models/dialog-ref';

@Injectable()
export class DefaultDialogService extends DialogService {
  private viewContainerRef?: ViewContainerRef;
  private environmentInjector?: EnvironmentInjector;
  private readonly dialogs = new Set<DialogComponent>();

  /** Requests to open the dialog of a section of the pet's page. */
  readonly onOpenDialog = new Subject<string>();

  constructor() {
    super();
    // A dialog shows the owner's data; the next owner must not find it open.
    inject(LoginService)
      .onUserLoginChanged()
      .pipe(filter(({ isLoggedIn }) => !isLoggedIn))
      .subscribe(() => this.closeAll());
    // The browser's Back and Forward leave the page that the dialogs belong to.
    inject(Router).events.subscribe((event) => {
      if (event instanceof NavigationStart && event.navigationTrigger === 'popstate')
        this.dismissAll();
    });
  }

  registerViewContainer(viewContainerRef: ViewContainerRef): void {
    this.viewContainerRef = viewContainerRef;
  }

  provideServicesOf(environmentInjector: EnvironmentInjector): void {
    this.environmentInjector = environmentInjector;
  }

  open<T extends DialogComponent>(
    component: Type<T>,
    inputs: ComponentInputs<T> = {},
    destroyRef?: DestroyRef,
    createOptions?: DialogCreateOptions,
  ): DialogRef<T> {
    if (!this.viewContainerRef) {
      throw new Error('viewContainerRef not registered, failed to open DialogComponent');
    }
    const componentRef = this.viewContainerRef.createComponent(component, {
      environmentInjector: this.environmentInjector,
      ...createOptions,
    });
    const dialogRef = new DialogRef(componentRef, destroyRef);
    const { instance } = componentRef;
    this.dialogs.add(instance);
    componentRef.onDestroy(() => this.dialogs.delete(instance));
    const closing = instance.onClose.subscribe(() => {
      closing.unsubscribe();
      componentRef.destroy();
    });

    const known = new Set(reflectComponentType(component)?.inputs.map((one) => one.templateName));
    // The shell darkens the page once, under the newest dialog.
    for (const [name, value] of Object.entries({ ...inputs, hideBackdrop: true })) {
      if (known.has(name)) componentRef.setInput(name, value);
    }
    setTimeout(() => {
      if (!componentRef.hostView.destroyed) instance.open();
    });
    return dialogRef;
  }

  dismissAll(): void {
    for (const dialog of [...this.dialogs].reverse()) dialog.close();
  }

  closeAll(): void {
    this.viewContainerRef?.clear();
  }
}
