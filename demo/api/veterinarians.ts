/*
 * Looks up practices, either those linked to the owner or those from the fixed demo list, and
 * converts them with toVeterinarian for the client. Lookups differ in how they treat an unknown
 * practice: a single one is refused with 404, while lists and business hours simply come back
 * without it.
 */
import type { VeterinarianBackendService } from '#api/veterinarian';
import { linkedPractices } from '../world/features.ts';
import { profileOf } from '../world/practice-profiles.ts';
import { DEMO_PRACTICES, findPractice, toVeterinarian } from '../world/practices.ts';
import { refuse, type Operations } from './operations.ts';

export const veterinarians: Operations<VeterinarianBackendService> = {
  getLinkedVeterinarians: {
    endpoint: 'GET /api/veterinarians',
    answer: ({ owner }) => linkedPractices(owner).map(toVeterinarian),
  },
  getVeterinarianList: {
    endpoint: 'GET /api/veterinarians/list',
    answer({ world, owner }) {
      const patients = world.patients.of(owner);
      // Two patients with the same practice would name it twice; the Set keeps the first
      // occurrence and its order.
      const unique = (ids: readonly string[]) => [...new Set(ids)];
      return {
        referencedVeterinarians: linkedPractices(owner).map(toVeterinarian),
        linked: owner.practiceIds,
        primary: unique(patients.flatMap(({ primary }) => primary)),
        emergency: unique(patients.flatMap(({ emergency }) => emergency)),
      };
    },
  },
  getVeterinarian: {
    endpoint: 'GET /api/veterinarians/by-id',
    query: ['vetIds'],
    answer({ many }) {
      const wanted = many('vetIds');
      // The result follows the order of DEMO_PRACTICES, not of the request. Unknown IDs drop out,
      // and an ID sent twice yields one practice.
      return DEMO_PRACTICES.filter(({ id }) => wanted.includes(id)).map(toVeterinarian);
    },
  },
  getPracticeProfile: {
    endpoint: 'GET /api/veterinarians/practice-profile',
    query: ['vetId'],
    answer({ one }) {
      const practice = findPractice(one('vetId'));
      return practice ? profileOf(practice) : refuse(404, `no practice ${one('vetId')}`);
    },
  },
  getVeterinarianBusinessHours: {
    endpoint: 'GET /api/veterinarians/business-hours',
    query: ['vetId'],
    answer: ({ one }) => findPractice(one('vetId'))?.businessHours ?? [],
  },
  getVeterinarianForAnonymous: {
    endpoint: 'GET /api/veterinarians/single-by-id',
    anonymous: true,
    query: ['Id', 'Branch'],
    answer({ optional }) {
      // A missing or empty branch becomes null, because the strict comparison below would not
      // match undefined with a practice whose branch is null.
      const [id, branch] = [optional('Id'), optional('Branch') || null];
      const practice = DEMO_PRACTICES.find((one) => one.externalId === id && one.branch === branch);
      return practice ? toVeterinarian(practice) : refuse(404, `no practice ${id}, ${branch}`);
    },
  },
};
