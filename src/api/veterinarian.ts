import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';
import type { AddressDto, ImageDto } from './shared-records';

/** A practice, or a branch of one. */
export interface VeterinarianDto {
  id: string;
  clinicName: string;
  address: AddressDto;
  phoneNumber: string;
  lastKnownTimeZoneIana: string;
  practiceAvatar: ImageDto | null;
  practiceLogo: ImageDto | null;
  /** Whether the practice still works with kalmio. */
  isActive: boolean;
}

/** The owner's practices by role. One that has no role is only referenced. */
export interface VeterinarianListDto {
  referencedVeterinarians: VeterinarianDto[];
  linked: string[];
  primary: string[] | null;
  emergency: string[] | null;
}

/** One opening interval, in the practice's own time. */
export interface BusinessHourDto {
  /** 0 is Sunday. */
  day: number;
  /** Such as "08:00:00". */
  startLocal: string;
  endLocal: string;
}

/** An entry with a translation, or else with a text of the practice. */
export interface PracticeProfileItem {
  resourceKey: string | null;
  text: string | null;
  sortOrder: number;
}

export interface EmployeeDto {
  title: string | null;
  firstName: string | null;
  lastName: string;
  avatar: ImageDto | null;
  qualifications: PracticeProfileItem[];
  aboutMe: string | null;
}

export interface WorkingGroupDto {
  resourceKey: string;
  sortOrder: number;
  employees: EmployeeDto[];
}

export interface PracticeProfileDto {
  veterinarianId: string;
  panoramaImage: ImageDto | null;
  businessHours: BusinessHourDto[];
  services: PracticeProfileItem[];
  technicalEquipments: PracticeProfileItem[];
  workingGroup: WorkingGroupDto[];
}

@Service()
export class VeterinarianBackendService extends RestBackendService {
  getLinkedVeterinarians(...session: Session): Observable<VeterinarianDto[]> {
    return this.request('GET /api/veterinarians', 'getLinkedVeterinarians', { session });
  }

  getPracticeProfile(vetId: string, ...session: Session): Observable<PracticeProfileDto> {
    return this.request('GET /api/veterinarians/practice-profile', 'getPracticeProfile', {
      session,
      query: { vetId },
    });
  }

  getVeterinarian(vetIds: readonly string[], ...session: Session): Observable<VeterinarianDto[]> {
    return this.request('GET /api/veterinarians/by-id', 'getVeterinarian', {
      session,
      query: { vetIds },
    });
  }

  getVeterinarianBusinessHours(vetId: string, ...session: Session): Observable<BusinessHourDto[]> {
    return this.request('GET /api/veterinarians/business-hours', 'getVeterinarianBusinessHours', {
      session,
      query: { vetId },
    });
  }

  /** The practice behind the link on its web site, by its external identifier. */
  getVeterinarianForAnonymous(
    apiVersion: string,
    id?: string,
    branch?: string,
  ): Observable<VeterinarianDto> {
    return this.request('GET /api/veterinarians/single-by-id', 'getVeterinarianForAnonymous', {
      apiVersion,
      query: { Id: id, Branch: branch },
    });
  }

  getVeterinarianList(...session: Session): Observable<VeterinarianListDto> {
    return this.request('GET /api/veterinarians/list', 'getVeterinarianList', {
      session,
      isUrgent: true,
    });
  }
}
