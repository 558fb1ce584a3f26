import {
  type ComponentRef,
  type DestroyRef,
  type EnvironmentInjector,
  inject,
  Injectable,
  Injector,
  reflectComponentType,
  type Type,
  type ViewContainerRef,
} from '@angular/core';
import { filter, Subject } from 'rxjs';
import {
  type DialogComponent,
  type DialogCreateOptions,
  DialogService,
} from '#core/contracts/dialog-service';
import { LoginService } from '#core/contracts/login-service';
import { type ComponentInputs, DialogRef } from '#core/models/dialog-ref';
import { DialogWork } from '#core/models/dialog-work';

@Injectable()
export class DefaultDialogService extends DialogService {
  private viewContainerRef?: ViewContainerRef;
  private environmentInjector?: EnvironmentInjector;
  private readonly dialogs = new Map<ComponentRef<DialogComponent>, DialogWork>();
  private latestRequest = new AbortController();

  /** Requests to open the dialog of a section of the pet's page. */
  readonly onOpenDialog = new Subject<string>();

  constructor() {
    super();
    // A dialog shows the owner's data; the next owner must not find it open.
    inject(LoginService)
      .onUserLoginChanged()
      .pipe(filter(({ isLoggedIn }) => !isLoggedIn))
      .subscribe(() => this.closeAll());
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
    const work = new DialogWork();
    const componentRef = this.viewContainerRef.createComponent(component, {
      environmentInjector: this.environmentInjector,
      ...createOptions,
      injector: Injector.create({
        providers: [{ provide: DialogWork, useValue: work }],
        parent: createOptions?.injector,
      }),
    });
    const dialogRef = new DialogRef(componentRef, destroyRef);
    const { instance } = componentRef;
    this.dialogs.set(componentRef, work);
    componentRef.onDestroy(() => this.dialogs.delete(componentRef));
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

  request(): AbortSignal {
    this.latestRequest.abort();
    this.latestRequest = new AbortController();
    return this.latestRequest.signal;
  }

  async leavePage(): Promise<void> {
    for (const [dialog, work] of this.dialogs) {
      if (work.isRunning()) await new Promise<void>((resolve) => dialog.onDestroy(resolve));
    }
    this.latestRequest.abort();
    for (const { instance } of [...this.dialogs.keys()].reverse()) instance.close();
  }

  closeAll(): void {
    this.latestRequest.abort();
    this.viewContainerRef?.clear();
  }
}
