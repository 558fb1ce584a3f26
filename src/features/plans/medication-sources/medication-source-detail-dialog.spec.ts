/*
 * Runs the document dialog inside the started app and compares its definition rows as plain text.
 * The cases on directions and on animals go through openSourceOf, which takes a medication from
 * the service and follows its firstSeen id to the document. The other two pass ANY_ID: one has the
 * backend's answer replaced by a spy, the other leaves it alone so that loading fails.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { page } from 'vitest/browser';
import {
  MedicationBackendService,
  type MedicationDto,
  type MedicationSourceDetailsDto,
} from '#api/medication';
import { ANY_ID } from '#api/testing/demo-world';
import { button, dialog } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { Culture } from '#base/culture';
import { MedicationService } from '#core/contracts/medication-service';
import { LanguageService } from '#i18n/language-service';
import { day, wordsOf } from '../testing/plan-screens';
import MedicationSourceDetailDialogComponent from './medication-source-detail-dialog';

describe('medication document', () => {
  // Reads the page anew on every call, so that expect.poll can repeat it until the dialog has
  // loaded.
  const rows = () => [...document.querySelectorAll('kui-definition-list-item')].map(wordsOf);

  /** Opens the document in which the medication was first seen. */
  async function openSourceOf(name: string): Promise<void> {
    const app = await startApp();
    const medications = await firstValueFrom(TestBed.inject(MedicationService).getMedications());
    // A name that no medication starts with gives undefined here and no error, so a changed demo
    // world shows up only later, when the expected rows stay away.
    const medicationSourceId = medications.find(({ text }) => text.startsWith(name))?.firstSeen?.id;
    app.openDialog(MedicationSourceDetailDialogComponent, { medicationSourceId });
  }

  it('shows the directions, with the start in the practice’s zone, and opens its file', async () => {
    await openSourceOf('Amoxicillin');
    // Only the last five rows are compared; what the document lists before Amoxicillin does not
    // matter here.
    await expect
      .poll(() => rows().slice(-5))
      .toEqual([
        `${day(-2)} Amoxicillin 250 mg`,
        'Package contents 14 tablets',
        // Six in the evening on the device is after midnight at the practice.
        `Duration and start 7 days from ${day(-1)}`,
        'Dosage twice a day, by mouth',
        'Remarks Give all tablets, even when Bello seems well again.',
      ]);
    // Checked after the rows have appeared, since before that the words would be missing simply
    // because nothing is loaded.
    await expect.element(page.getByText(/already included/)).not.toBeInTheDocument();
    await button('Open PDF').click();
    await expect.element(dialog('Prescription')).toBeVisible();
  });

  it('writes amounts as the culture does, and texts as they are', async () => {
    const app = await startApp();
    const all = await firstValueFrom(TestBed.inject(MedicationService).getMedications());
    // The demo data has to hold a medication with usage instructions. The cast hides an undefined,
    // which would throw in the mapping below.
    const medication = all.find(({ usageInstructions }) => usageInstructions) as MedicationDto;
    // 0.1 + 0.2 is 0.30000000000000004 in floating point and has to come out as 0,3, while 1.125
    // keeps its three decimals. The third amount is a string, so its point stays even in German.
    const medications = [0.1 + 0.2, 1.125, '1.5 to 2'].map((amount) => ({
      ...medication,
      usageInstructions: { ...medication.usageInstructions, amount, unit: 'ml' },
    }));
    const source = { medicationSource: medication.firstSeen, medications };
    // Spy and culture are both set before the dialog opens, so that its first load already meets
    // them.
    vi.spyOn(TestBed.inject(MedicationBackendService), 'getSources').mockReturnValue(
      of([source as MedicationSourceDetailsDto]),
    );
    await TestBed.inject(LanguageService).setCulture(Culture.de_DE);
    app.openDialog(MedicationSourceDetailDialogComponent, { medicationSourceId: ANY_ID });
    await expect
      .poll(() => rows().filter((row) => row.endsWith(' ml')))
      .toEqual(['Packungsinhalt 0,3 ml', 'Packungsinhalt 1,125 ml', 'Packungsinhalt 1.5 to 2 ml']);
  });

  // The whole list is compared, without a slice, so any extra row with directions would fail the
  // test, as would a swapped order.
  it('shows only day and name for medications without directions, by animal', async () => {
    await openSourceOf('Ivermectin');
    await expect
      .poll(rows)
      .toEqual([expect.stringContaining('Maropitant'), expect.stringContaining('Ivermectin')]);
  });

  it('says that a document which is gone could not be loaded', async () => {
    const app = await startApp();
    app.openDialog(MedicationSourceDetailDialogComponent, { medicationSourceId: ANY_ID });
    await expect.element(page.getByRole('alert')).toBeVisible();
  });
});
