import { MedicationNoteType } from '#api/enumerations';
import type { HealthRecordServiceMedicationDto } from '#api/health-record';
import { HealthRecordCategory } from '#core/models/type-identifiers/health-record-category';
import type { Paper } from '../documents/pdf.ts';
import { atTime, practiceClock } from '../world/clock.ts';
import { addMedium, addPdf } from '../world/documents.ts';
import { addHealthRecord } from '../world/health-records.ts';
import { OwnerId, PatientId, PracticeId } from '../world/identifiers.ts';
import type { World } from '../world/world.ts';

const anna = { id: OwnerId.anna };
const jonas = { id: OwnerId.jonas };

const charged = (
  amount: number,
  description: string,
  more: Partial<HealthRecordServiceMedicationDto> = {},
): HealthRecordServiceMedicationDto => ({ amount, description, unit: null, notes: [], ...more });

export function addDemoHealthRecords(world: World): void {
  addCutPaw(world);
  addOlderRecords(world);
  addHealthRecord(world, jonas, PatientId.luna, {
    veterinarianId: PracticeId.linden,
    lastDateTimeLocal: practiceClock(-5, 15, 30),
    lastShortReport: 'Lahmheit hinten rechts',
    lastEmployee: 'Dr. Katrin Vogel',
    lastIndexCard: {
      report:
        'Leichte Lahmheit nach dem Aufstehen, bessert sich beim Laufen.\nRöntgen: beginnende Arthrose.',
      servicesMedications: [
        charged(1, 'Allgemeine Untersuchung'),
        charged(20, 'Carprofen 50 mg, Kautabletten', { unit: 'Stück' }),
      ],
    },
  });
}

function addCutPaw(world: World): void {
  const source = { veterinarianId: PracticeId.park, createdUtc: atTime(-2, 10, 40) };
  const examination = addPdf(world, anna, source, {
    headline: 'Examination of the left front paw',
    lines: [
      'Patient: Bello',
      '',
      'Clean cut of 3 cm between the pads\tno tendon touched',
      'Temperature\t38.6 °C',
      'Heart rate\t96 / min',
    ],
  });
  const woundCare = addPdf(world, anna, source, {
    headline: 'Caring for a wound at home',
    lines: [
      'Keep the dressing dry. Put a bag over it for walks and take it off indoors.',
      'Change the dressing every other day.',
      'Call us when it smells, when the toes swell, or when Bello chews at it.',
    ],
  });
  addHealthRecord(
    world,
    anna,
    PatientId.bello,
    {
      veterinarianId: PracticeId.park,
      lastDateTimeLocal: practiceClock(-2, 10, 15),
      lastShortReport: 'Cut on the left front paw',
      lastEmployee: 'Dr Emily Hart',
      lastIndexCard: {
        report:
          'Stepped into glass on the morning walk.\nWound cleaned and closed with four stitches.\nDressing, collar and painkiller for five days.',
        servicesMedications: [
          charged(1, 'Examination and treatment of the wound', {
            notes: [
              { type: MedicationNoteType.Internal, text: 'Second assistant needed.' },
              { type: MedicationNoteType.External, text: 'The check-up tomorrow is included.' },
            ],
          }),
          charged(15, 'Metamizole 500 mg', { unit: 'pieces' }),
          charged(1, 'Protective collar', { unit: 'piece' }),
        ],
      },
      examinations: [
        {
          title: 'Examination of the paw',
          categoryId: HealthRecordCategory.MusculoskeletalSystem,
          document: examination,
        },
        { title: 'General condition', categoryId: HealthRecordCategory.Common, document: null },
      ],
      imagingDiagnostics: [
        { document: addMedium(world, anna, source, 'x-ray-left-paw') },
        { document: addMedium(world, anna, source, 'x-ray-right-paw') },
      ],
      documents: [{ document: woundCare }],
    },
    {
      subject: 'Bello was very brave',
      body: 'Please keep him on the lead until the stitches are out.',
    },
  );
}

function addOlderRecords(world: World): void {
  const laboratory = { veterinarianId: PracticeId.park, createdUtc: atTime(-45, 16) };
  const bloodCount = addPdf(world, anna, laboratory, {
    headline: 'Blood count',
    lines: [
      'Patient: Bello',
      '',
      'Red cells\t7.1 T/l',
      'White cells\t9.4 G/l',
      'Platelets\t310 G/l',
    ],
  });
  addHealthRecord(world, anna, PatientId.bello, {
    veterinarianId: PracticeId.park,
    lastDateTimeLocal: practiceClock(-45, 14, 30),
    lastShortReport: 'Vomiting since the evening',
    lastEmployee: 'Dr Oliver Reed',
    lastIndexCard: {
      report: 'Ate something on a walk. Abdomen soft, no fever. Bland food for two days.',
      servicesMedications: [charged(3, 'Maropitant 10 mg/ml', { unit: 'ml' })],
    },
    examinations: [
      { title: 'Blood count', categoryId: HealthRecordCategory.Labor, document: bloodCount },
    ],
    findingSheets: [{ document: bloodCount }],
  });

  const heart = { veterinarianId: PracticeId.harbour, createdUtc: atTime(-200, 12) };
  addHealthRecord(world, anna, PatientId.bello, {
    veterinarianId: PracticeId.harbour,
    lastDateTimeLocal: practiceClock(-200, 11, 45),
    lastShortReport: 'Heart check before the holiday',
    lastIndexCard: { report: '', servicesMedications: [] },
    examinations: [
      { title: 'Heart sounds', categoryId: HealthRecordCategory.Heart, document: null },
    ],
    documents: [{ document: addPdf(world, anna, heart, longTermEcg()) }],
    electrocardiograms: [{ document: addMedium(world, anna, heart, 'electrocardiogram') }],
  });

  addHealthRecord(world, anna, PatientId.rex, {
    veterinarianId: PracticeId.park,
    lastDateTimeLocal: practiceClock(-80, 9),
    lastShortReport: 'Tartar removed',
    lastEmployee: 'Dr Oliver Reed',
    lastIndexCard: {
      report: 'Teeth cleaned and polished under anaesthetic. No tooth had to be pulled.',
      servicesMedications: [charged(1, 'Dental cleaning'), charged(1, 'Anaesthetic')],
    },
    examinations: [{ title: 'Teeth', categoryId: HealthRecordCategory.Tooth, document: null }],
  });
}

/** A document of 20 pages: the summary, and a page for each recorded hour. */
function longTermEcg(): Omit<Paper, 'sender'> {
  const hours = Array.from({ length: 19 }, (_, hour) => ({
    headline: `Heart rate in hour ${hour + 1}`,
    lines: Array.from({ length: 30 }, (_, step) => {
      const rate = Math.round(84 + 18 * Math.sin(hour / 3) + 7 * Math.sin(hour + step));
      return `Minute ${2 * step}, sinus rhythm\t${rate} / min`;
    }),
  }));
  return {
    headline: 'Long-term ECG',
    lines: [
      'Patient: Bello',
      '',
      `Recorded\t${hours.length} h`,
      'Extra beats\t0',
      '',
      'Regular rhythm at rest and on walks. Bello is fit to travel.',
    ],
    furtherPages: hours,
  };
}
