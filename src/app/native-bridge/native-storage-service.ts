import { inject, Injectable } from '@angular/core';
import type { PreferencesPlugin } from '@capacitor/preferences';
import { PlatformService } from '#core/contracts/platform-service';
import { StorageService } from '#core/contracts/storage-service';

type Store = Pick<PreferencesPlugin, 'get' | 'set' | 'remove'>;

const browserStore: Store = {
  get: async ({ key }) => ({ value: localStorage.getItem(key) }),
  set: async ({ key, value }) => localStorage.setItem(key, value),
  remove: async ({ key }) => localStorage.removeItem(key),
};

@Injectable()
export class NativeStorageService extends StorageService {
  private readonly platformService = inject(PlatformService);
  private storage?: Store;

  async init(): Promise<void> {
    this.storage = this.platformService.isNativePlatform()
      ? (await import('@capacitor/preferences')).Preferences
      : browserStore;
  }

  getStorage(): Store {
    if (!this.storage) throw new Error('Storage not inizialized');
    return this.storage;
  }

  async set(key: string, value: string): Promise<void> {
    await this.getStorage().set({ key, value });
  }

  async get(key: string): Promise<string | null> {
    return (await this.getStorage().get({ key })).value;
  }

  async remove(key: string): Promise<void> {
    await this.getStorage().remove({ key });
  }
}
