import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { MedicationDto } from '#api/medication';
import { PlanBackendService, type PlanDto } from '#api/plan';
import type { TestApp } from '#app/testing/start-app';
import { LoginService } from '#core/contracts/login-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { MedicationService } from '#core/contracts/medication-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { isPlanMedicationDetails } from '#core/models/plans/plan-details';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { BackendSession } from '#core/services/backend-session';

/** Bello's medications: with instructions and an active plan, and with the dosage database and no plan. */
export const WITH_PLAN = 'Metamizole 500 mg';
export const WITH_DATABASE = 'Metamizole 500 mg, reserve pack';

/** Fields of application in the dosage database. */
export const PAIN_AFTER_SURGERY = '00000091-0000-4000-8000-000000000001';
export const JOINT_PAIN = '00000091-0000-4000-8000-000000000002';

/** Gives the medication another plan on a device of its own: the app learns of it only when it loads the plans. */
export function replacePlanElsewhere(
  group: MedicationPlansGroup,
  { amount = 1, dates, planId }: { amount?: number; dates?: readonly Date[]; planId?: string } = {},
): Promise<PlanDto> {
  const { name, typeId, assignments, additionalDetails } = group.plans[0];
  const doses = dates ?? assignments.map(({ date }) => date).filter((date) => date > new Date());
  const body = {
    name,
    typeId,
    appointmentAfterEnd: true,
    assignments: doses.map((date) => ({
      dateUtc: date.toISOString(),
      name,
      typeId: AssignmentType.Medication,
    })),
    details: additionalDetails.map((detail) => ({
      ...detail,
      ...(isPlanMedicationDetails(detail) && { amount }),
    })),
  };
  const { apiVersion } = TestBed.inject(BackendSession);
  const token = TestBed.inject(LoginService).getToken();
  const plans = TestBed.inject(PlanBackendService);
  return firstValueFrom(
    planId
      ? plans.updatePlan(body, apiVersion, token, planId)
      : plans.createPlan(body, apiVersion, token),
  );
}

/** One of Bello's medications with its plans, as the backend has them now. */
export async function loadGroup(
  app: TestApp,
  name: string,
  changes: Partial<MedicationDto> = {},
): Promise<MedicationPlansGroup> {
  const patient = await app.patient('Bello');
  const medications = await firstValueFrom(
    TestBed.inject(MedicationService).getMedicationsByPatientIds([patient.patientId ?? '']),
  );
  const medication = { ...medications.filter((one) => one.text === name)[0], ...changes };
  const known = {
    patients: [patient],
    medications: [medication],
    veterinarians: await TestBed.inject(VeterinarianService).getVeterinariansById([
      medication.veterinarianId,
    ]),
  };
  const plans = await TestBed.inject(MedicationPlanService).getMedicationPlansByMedicationIds(
    [medication.id],
    true,
    known,
  );
  return MedicationPlansGroup.create(plans, known);
}
