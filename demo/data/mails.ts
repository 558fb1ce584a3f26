import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { OwnerId, PracticeId } from '../world/identifiers.ts';
import type { World } from '../world/world.ts';

/** The first two are new to kalmio; the last is new only to the practice. */
const INVITED: readonly string[] = [OwnerId.invited, OwnerId.invitedWithoutAddress, OwnerId.sanne];

/** The e-mails that are in the mailbox from the start. */
export function addDemoMails(world: World): void {
  const { SignUpEmailConfirmation, SignUpInvitation } = EmailLinkAction;
  for (const owner of world.owners) {
    if (owner.id === OwnerId.unconfirmed) {
      world.mailbox.sendLink(owner, 'Confirm your e-mail address', SignUpEmailConfirmation);
    }
    if (INVITED.includes(owner.id)) {
      world.mailbox.sendLink(owner, 'City Animal Clinic invites you', SignUpInvitation, {
        veterinarianId: PracticeId.clinic,
      });
    }
  }
}
