import { MedicationNoteType } from '#api/enumerations';
import { MedicationDispensing } from '#core/models/type-identifiers/medication-dispensing';
import { MedicationSourceType } from '#core/models/type-identifiers/medication-source-type';
import { atTime } from '../world/clock.ts';
import { METAMIZOLE_TABLETS } from '../world/dosage-database.ts';
import { MedicationId, OwnerId, PatientId, PracticeId } from '../world/identifiers.ts';
import { addMedicationSource, type MedicationDraft } from '../world/medications.ts';
import type { World } from '../world/world.ts';

const anna = { id: OwnerId.anna };
const jonas = { id: OwnerId.jonas };

export function addDemoMedications(world: World): void {
  const atPark = { veterinarianId: PracticeId.park };
  const bello = { ...atPark, patientId: PatientId.bello };
  const painkiller: MedicationDraft = {
    ...bello,
    id: MedicationId.painkiller,
    text: 'Metamizole 500 mg',
    medicationTypeId: MedicationDispensing.HandedToCustomer,
    treatmentDateUtc: atTime(-2, 10, 30),
    amount: 15,
    unit: 'tablets',
    usageInstructions: {
      startUtc: atTime(-2, 10, 30),
      durationOfAdministration: '5 days',
      frequencyOfAdministration: 'three times a day',
      routeOfAdministration: 'by mouth, with a little food',
      amount: 15,
      unit: 'tablets',
    },
    remarks: 'Please call us if Bello vomits or does not want to eat.',
    notes: [
      { type: MedicationNoteType.Internal, text: 'Owner asked for a smaller package.' },
      { type: MedicationNoteType.External, text: 'Keep the tablets in a dry place.' },
    ],
    lumoProductId: METAMIZOLE_TABLETS,
  };
  const antibiotic: MedicationDraft = {
    ...bello,
    id: MedicationId.antibiotic,
    text: 'Amoxicillin 250 mg',
    medicationTypeId: MedicationDispensing.Prescription,
    treatmentDateUtc: atTime(-2, 10, 30),
    amount: 14,
    unit: 'tablets',
    usageInstructions: {
      startUtc: atTime(-2, 18),
      durationOfAdministration: '7 days',
      frequencyOfAdministration: 'twice a day',
      routeOfAdministration: 'by mouth',
      amount: 14,
      unit: 'tablets',
    },
    remarks: 'Give all tablets, even when Bello seems well again.',
  };

  addMedicationSource(world, anna, {
    ...atPark,
    medicationSourceTypeId: MedicationSourceType.Prescription,
    createdUtc: atTime(-2, 10, 45),
    paper: {
      headline: 'Prescription',
      lines: ['For: Bello', '', 'Metamizole 500 mg\t15', 'Amoxicillin 250 mg\t14'],
    },
    medications: [painkiller, antibiotic],
    attachedMessage: {
      subject: 'Get well soon, Bello',
      body: 'The pharmacy next to our practice has both medications in stock.',
    },
  });
  addMedicationSource(world, anna, {
    ...atPark,
    medicationSourceTypeId: MedicationSourceType.UsageInstruction,
    createdUtc: atTime(-1, 9),
    paper: {
      headline: 'How to give Metamizole',
      lines: ['For: Bello', '', 'One tablet every 8 hours, by mouth, with a little food.'],
    },
    medications: [painkiller],
  });
  addMedicationSource(world, anna, {
    ...atPark,
    medicationSourceTypeId: MedicationSourceType.Logbook,
    createdUtc: atTime(-45, 15),
    paper: {
      headline: 'Application and dispensing record',
      lines: ['Ivermectin 10 mg/ml, flock of 40\t32 ml', 'Maropitant 10 mg/ml, Bello\t3 ml'],
    },
    medications: [
      {
        ...atPark,
        id: MedicationId.sheepWormer,
        patientId: PatientId.sheep,
        text: 'Ivermectin 10 mg/ml, solution for injection',
        medicationTypeId: MedicationDispensing.AdministeredOnSite,
        treatmentDateUtc: atTime(-45, 14),
        amount: 32,
        unit: 'ml',
        remarks: 'Withdrawal period for meat: 28 days.',
      },
      {
        ...bello,
        id: MedicationId.appliedOnSite,
        text: 'Maropitant 10 mg/ml, solution for injection',
        medicationTypeId: MedicationDispensing.AdministeredOnSite,
        treatmentDateUtc: atTime(-45, 14, 30),
        amount: 3,
        unit: 'ml',
      },
    ],
  });
  addMedicationSource(world, anna, {
    ...atPark,
    medicationSourceTypeId: MedicationSourceType.UsageInstructionLabel,
    createdUtc: atTime(-60, 11),
    paper: { headline: 'Prednisolone 5 mg', lines: ['For: Bello', 'One tablet in the morning.'] },
    medications: [
      {
        ...bello,
        id: MedicationId.concluded,
        text: 'Prednisolone 5 mg',
        medicationTypeId: MedicationDispensing.HandedToCustomer,
        treatmentDateUtc: atTime(-60, 10),
        amount: 10,
        unit: 'tablets',
      },
      {
        ...atPark,
        id: MedicationId.catPainkiller,
        patientId: PatientId.mimi,
        text: 'Metamizole 500 mg',
        medicationTypeId: MedicationDispensing.HandedToCustomer,
        treatmentDateUtc: atTime(-60, 10),
        amount: 5,
        unit: 'tablets',
        lumoProductId: METAMIZOLE_TABLETS,
      },
      {
        ...bello,
        id: MedicationId.reservePainkiller,
        text: 'Metamizole 500 mg, reserve pack',
        medicationTypeId: MedicationDispensing.HandedToCustomer,
        treatmentDateUtc: atTime(-60, 10),
        amount: 15,
        unit: 'tablets',
        lumoProductId: METAMIZOLE_TABLETS,
      },
    ],
  });
  const atLinden = { veterinarianId: PracticeId.linden };
  addMedicationSource(world, jonas, {
    ...atLinden,
    medicationSourceTypeId: MedicationSourceType.Prescription,
    createdUtc: atTime(-5, 16),
    paper: { headline: 'Rezept', lines: ['Für: Luna', '', 'Carprofen 50 mg, Kautabletten\t20'] },
    medications: [
      {
        ...atLinden,
        id: MedicationId.jointPainkiller,
        patientId: PatientId.luna,
        text: 'Carprofen 50 mg, Kautabletten',
        medicationTypeId: MedicationDispensing.Prescription,
        treatmentDateUtc: atTime(-5, 15, 30),
        amount: 20,
        unit: 'Tabletten',
        usageInstructions: {
          startUtc: atTime(-5, 18),
          durationOfAdministration: '20 Tage',
          frequencyOfAdministration: 'einmal täglich',
          routeOfAdministration: 'mit dem Futter',
          amount: 20,
          unit: 'Tabletten',
        },
      },
    ],
  });
}
