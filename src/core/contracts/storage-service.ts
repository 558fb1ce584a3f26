/** The store that outlives the page: the session token and the identifier of this installation. */
export abstract class StorageService {
  abstract init(): Promise<void>;
  abstract set(key: string, value: string): Promise<void>;
  /** Null when the key has no value. */
  abstract get(key: string): Promise<string | null>;
  abstract remove(key: string): Promise<void>;
  /** The open store; fails before `init` has finished. */
  abstract getStorage(): unknown;
}
