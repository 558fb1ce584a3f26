/*
 * Supplies the providers of the services behind the login, with the contract as the injection
 * token and the default class as what gets created. `forRoot` hands over the whole list, while
 * `getDosolixDefault` gives out a single class for separate use. Some of the services inject
 * contracts that are not in this list: `DefaultUserService`, for example, needs `LoginService` and
 * `ThemeService`. The injector that takes the module must therefore also hold the bindings of
 * `provideStartServices`, or have a parent that does.
 */
import { type ModuleWithProviders, NgModule, type Provider, type Type } from '@angular/core';
import { ActivityStreamService } from '../contracts/activity-stream-service';
import { AppointmentService } from '../contracts/appointment-service';
import { AssignmentPlanService } from '../contracts/assignment-plan-service';
import { BackNavigationService } from '../contracts/back-navigation-service';
import { CommonService } from '../contracts/common-service';
import { ContactFormService } from '../contracts/contact-form-service';
import { DocumentViewerService } from '../contracts/document-viewer-service';
import { DosolixService } from '../contracts/dosolix-service';
import { FavoriteReferenceDataService } from '../contracts/favorite-reference-data-service';
import { FormatService } from '../contracts/format-service';
import { ImageService } from '../contracts/image-service';
import { KnowledgeDbService } from '../contracts/knowledge-db-service';
import { MedicationPlanService } from '../contracts/medication-plan-service';
import { MedicationService } from '../contracts/medication-service';
import { OnlinePaymentService } from '../contracts/online-payment-service';
import { PatientService } from '../contracts/patient-service';
import { RouteReuseService } from '../contracts/route-reuse-service';
import { SelfCheckInService } from '../contracts/self-check-in-service';
import { UserService } from '../contracts/user-service';
import { VeterinarianService } from '../contracts/veterinarian-service';
import { DefaultActivityStreamService } from './activity-stream/default-activity-stream-service';
import { DefaultAppointmentService } from './appointments/default-appointment-service';
import { DefaultBackNavigationService } from './back-navigation/default-back-navigation-service';
import { DefaultCommonService } from './common/default-common-service';
import { DefaultContactFormService } from './contact-form/default-contact-form-service';
import { DefaultDocumentViewerService } from './documents/default-document-viewer-service';
import { DefaultDosolixService } from './dosage-database/default-dosolix-service';
import { DefaultFavoriteReferenceDataService } from './favorite-reference-data/default-favorite-reference-data-service';
import { DefaultFormatService } from './format/default-format-service';
import { DefaultImageService } from './images/default-image-service';
import { DefaultKnowledgeDbService } from './knowledge-base/default-knowledge-db-service';
import { DefaultMedicationService } from './medications/default-medication-service';
import { DefaultOnlinePaymentService } from './online-payment/default-online-payment-service';
import { DefaultPatientService } from './patients/default-patient-service';
import { DefaultAssignmentPlanService } from './plans/default-assignment-plan-service';
import { DefaultMedicationPlanService } from './plans/default-medication-plan-service';
import { ReferenceLookup } from './plans/reference-lookup';
import { DefaultRouteReuseService } from './route-reuse/default-route-reuse-service';
import { DefaultSelfCheckInService } from './self-check-in/default-self-check-in-service';
import { DefaultUserService } from './user/default-user-service';
import { DefaultVeterinarianService } from './veterinarians/default-veterinarian-service';

/**
 * Binds the service contracts to their implementations, except those of the first screen. It is loaded with
 * the first page behind the login, to keep the first screen small.
 */
@NgModule()
export class ServicesModule {
  /**
   * The services hold state in their instances, such as the current profile in
   * `DefaultUserService` or the time of the last check-in in `DefaultSelfCheckInService`. Each
   * injector that receives this list creates instances of its own, so it should go to one injector
   * only: with two, a profile saved through one instance would not reach the subscribers of the
   * other.
   */
  static forRoot(): ModuleWithProviders<ServicesModule> {
    // Angular creates an instance when its token is first injected, so the order of the entries
    // does not matter as long as each token occurs once; of two entries for the same token, the
    // later one would win. `ReferenceLookup` has no contract and is its own token. The default
    // classes are not registered as tokens themselves, so consumers have to inject the contract. A
    // forgotten entry does not stop the compiler: it shows at run time, when the token is first
    // asked for.
    const providers: Provider[] = [
      ReferenceLookup,
      { provide: ActivityStreamService, useClass: DefaultActivityStreamService },
      { provide: AppointmentService, useClass: DefaultAppointmentService },
      { provide: AssignmentPlanService, useClass: DefaultAssignmentPlanService },
      { provide: BackNavigationService, useClass: DefaultBackNavigationService },
      { provide: CommonService, useClass: DefaultCommonService },
      { provide: ContactFormService, useClass: DefaultContactFormService },
      { provide: DocumentViewerService, useClass: DefaultDocumentViewerService },
      { provide: DosolixService, useClass: DefaultDosolixService },
      { provide: FavoriteReferenceDataService, useClass: DefaultFavoriteReferenceDataService },
      { provide: FormatService, useClass: DefaultFormatService },
      { provide: ImageService, useClass: DefaultImageService },
      { provide: KnowledgeDbService, useClass: DefaultKnowledgeDbService },
      { provide: MedicationPlanService, useClass: DefaultMedicationPlanService },
      { provide: MedicationService, useClass: DefaultMedicationService },
      { provide: OnlinePaymentService, useClass: DefaultOnlinePaymentService },
      { provide: PatientService, useClass: DefaultPatientService },
      { provide: RouteReuseService, useClass: DefaultRouteReuseService },
      { provide: SelfCheckInService, useClass: DefaultSelfCheckInService },
      { provide: UserService, useClass: DefaultUserService },
      { provide: VeterinarianService, useClass: DefaultVeterinarianService },
    ];
    // The decorator of the class lists no providers, so importing the bare `ServicesModule`
    // registers nothing. The services come only with this object.
    return { ngModule: ServicesModule, providers };
  }

  /** For the providers of a view that keeps a look-up of its own in the dosage database. */
  static getDosolixDefault(): Type<DosolixService> {
    // Gives the class and not an instance, so that a view can name it in a `useClass` entry and
    // get a service apart from the shared one. What is looked up there leaves the instance of
    // `forRoot` untouched.
    return DefaultDosolixService;
  }
}
