import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'app.kalmio.owners',
  appName: 'kalmio',
  webDir: 'release',
  plugins: {
    // In the foreground the application shows its own banner.
    PushNotifications: { presentationOptions: [] },
  },
};

export default config;
