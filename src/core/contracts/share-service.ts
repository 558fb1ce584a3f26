/** The phone's share sheet. */
export abstract class ShareService {
  /** Ends when the sheet has closed, also when the owner shared nothing; fails when it could not open. */
  abstract share(fileName: string, blob: Blob): Promise<void>;
}
