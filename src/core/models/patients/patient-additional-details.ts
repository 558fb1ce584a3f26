import type { NonDomesticTravel, PatientNote } from '#api/patient-records';

interface SortedEntity {
  id: string;
  sortOrder?: number | null;
}

/** Stays abroad and notes, each list in the order in which it is shown, counted from 1. */
export class PatientAdditionalDetails {
  constructor(
    public patientId: string,
    public nonDomesticTravels: NonDomesticTravel[],
    public notes: PatientNote[],
  ) {}

  addNonDomesticTravel(travel: NonDomesticTravel): void {
    travel.sortOrder = this.nonDomesticTravels.push(travel);
  }

  removeNonDomesticTravel(id: string): void {
    this.removeEntity(this.nonDomesticTravels, id);
  }

  updateSortOrderOfNonDomesticTravels(): void {
    this.updateSortOrder(this.nonDomesticTravels);
  }

  addNote(note: PatientNote): void {
    note.sortOrder = this.notes.push(note);
  }

  removeNote(id: string): void {
    this.removeEntity(this.notes, id);
  }

  updateSortOrderOfNotes(): void {
    this.updateSortOrder(this.notes);
  }

  private removeEntity(list: SortedEntity[], id: string): void {
    const index = list.findIndex((entity) => entity.id === id);
    if (index >= 0) list.splice(index, 1);
  }

  private updateSortOrder(list: SortedEntity[]): void {
    list.forEach((entity, index) => (entity.sortOrder = index + 1));
  }
}
