import type { PlanModel } from '#core/models/plans/plan-model';
import type { LanguageService } from '#i18n/language-service';

/** Says how many treatments or tasks a plan has. */
export function assignmentCountText(plan: PlanModel, languageService: LanguageService): string {
  return languageService.translate(
    plan.isTreatmentPlan()
      ? 'kalmio.ui.dashboard.treatment-plan.details.treatment-count'
      : 'kalmio.ui.dashboard.treatment-plan.details.therapy-count',
    [{ name: 'NumberOfTreatments', text: String(plan.getAssignments().length) }],
  );
}
