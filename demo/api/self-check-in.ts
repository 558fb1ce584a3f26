/*
 * Checks patients in at a practice, for an owner with an account or for somebody without one. Both
 * ways pass through practiceWithCheckIn, which refuses a practice that is unknown or does not
 * offer the feature. The state query asks the same question but answers false instead of refusing.
 */
import { z } from 'zod';
import { SelfCheckInResponseCode } from '#api/enumerations';
import type { SelfCheckInBackendService } from '#api/self-check-in';
import { findPractice, type Practice } from '../world/practices.ts';
import { checkIn } from '../world/self-check-in.ts';
import { findPatient } from './patients.ts';
import { refuse, type Operations } from './operations.ts';
import { address, patientUpdate, personalData } from './schemas.ts';

export const selfCheckIn: Operations<SelfCheckInBackendService> = {
  checkIn: {
    endpoint: 'POST /api/self-check-in',
    body: z.strictObject({ patientIds: z.array(z.guid()), veterinarianId: z.guid() }),
    answer(request) {
      const { world, owner, body } = request;
      // Patients and practice are both looked up before checkIn runs, so a practice without the
      // feature is refused before that call.
      const patients = body.patientIds.map((id) => findPatient(request, id));
      const practice = practiceWithCheckIn(body.veterinarianId);
      return checkIn(
        world,
        owner,
        practice,
        patients.map(({ id }) => id),
      );
    },
  },
  checkInUnregistered: {
    endpoint: 'POST /api/self-check-in/self-check-in-unregistered',
    anonymous: true,
    body: z.strictObject({
      user: personalData,
      patients: z.array(patientUpdate),
      userEmail: z.email(),
      userAddress: address,
      veterinarianId: z.guid(),
    }),
    answer({ world, body: { patients, veterinarianId } }) {
      // Called only for its refusal; the practice itself is not needed.
      practiceWithCheckIn(veterinarianId);
      const { OrdanixOffline, Succeeded } = SelfCheckInResponseCode;
      const responseCode = world.faults.practiceOffline ? OrdanixOffline : Succeeded;
      // One answer for each patient sent, with the same code for all of them; no patients give an
      // empty list. Nothing is stored.
      return patients.map(() => ({ responseCode }));
    },
  },
  getSelfCheckFeatureState: {
    endpoint: 'GET /api/self-check-in/is-active',
    anonymous: true,
    query: ['veterinarianId'],
    answer: ({ one }) => ({
      isActive: findPractice(one('veterinarianId'))?.offersSelfCheckIn ?? false,
    }),
  },
};

function practiceWithCheckIn(id: string): Practice {
  const practice = findPractice(id);
  return practice?.offersSelfCheckIn
    ? practice
    : refuse(400, `the practice ${id} offers no self check-in`);
}
