import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { ANY_ID, refuse, setFaults } from '#api/testing/demo-world';
import { dialog, field, NOT_SAVED } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { PatientService } from '#core/contracts/patient-service';
import { PatientModel } from '#core/models/patients/patient-model';
import { DefaultPatientService } from '#core/services/patients/default-patient-service';
import PrimaryAndEmergencyVeterinarianDialogComponent from '../practices/primary-and-emergency-veterinarian-dialog';
import PatientDetailsDialogComponent from './patient-details-dialog';

describe('patient details dialog', () => {
  const EXTENDED_DATA_REFUSED = {
    failingPath: '/api/patient/extended-medical-data',
    failingStatus: 400,
  };

  const details = dialog('Pet details');
  const button = (dialogName: string, name: string) =>
    dialog(dialogName).getByRole('button', { name, exact: true });
  const edit = (section: string) => button('Pet details', `${section}: Edit`).click();

  async function submit(dialogName: string, action: string): Promise<void> {
    await button(dialogName, action).click();
    await expect.element(dialog(dialogName)).not.toBeInTheDocument();
  }

  async function openDetails(name = 'Bello', faults = {}) {
    const app = await startApp();
    const patient = await app.patient(name);
    await setFaults(faults);
    app.openDialog(PatientDetailsDialogComponent, { patient });
    const [service, id] = [TestBed.inject(PatientService), patient.patientId ?? ''];
    return {
      app,
      patient,
      storedLists: () => service.getPatientExtendedMedicalData(id),
      storedPractices: () => service.getPrimaryAndEmergencyVeterinarians(id),
    };
  }

  it.each(['Bello', 'Downland flock'])(
    'renaming %s changes nothing else, nor what another device has saved meanwhile',
    async (name) => {
      const { app, patient } = await openDetails(name);
      await edit('Basic details');
      await expect.element(field('Name')).toHaveValue(name);
      const elsewhere = PatientModel.copyFrom(patient);
      const { animalSpecificData: animal, livestockSpecificData: group } = elsewhere;
      Object.assign(elsewhere, { name: 'Elsewhere', breedId: null, breedText: 'Mixed' });
      if (animal) Object.assign(animal, { chipNo: '276098100000042', dateOfBirth: null });
      if (group) Object.assign(group, { sizeOfStock: 41, averageDateOfBirth: null });
      await TestBed.inject(PatientService).update(elsewhere);

      await field('Name').fill('Renamed');
      await refuse('/api/patient');
      await button('Basic details', 'Save').click();
      await expect.element(dialog('Basic details').getByText(NOT_SAVED)).toBeVisible();
      await setFaults({});
      await submit('Basic details', 'Save');
      await expect.element(details.getByText('Renamed')).toBeVisible();
      const expected = { ...elsewhere, name: 'Renamed', breedResourceKey: null };
      expect(await app.patient('Renamed')).toEqual(expected);
    },
  );

  describe('after the practice has changed the record', () => {
    /** Opens the details, and stores a change that is not announced to them. */
    async function openOutdated(change: (practice: PatientService, id: string) => Promise<void>) {
      const opened = await openDetails();
      await expect.element(details.getByText('Spain, Asturias')).toBeVisible();
      const practice = TestBed.runInInjectionContext(() => new DefaultPatientService());
      await change(practice, opened.patient.patientId ?? '');
      return opened;
    }

    it.each(['Notes', 'Stays abroad'])('keeps its entries in an open form: %s', async (name) => {
      const { storedLists } = await openOutdated(async (practice, id) => {
        await edit(name);
        await expect.element(button(name, 'Delete').first()).toBeVisible();
        const { notes, nonDomesticTravels } = await practice.getPatientExtendedMedicalData(id);
        await practice.saveExtendedMedicalData({
          patientId: id,
          notes: [...notes, { ...notes[0], id: ANY_ID, text: 'Bites when nervous' }],
          nonDomesticTravels: [
            ...nonDomesticTravels,
            { ...nonDomesticTravels[0], id: ANY_ID, regionText: 'Crete', sortOrder: 3 },
          ],
        });
      });
      const before = await storedLists();
      await button(name, 'Delete').first().click();
      await submit(name, 'Save');
      await expect.element(details.getByText('Bites when nervous')).toBeVisible();
      const { notes, nonDomesticTravels } = await storedLists();
      expect(notes.map(({ text }) => text)).toContain('Bites when nervous');
      expect(nonDomesticTravels.map(({ regionText }) => regionText)).toContain('Crete');
      expect(notes.length + nonDomesticTravels.length).toBe(
        before.notes.length + before.nonDomesticTravels.length - 1,
      );
    });

    it('keeps the other list of practices in an open form', async () => {
      const choice = button('Regular practice', 'Park Veterinary Practice');
      const { storedPractices } = await openOutdated(async (practice, id) => {
        await edit('Regular practice');
        await expect.element(choice).toBeVisible();
        const chosen = await practice.getPrimaryAndEmergencyVeterinarians(id);
        const emergency = [...chosen.primary, ...chosen.emergency];
        await practice.savePrimaryAndEmergencyVeterinarians({ ...chosen, emergency });
      });
      const before = await storedPractices();
      await choice.click();
      await submit('Regular practice', 'Done');
      expect(await storedPractices()).toMatchObject({ primary: [], emergency: before.emergency });
    });

    it.each([
      ['Basic details', 'Save', '/api/patient'],
      ['Notes', 'Save', '/api/patient/extended-medical-data'],
      ['Stays abroad', 'Save', '/api/patient/extended-medical-data'],
      ['Regular practice', 'Done', '/api/patient/primary-and-emergency-veterinarians'],
    ] as const)(
      'offers a retry when "%s" cannot be read for the edit',
      async (name, action, path) => {
        await openOutdated(() => refuse(path));
        await edit(name);
        await expect.element(dialog(name).getByText(/couldn’t load/)).toBeVisible();
        await expect.element(button(name, action)).toBeDisabled();
        await setFaults({});
        await button(name, 'Try again').click();
        await expect.element(button(name, action)).toBeEnabled();
      },
    );
  });

  it('offers no list to edit until everything is loaded', async () => {
    await openDetails('Bello', EXTENDED_DATA_REFUSED);
    await expect.element(details.getByText(/couldn’t load/)).toBeVisible();
    expect(details.getByRole('button', { name: /: Edit$/ }).elements()).toHaveLength(1);
    await setFaults({});
    await button('Pet details', 'Try again').click();
    await expect.element(details.getByText('Spain, Asturias')).toBeVisible();
  });

  it('puts a new stay last after a deletion, and keeps the notes', async () => {
    const { storedLists } = await openDetails();
    const before = await storedLists();
    await edit('Stays abroad');
    await button('Stays abroad', 'Delete').first().click();
    await button('Stays abroad', 'Add a stay abroad').click();
    await expect.element(button('Add a stay abroad', 'Add')).toBeDisabled();
    await field('Country').click();
    await dialog('Country').getByText('Belgium').click();
    await field('From').fill('02/03/2024');
    await field('Region').fill('<b>Ardennes</b>');
    await submit('Add a stay abroad', 'Add');
    await submit('Stays abroad', 'Save');

    await expect.element(details.getByText('Belgium, <b>Ardennes</b>')).toBeVisible();
    await expect.element(details.getByText('Since 02/03/2024')).toBeVisible();
    const { nonDomesticTravels, notes } = await storedLists();
    expect(nonDomesticTravels).toMatchObject([
      { regionText: 'Brittany', sortOrder: 2 },
      { regionText: '<b>Ardennes</b>', sortOrder: 3 },
    ]);
    expect(notes).toEqual(expect.arrayContaining(before.notes));
  });

  it('changes only the edited field of a stay', async () => {
    const { storedLists } = await openDetails();
    const [first, second] = (await storedLists()).nonDomesticTravels;
    await edit('Stays abroad');
    await button('Stays abroad', 'Edit').first().click();
    await field('Region').fill('Galicia');
    await submit('Edit stay abroad', 'Apply');
    await submit('Stays abroad', 'Save');
    expect((await storedLists()).nonDomesticTravels).toEqual([
      { ...first, regionText: 'Galicia' },
      second,
    ]);
  });

  it('keeps edited notes in their dialog until they are stored, the newest first', async () => {
    const { storedLists } = await openDetails();
    const before = await storedLists();
    await edit('Notes');
    await button('Notes', 'Edit').last().click();
    await field('Notes').fill('Takes the lift now');
    await submit('Edit note', 'Apply');
    await button('Notes', 'Add note').click();
    await expect.element(button('Add note', 'Add')).toBeDisabled();
    await field('Notes').fill('Weighs <i>less');
    await submit('Add note', 'Add');

    await setFaults(EXTENDED_DATA_REFUSED);
    await button('Notes', 'Save').click();
    await expect.element(page.getByText(/couldn’t save/)).toBeVisible();
    expect(page.getByText('Weighs <i>less').elements()).toHaveLength(1);

    await setFaults({});
    await submit('Notes', 'Save');
    await expect.element(details.getByText('Weighs <i>less')).toBeVisible();
    const { notes, nonDomesticTravels } = await storedLists();
    expect(notes).toMatchObject([
      { text: 'Weighs <i>less' },
      before.notes[1],
      { ...before.notes[0], text: 'Takes the lift now' },
    ]);
    expect(nonDomesticTravels).toEqual(before.nonDomesticTravels);
  });

  it('forgets a deletion that was abandoned', async () => {
    await openDetails();
    await edit('Notes');
    await button('Notes', 'Delete').first().click();
    await submit('Notes', 'Close');
    await expect.element(details.getByText(/liver sausage/)).toBeVisible();
  });

  it('saves one list of practices and keeps the other', async () => {
    const { storedPractices } = await openDetails();
    const before = await storedPractices();
    await edit('Regular practice');
    await button('Regular practice', 'Park Veterinary Practice').click();
    await submit('Regular practice', 'Done');
    await expect.element(details.getByText('No regular practice chosen yet')).toBeVisible();
    expect(await storedPractices()).toMatchObject({ primary: [], emergency: before.emergency });

    await edit('In an emergency');
    await button('Emergency practice', 'Park Veterinary Practice').click();
    await submit('Emergency practice', 'Done');
    expect(await storedPractices()).toMatchObject({
      primary: [],
      emergency: [...before.emergency, ...before.primary],
    });
  });

  it('says where practices come from while there is none to choose', async () => {
    const app = await startApp('sanne@example.org');
    const { patientId } = await app.patient('Pip');
    const inputs = { patientId: patientId ?? '', showPrimary: true };
    app.openDialog(PrimaryAndEmergencyVeterinarianDialogComponent, inputs);
    await expect.element(page.getByText('Nog geen dierenartspraktijk gekoppeld')).toBeVisible();
  });
});
