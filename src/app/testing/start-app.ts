import { provideLocationMocks } from '@angular/common/testing';
import {
  ApplicationInitStatus,
  Component,
  type ComponentRef,
  inject,
  type Provider,
  type Type,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Router, type Routes } from '@angular/router';
import { BASE_PATH } from '#api/rest-backend-service';
import { provideDemoBackend } from '#api/testing/demo-backend';
import { type AppEnvironment, CONFIG } from '#base/app-environment';
import { type DialogComponent, DialogService } from '#core/contracts/dialog-service';
import { LoginService } from '#core/contracts/login-service';
import { PatientService } from '#core/contracts/patient-service';
import { StorageService } from '#core/contracts/storage-service';
import type { ComponentInputs, DialogRef } from '#core/models/dialog-ref';
import type { PatientModel } from '#core/models/patients/patient-model';
import { LanguageService } from '#i18n/language-service';
import { Culture } from '#base/culture';
import { appConfig } from '../configuration/app-config';
import { appEnvironment } from '../configuration/app-environment';
import { cultureResolver } from '../resolvers/culture-resolver';
import { RootComponent } from '../root';
import { appRoutes } from '../routes/app-routes';
import featureRoutes from '../routes/feature-routes';

/** An empty page that hosts the dialogs and widgets under test. */
@Component({ selector: 'kal-stage', template: '<ng-container #content />' })
class StageComponent {
  readonly content = viewChild.required('content', { read: ViewContainerRef });
}

/** Test files share the browser's store; a session in it would leak from one to the other. */
function memoryStorage(): StorageService {
  const values = new Map<string, string>();
  return {
    init: async () => undefined,
    set: async (key, value) => void values.set(key, value),
    get: async (key) => values.get(key) ?? null,
    remove: async (key) => void values.delete(key),
    getStorage: () => values,
  };
}

/** The stand-in scripts come from the test's own demo backend, not from the test runner's server. */
function environmentWithStandIns(): AppEnvironment {
  const atBackend = (path: string) => new URL(path, `${inject(BASE_PATH)}/`).href;
  return {
    ...appEnvironment,
    stripeScriptUrl: atBackend(appEnvironment.stripeScriptUrl),
    bingMapsUrl: atBackend(appEnvironment.bingMapsUrl),
  };
}

export interface TestApp {
  /** Opens a page by its address, such as "/dashboard/animals", through its guards and resolvers. */
  openPage(url: string): Promise<void>;
  openDialog<T extends DialogComponent>(dialog: Type<T>, inputs?: ComponentInputs<T>): DialogRef<T>;
  /** Shows a component that is neither page nor dialog. */
  show<T>(component: Type<T>, inputs?: ComponentInputs<T>): ComponentRef<T>;
  /** One of the owner's animals. */
  patient(name: string): Promise<PatientModel>;
}

/**
 * Starts the application with its real services and texts against a demo backend of its own, and logs
 * the owner in (null: nobody). `TestBed.inject` gives every service. `providers` replace what a test
 * cannot have, such as the phone.
 */
export async function startApp(
  email: string | null = 'anna@example.org',
  providers: Provider[] = [],
): Promise<TestApp> {
  const [shell] = appRoutes;
  const [{ providers: featureProviders, ...features }] = featureRoutes;
  TestBed.configureTestingModule({
    providers: [
      appConfig.providers,
      featureProviders,
      provideDemoBackend(),
      provideLocationMocks(),
      { provide: CONFIG, useFactory: environmentWithStandIns },
      { provide: StorageService, useFactory: memoryStorage },
      providers,
    ],
  });
  await TestBed.inject(ApplicationInitStatus).donePromise;
  await TestBed.inject(LanguageService).setCulture(Culture.en_GB);
  if (email) await TestBed.inject(LoginService).loginUser({ email, password: 'Pfote-2026' });

  const router = TestBed.inject(Router);
  const pages: Routes = [
    { path: 'stage', component: StageComponent, resolve: email ? { cultureResolver } : {} },
    ...(shell.children ?? []).map((route) => (route.loadChildren ? features : route)),
  ];
  router.resetConfig([{ ...shell, children: pages }]);
  const fixture = TestBed.createComponent(RootComponent);
  const openPage = async (url: string) => {
    await router.navigateByUrl(url);
    TestBed.tick();
  };
  await openPage('/stage');

  return {
    openPage,
    openDialog: (dialog, inputs) => TestBed.inject(DialogService).open(dialog, inputs),
    show(component, inputs = {}) {
      const stage: StageComponent = fixture.debugElement.query(
        By.directive(StageComponent),
      ).componentInstance;
      const shown = stage.content().createComponent(component);
      for (const [name, value] of Object.entries(inputs)) shown.setInput(name, value);
      return shown;
    },
    async patient(name) {
      const patients = await TestBed.inject(PatientService).getPatientsWithFilter();
      const patient = patients.find((one) => one.name === name);
      if (!patient) throw new Error(`${email} has no animal called ${name}`);
      return patient;
    },
  };
}
