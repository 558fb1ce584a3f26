import { firstValueFrom, from } from 'rxjs';
import { sendVerified } from '#api/quiet-requests';
import { SaveState, type SaveWork } from './save-state';

/**
 * For what nobody can look up afterwards, such as a registration or an e-mail. When the answer is lost, the owner
 * reads that it may have worked.
 */
export class SendState extends SaveState {
  override run(work: SaveWork): Promise<boolean> {
    return super.run(() => sendVerified(() => firstValueFrom(from(work()))));
  }
}
