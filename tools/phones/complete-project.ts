import { readFileSync, writeFileSync } from 'node:fs';

/**
 * Runs after `npx cap add` and `npx cap sync`. Adds what the generated phone projects lack: permissions,
 * the reasons that iOS shows when it asks for them, and the hand-over of the device's push token.
 */
interface Addition {
  readonly file: string;
  /** The text goes before the last place where this stands. */
  readonly before: string;
  readonly text: string;
}

const REASONS = {
  NSCalendarsUsageDescription: 'Adds your appointments to your calendar.',
  NSCalendarsWriteOnlyAccessUsageDescription: 'Adds your appointments to your calendar.',
  NSCameraUsageDescription: 'Takes pictures of your animals.',
  NSLocationWhenInUseUsageDescription: 'Finds veterinary practices near you.',
  NSPhotoLibraryAddUsageDescription: 'Saves pictures of your animals.',
  NSPhotoLibraryUsageDescription: 'Lets you choose pictures of your animals.',
};

const ADDITIONS: Readonly<Record<string, readonly Addition[]>> = {
  android: [
    {
      file: 'android/app/src/main/AndroidManifest.xml',
      before: '</manifest>',
      text: `    <uses-permission android:name="android.permission.ACCESS_COARSE_LOCATION" />
    <uses-permission android:name="android.permission.ACCESS_FINE_LOCATION" />
    <uses-feature android:name="android.hardware.location.gps" android:required="false" />
`,
    },
  ],
  ios: [
    {
      file: 'ios/App/App/Info.plist',
      before: '</dict>\n</plist>',
      text: Object.entries(REASONS)
        .map(([key, reason]) => `\t<key>${key}</key>\n\t<string>${reason}</string>\n`)
        .join(''),
    },
    {
      file: 'ios/App/App/AppDelegate.swift',
      before: '}',
      text: `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
`,
    },
  ],
};

/** The calendar plugin applies the Kotlin plugin, which fails where Android's build tools bring Kotlin themselves. */
function guardKotlinPlugin(): void {
  const file = 'node_modules/@ebarooni/capacitor-calendar/android/build.gradle';
  const script = readFileSync(file, 'utf8');
  const guarded = script.replace(
    /^apply plugin: 'org.jetbrains.kotlin.android'$/m,
    "if (project.extensions.findByName('kotlin') == null) {\n    $&\n}",
  );
  writeFileSync(file, guarded);
}

for (const { file, before, text } of ADDITIONS[process.env['CAPACITOR_PLATFORM_NAME'] ?? ''] ??
  []) {
  const content = readFileSync(file, 'utf8');
  const place = content.lastIndexOf(before);
  if (place < 0) throw new Error(`${file} has changed: no "${before}" to put the additions before`);
  if (!content.includes(text))
    writeFileSync(file, content.slice(0, place) + text + content.slice(place));
}
guardKotlinPlugin();
