import { Injectable } from '@angular/core';
import { Preferences, type PreferencesPlugin } from '@capacitor/preferences';
import { StorageService } from '#core/contracts/storage-service';

@Injectable()
export class NativeStorageService extends StorageService {
  private storage?: PreferencesPlugin;

  async init(): Promise<void> {
    await Preferences.configure({ group: 'CapacitorStorage' });
    this.storage = Preferences;
  }

  getStorage(): PreferencesPlugin {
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
