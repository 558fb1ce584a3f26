/*
 * Composes a practice's profile from its stored data and fixed sample content. Services, equipment
 * and qualifications are lists of short names turned into resource keys, while free text is chosen
 * by the practice's language: German for 'de', English for any other. Employees come from plain
 * names that are split into their parts.
 */
import type {
  EmployeeDto,
  PracticeProfileDto,
  PracticeProfileItem,
  WorkingGroupDto,
} from '#api/veterinarian';
import { picture } from '../pictures/pictures.ts';
import type { Practice } from './practices.ts';

/** A practice's public profile. */
export function profileOf(practice: Practice): PracticeProfileDto {
  const { id, businessHours, language } = practice;
  const ownText = language === 'de' ? 'Parkplätze vor dem Haus' : 'Parking in front of the house';
  // The ten translated services take sortOrder 1 to 10, so the practice's own text follows at 11;
  // a longer list needs a higher number there. The space that ends the first string keeps two
  // names apart.
  return {
    veterinarianId: id,
    panoramaImage: picture('hospital+deciduous-tree'),
    businessHours,
    services: [
      ...translated(
        'referencedata.practiceservice.',
        'preventivecheckups vaccinations microchipping surgeries dentalcare laboratorytests ' +
          'nutritionadvice homevisits inpatientcare emergencyservice',
      ),
      { resourceKey: null, text: ownText, sortOrder: 11 },
    ],
    technicalEquipments: translated(
      'referencedata.practiceequipment.',
      'digitalxray ultrasound dentalunit inhouselaboratory electrocardiograph endoscope',
    ),
    workingGroup: workingGroups(practice),
  };
}

/**
 * Order in the string sets sortOrder, starting at 1. Names need exactly one space between them, as
 * a second one would yield an entry with the bare stem as its key.
 */
function translated(stem: string, names: string): PracticeProfileItem[] {
  return names.split(' ').map((name, index) => ({
    resourceKey: `${stem}${name}`,
    text: null,
    sortOrder: index + 1,
  }));
}

function workingGroups({ employees, language }: Practice): WorkingGroupDto[] {
  const isGerman = language === 'de';
  const aboutMe = isGerman
    ? 'Am liebsten sind mir ängstliche Patienten: Für sie nehme ich mir Zeit.'
    : 'Nervous patients are my favourites: I take my time with them.';
  // The first employee gets a different drawing and different qualifications from the rest, and
  // alone has an aboutMe text. The spread comes first so that these values replace the defaults
  // from employee().
  return [
    {
      resourceKey: 'referencedata.workinggroup.veterinarians',
      sortOrder: 1,
      employees: employees.map((name, index) => ({
        ...employee(name, index ? 'man-health-worker' : 'woman-health-worker'),
        qualifications: translated(
          'referencedata.qualification.additional-designation.',
          index ? 'surgery dentistry' : 'small-animals internal-medicine',
        ),
        aboutMe: index ? null : aboutMe,
      })),
    },
    {
      resourceKey: 'referencedata.workinggroup.receptionists',
      sortOrder: 2,
      employees: [employee(isGerman ? 'Jule Arndt' : 'Chloe Barnes', 'woman-office-worker')],
    },
  ];
}

/** Builds an employee from a full name such as "Dr Emily Hart". */
function employee(name: string, drawing: string): EmployeeDto {
  // The title is optional and becomes null when missing. The last group takes all remaining text,
  // so a last name may contain spaces. A name needs at least two words to match.
  const [, title, firstName, lastName] = /^(Dr\.?)? ?(\S+) (.+)$/.exec(name) ?? [];
  return {
    title: title ?? null,
    firstName,
    lastName,
    avatar: picture(drawing),
    qualifications: [],
    aboutMe: null,
  };
}
