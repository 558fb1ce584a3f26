import { Directive } from '@angular/core';

/** Marks what tells in a details header whose record it is. */
@Directive({ selector: '[kuiHeaderPatient]' })
export class KuiHeaderPatientDirective {}

/** Marks what tells in a details header which practice it comes from. */
@Directive({ selector: '[kuiHeaderVeterinarian]' })
export class KuiHeaderVeterinarianDirective {}

/** Marks free content of a details section. */
@Directive({ selector: '[kuiDetailsContent]' })
export class KuiDetailsContentDirective {}

/** Marks the tasks in a details list. */
@Directive({ selector: '[kuiDetailsListContentAssignments]' })
export class KuiDetailsListContentAssignmentsDirective {}
