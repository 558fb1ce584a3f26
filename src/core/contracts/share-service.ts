/** The phone's share sheet. */
export abstract class ShareService {
  /** Resolves when the sheet has closed, even if nothing was shared; rejects when it could not open. */
  abstract share(fileName: string, blob: Blob): Promise<void>;
}
