/*
 * Drives the view of the medical data, the editor opened from it and the form for a single entry
 * in a real browser, on top of a demo backend. Each test starts with open(), which starts the app,
 * reads the record, lets the test change data or faults, and only then shows the view. Edits pass
 * from the form to the editor with "Apply" and to the backend with "Save", after which save()
 * reads the record again. Comparing that result with the record from open() shows what changed and
 * also what must not have changed.
 */
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { page } from 'vitest/browser';
import { PatientBackendService } from '#api/patient';
import type { MedicalData } from '#api/patient-records';
import { provideAnotherSystem } from '#api/testing/demo-backend';
import { ANY_ID, refuse, setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { MedicationService } from '#core/contracts/medication-service';
import { PatientService } from '#core/contracts/patient-service';
import MedicalDataShowDialogComponent from './medical-data-show-dialog';

describe('medical data', () => {
  // Passed to setFaults to make requests for the record fail; the test for lost answers spreads it
  // and replaces the status.
  const REFUSAL = { failingPath: '/api/patient/medical-data', failingStatus: 400 };
  const view = page.getByRole('dialog', { name: 'Medical data' });
  const editor = page.getByRole('dialog', { name: 'What a vet should know' });
  // Matches both titles of the form, so the same locators serve new and existing entries.
  const form = page.getByRole('dialog', { name: /^(Add|Edit) / });
  const apply = form.getByRole('button', { name: 'Apply' });
  const field = (name: string) => form.getByRole('textbox', { name });
  const section = (name: string) => editor.getByRole('region', { name });
  const add = (name: string) => section(name).getByRole('button', { name: 'Add entry' }).click();
  // Looks for the button inside the group named after the entry, since every entry has buttons
  // with the same names.
  const press = (name: string, entry: string | RegExp) =>
    editor.getByRole('group', { name: entry }).getByRole('button', { name }).click();
  const edit = () => view.getByRole('button', { name: 'What a vet should know: Edit' }).click();
  // Assigned by open(), because the patient's id is known only then; save() therefore needs open()
  // first.
  let stored: () => Promise<MedicalData>;

  /** Opens the view, and gives the record as it was before. */
  async function open(
    name: string,
    prepare?: (data: MedicalData) => unknown,
    providers: Provider[] = [],
  ): Promise<MedicalData> {
    const app = await startApp(undefined, providers);
    const patientId = (await app.patient(name)).patientId ?? '';
    stored = () => TestBed.inject(PatientService).getPatientMedicalData(patientId);
    const before = await stored();
    // Runs between the first read and the opening of the dialog, so faults set here hit the
    // dialog's own load but not the record in `before`.
    await prepare?.(before);
    app.openDialog(MedicalDataShowDialogComponent, { patientId });
    return before;
  }

  async function save(): Promise<MedicalData> {
    await editor.getByRole('button', { name: 'Save' }).click();
    // The editor closes after the update, so waiting for it keeps the following read from
    // overtaking the save.
    await expect.element(editor).not.toBeInTheDocument();
    return stored();
  }

  it('shows no section as empty when the record could not be loaded', async () => {
    await open('Bello', () => setFaults(REFUSAL));
    await expect.element(view.getByRole('alert')).toBeVisible();
    // A failed load must not look like an empty record, or a vet could take it that the animal has
    // no allergies.
    await expect.element(view.getByText('Nothing entered yet')).not.toBeInTheDocument();
    await setFaults({});
    await view.getByRole('button', { name: 'Try again' }).click();
    await expect.element(view.getByText('DEA 1.1 positive')).toBeVisible();
  });

  it('names each active medication once, entered or not', async () => {
    await open('Bello', async ({ patientId }) => {
      const service = TestBed.inject(MedicationService);
      const active = await firstValueFrom(service.getActiveMedications(patientId));
      // The copies differ from the originals in id and in a leading space, so they can be
      // recognised only by their normalised name.
      const packages = active.map((one) => ({ ...one, id: ANY_ID, text: ` ${one.text}` }));
      vi.spyOn(service, 'getActiveMedications').mockReturnValue(of([...active, ...packages]));
    });
    // Waits until the active medications have arrived; elements() below counts at once and does
    // not retry.
    await expect.element(view.getByText('twice a day, by mouth')).toBeVisible();
    expect(view.getByText('Amoxicillin 250 mg').elements()).toHaveLength(1);
    // Metamizole is also an entry of the record, so this one checks the active list against the
    // record, not just against itself.
    expect(view.getByText('Metamizole 500 mg').elements()).toHaveLength(1);
  });

  it('does not say that an animal gets nothing when nobody knows', async () => {
    // Only the active medications fail while the record itself loads, so the medication section
    // has no entries but must not claim that there are none.
    await open('Mimi', ({ patientId }) => refuse(`/api/patient/${patientId}/medications/active`));
    await expect.element(view.getByRole('alert')).toBeVisible();
    // nth counts from zero, so this is the fourth note of its kind.
    const noMedication = view.getByText('Nothing entered yet').nth(3);
    await expect.element(noMedication).not.toBeVisible();
    await setFaults({});
    await view.getByRole('button', { name: 'Try again' }).click();
    await expect.element(noMedication).toBeVisible();
  });

  it('shows surgeries newest first and undated ones last, and a missing list as empty', async () => {
    await open('Bello', (data) => {
      // The notes double as the id, which keeps the three copies of one surgery distinct. Their
      // markup must appear as typed: if it were rendered, the tags would be missing from the text.
      const surgery = (notes: string, timeStampUtc: string) => ({
        ...data.surgeries[0],
        id: notes,
        notes,
        timeStampUtc,
      });
      // Old, undated, new: neither this order nor its reverse is the expected one, so the test
      // passes only if the list is really sorted.
      const surgeries = [
        surgery('<b>old</b>', '2020-01-10T20:00:00.000Z'),
        surgery('<b>undated</b>', ''),
        surgery('<b>new</b>', '2024-05-01T20:00:00.000Z'),
      ];
      // The cast gets an absent list past the type. The answer is replaced at the backend service,
      // below PatientService, so the handling of the gap there is tested as well.
      const answer = { ...data, surgeries, bloodTransfusions: undefined as never };
      vi.spyOn(TestBed.inject(PatientBackendService), 'getMedicalData').mockReturnValue(of(answer));
    });
    await expect.element(view.getByText('Nothing entered yet')).toBeVisible();
    expect(
      view
        .getByText(/<b>/)
        .elements()
        .map(({ textContent }) => textContent),
    ).toEqual(['01/05/2024 <b>new</b>', '10/01/2020 <b>old</b>', '<b>undated</b>']);
  });

  it('stores a chosen item as a reference and anything else as typed', async () => {
    await open('Mimi');
    await edit();
    await add('Intolerances and allergies');
    await expect.element(apply).toBeDisabled();
    // Typed in lower case, yet it must find the item of the list, as the reference and the null
    // customText below show.
    await field('Intolerance or allergy').fill('latex');
    // The item is already filled in, so only the 1025 characters of the notes can keep the button
    // disabled.
    await field('Notes').fill('x'.repeat(1025));
    await expect.element(apply).toBeDisabled();
    await field('Notes').fill('Gloves');
    await apply.click();
    await add('Medication');
    await field('Medication').fill('Salmon oil');
    await apply.click();

    const { intolerancesOrAllergies, medicationInformation } = await save();
    // New entries go to the end of their list, without a sort order. The exact comparison also
    // rules out extra fields.
    expect(intolerancesOrAllergies.at(-1)).toEqual({
      id: expect.any(String),
      intoleranceOrAllergyId: expect.any(String),
      intoleranceOrAllergyResourceKey: expect.stringMatching(/latex/i),
      customText: null,
      notes: 'Gloves',
      sortOrder: null,
    });
    // No item matches this name, so the text is kept and both reference fields stay null. The
    // array must match in length too, so this is the only medication.
    expect(medicationInformation).toMatchObject([
      { medicationId: null, medicationText: null, customText: 'Salmon oil' },
    ]);
    await expect.element(view.getByText('Salmon oil')).toBeVisible();
  });

  it('changes only what was edited, also when the medications cannot be loaded', async () => {
    // Without the list of medications, an existing reference cannot be looked up again; it must
    // survive an edit of the notes all the same.
    const before = await open('Bello', () => refuse('/api/medication*'));
    await edit();
    await press('Edit', /Metamizole/);
    await field('Notes').fill('After meals');
    await apply.click();
    // Opened and applied without a change, which must leave the transfusion exactly as it was.
    await press('Edit', /Donor blood/);
    await apply.click();
    await press('Delete', 'Oat shampoo');

    const [painkiller, ...others] = before.medicationInformation;
    // Everything is compared with the earlier record, so any unintended change fails. The shampoo
    // was the second intolerance, hence slice(0, 1).
    expect({ ...(await save()) }).toEqual({
      ...before,
      intolerancesOrAllergies: before.intolerancesOrAllergies.slice(0, 1),
      medicationInformation: [{ ...painkiller, notes: 'After meals' }, ...others],
    });
  });

  it('keeps what another device has saved while the form was open', async () => {
    const before = await open('Bello');
    // The view must have loaded before the fault is set, so that the fault hits only the editor,
    // which loads the record for itself.
    await expect.element(view.getByText('Oat shampoo')).toBeVisible();
    await setFaults(REFUSAL);
    await edit();
    await expect.element(editor.getByText(/couldn’t load/)).toBeVisible();
    // Saving without a loaded record could overwrite data that the editor has never seen.
    await expect.element(editor.getByRole('button', { name: 'Save' })).toBeDisabled();
    await setFaults({});
    await editor.getByRole('button', { name: 'Try again' }).click();
    await press('Delete', 'Oat shampoo');

    const [first, shampoo] = before.intolerancesOrAllergies;
    const allergy = { ...first, id: ANY_ID, notes: 'Penicillin!' };
    // The other device both adds an allergy and removes the blood group, so additions and removals
    // must each survive the save.
    const elsewhere = {
      ...before,
      bloodGroup: undefined,
      intolerancesOrAllergies: [first, shampoo, allergy],
    };
    await TestBed.inject(PatientService).updateMedicalData(elsewhere);
    // The deletion is applied to the record as it is stored now: of first, shampoo and the new
    // allergy, only the shampoo goes.
    expect({ ...(await save()) }).toEqual({
      ...elsewhere,
      intolerancesOrAllergies: [first, allergy],
    });
    await expect.element(view.getByText('Penicillin!')).toBeVisible();
  });

  it('stores a new entry once after lost answers, also if the backend adds fields', async () => {
    const before = await open('Bello', undefined, [provideAnotherSystem()]);
    await edit();
    await add('Intolerances and allergies');
    await field('Intolerance or allergy').fill('Penicilin');
    await apply.click();
    // In each round the save is answered with an error although it was carried out, and the entry
    // is then renamed. The backend thus already holds "Penicilin" and later "Penicillin" when the
    // next save comes.
    for (const typed of ['Penicillin', 'Penicillin G']) {
      await setFaults({ ...REFUSAL, failingStatus: 504, lostAnswers: 1 });
      await editor.getByRole('button', { name: 'Save' }).click();
      await expect.element(editor.getByRole('alert')).toBeVisible();
      // The pattern fits all the spellings that the entry has in turn.
      await press('Edit', /^Penicil/);
      await field('Intolerance or allergy').fill(typed);
      await apply.click();
    }
    const names = (await save()).intolerancesOrAllergies.map(({ customText }) => customText);
    // Three saves of one new entry may add one entry only, with the text typed last.
    expect(names).toHaveLength(before.intolerancesOrAllergies.length + 1);
    expect(names.at(-1)).toBe('Penicillin G');
  });

  it('drops the reference of a surgery that is typed over, and moves it to its new date', async () => {
    const [newer, older] = (await open('Bello')).surgeries;
    await edit();
    // The first button belongs to the newer surgery, as the list is sorted newest first.
    await section('Operations').getByRole('button', { name: 'Edit' }).first().click();
    await field('Operation').fill('Dewclaw');
    // Earlier than the other surgery, so the edited one has to move from first to last place.
    await field('Date').fill('03/02/2001');
    await apply.click();
    const { surgeries } = await save();
    // The id stays, so it is still the same entry, while both reference fields are cleared in
    // favour of the typed text.
    expect(surgeries).toMatchObject([
      older,
      { id: newer.id, surgeryId: null, surgeryResourceKey: null, customText: 'Dewclaw' },
    ]);
    await expect.element(view.getByText('03/02/2001 Two molars.')).toBeVisible();
  });

  // A known species limits the list to its own groups; for one that is not known, the groups of
  // all species are offered.
  it.each([
    ['Cat', false],
    ['Unicorn', true],
  ])('offers the blood groups of the donor species %s', async (species, offersAll) => {
    await open('Bello');
    await edit();
    await add('Blood transfusions');
    await field('Donor species').fill(species);
    const list = page.getByRole('dialog', { name: 'Blood type' });
    // The list is fixed when it opens, so it is opened again until the answer has arrived.
    await vi.waitFor(async () => {
      // The form has two choices, and the last button belongs to the blood group.
      await form
        .getByRole('button', { name: /choose/i })
        .last()
        .click();
      await expect.element(list.getByText('AB', { exact: true })).toBeVisible();
      // query() answers at once, with null if there is no such element, so an absent group costs
      // no waiting time.
      const offersDogs = !!list.getByText('DEA 4').query();
      // Choosing an item closes the list before the check that may fail, so the next attempt can
      // open it afresh.
      await list.getByText('AB', { exact: true }).click();
      expect(offersDogs).toBe(offersAll);
    }, 30_000);
    // Species and blood group are filled in, but an entry of a dated list also needs its date.
    await expect.element(apply).toBeDisabled();
    await field('Date').fill('03/02/2001');
    await apply.click();
    await expect.element(editor.getByText('Donor blood: AB')).toBeVisible();
  });

  // A group of dogs is stored as a reference, one that dogs do not have is stored as typed, and an
  // emptied field removes the blood group.
  it.each([
    ['DEA 4', expect.objectContaining({ bloodGroupId: expect.any(String), customText: null })],
    ['AB', expect.objectContaining({ bloodGroupId: null, customText: 'AB' })],
    ['', undefined],
  ])('stores the blood group "%s" of a dog', async (typed, expected) => {
    await open('Bello');
    await edit();
    const bloodGroup = section('Blood type').getByRole('textbox');
    // Waits for the loaded value, so that it cannot arrive after the new text and replace it.
    await expect.element(bloodGroup).toHaveValue('DEA 1.1 positive');
    await bloodGroup.fill(typed);
    expect((await save()).bloodGroup).toEqual(expected);
  });

  it('keeps a refused draft in the editor, and forgets it when the editor is closed', async () => {
    await open('Bello');
    await edit();
    await press('Delete', 'Oat shampoo');
    await setFaults(REFUSAL);
    await editor.getByRole('button', { name: 'Save' }).click();
    await expect.element(editor.getByRole('alert')).toBeVisible();
    // The refused save leaves the editor open with the deletion still in it, ready for another
    // attempt.
    await expect.element(editor.getByText('Oat shampoo')).not.toBeInTheDocument();
    await editor.getByRole('button', { name: 'Close' }).click();
    // The view takes over a record only after a successful update, so the refused deletion never
    // reached it.
    await expect.element(view.getByText('Oat shampoo')).toBeVisible();
  });
});
