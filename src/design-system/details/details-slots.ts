import { Directive } from '@angular/core';

/** Marks the content of a details header that shows the patient. */
@Directive({ selector: '[kuiHeaderPatient]' })
export class KuiHeaderPatientDirective {}

/** Marks the content of a details header that shows the practice. */
@Directive({ selector: '[kuiHeaderVeterinarian]' })
export class KuiHeaderVeterinarianDirective {}

/** Marks free content of a details section. */
@Directive({ selector: '[kuiDetailsContent]' })
export class KuiDetailsContentDirective {}

/** Marks the tasks in a details list. */
@Directive({ selector: '[kuiDetailsListContentAssignments]' })
export class KuiDetailsListContentAssignmentsDirective {}
