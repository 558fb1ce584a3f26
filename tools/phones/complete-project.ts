import { readFileSync, writeFileSync } from 'node:fs';
import packageJson from '../../package.json' with { type: 'json' };
import { drawPictures } from './draw-pictures.ts';
import { ENGLISH_REASONS, LANGUAGES, TRANSLATED_REASONS } from './permission-reasons.ts';

/**
 * Runs after `npx cap add` and `npx cap sync`. Adds what the generated phone projects lack: icon and splash
 * screen, the version, the oldest iOS, permissions with their reasons, languages, and the hand-over of the push token.
 */
interface Addition {
  readonly file: string;
  /** The text goes before the last place where this stands. */
  readonly before: string;
  readonly text: string;
}

/** As in `.browserslistrc`: the web view is the system's. */
const OLDEST_IOS = '16.4';
const XCODE_PROJECT = 'ios/App/App.xcodeproj/project.pbxproj';
const REASONS_FILE = 'InfoPlist.xcstrings';
/** Any identifiers will do that the Xcode project does not use yet. */
const REASONS_REFERENCE = `6B616C6D696F000000000001 /* ${REASONS_FILE} */`;
const REASONS_RESOURCE = `6B616C6D696F000000000002 /* ${REASONS_FILE} in Resources */`;

const languages = Object.keys(LANGUAGES);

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
      // Without the languages, the web view takes every phone for an English one.
      text: `${ENGLISH_REASONS}\t<key>CFBundleLocalizations</key>
\t<array>
${languages.map((language) => `\t\t<string>${language}</string>\n`).join('')}\t</array>
`,
    },
    {
      file: XCODE_PROJECT,
      before: '/* End PBXBuildFile section */',
      text: `\t\t${REASONS_RESOURCE} = {isa = PBXBuildFile; fileRef = ${REASONS_REFERENCE}; };\n`,
    },
    {
      file: XCODE_PROJECT,
      before: '/* End PBXFileReference section */',
      text: `\t\t${REASONS_REFERENCE} = {isa = PBXFileReference; lastKnownFileType = text.json.xcstrings; path = ${REASONS_FILE}; sourceTree = "<group>"; };\n`,
    },
    {
      file: XCODE_PROJECT,
      before: '504EC3131FED79650016851F /* Info.plist */,',
      text: `${REASONS_REFERENCE},\n\t\t\t\t`,
    },
    {
      file: XCODE_PROJECT,
      before: '50B271D11FEDC1A000F3C39B /* public in Resources */,',
      text: `${REASONS_RESOURCE},\n\t\t\t\t`,
    },
    {
      file: XCODE_PROJECT,
      before: 'Base,\n\t\t\t);',
      text: languages
        .filter((language) => language !== 'en')
        .map((language) => `${language},\n\t\t\t\t`)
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

function edit(file: string, change: (content: string) => string): void {
  writeFileSync(file, change(readFileSync(file, 'utf8')));
}

function complete({ file, before, text }: Addition): void {
  edit(file, (content) => {
    if (content.includes(text)) return content;
    const place = content.lastIndexOf(before);
    if (place < 0)
      throw new Error(`${file} has changed: no "${before}" to put the additions before`);
    return content.slice(0, place) + text + content.slice(place);
  });
}

const platform = process.env['CAPACITOR_PLATFORM_NAME'] ?? '';
for (const addition of ADDITIONS[platform] ?? []) complete(addition);

const { version } = packageJson;
if (platform === 'ios') {
  writeFileSync(`ios/App/App/${REASONS_FILE}`, TRANSLATED_REASONS);
  edit(XCODE_PROJECT, (project) =>
    project
      .replaceAll(/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`)
      .replaceAll(
        /IPHONEOS_DEPLOYMENT_TARGET = .*;/g,
        `IPHONEOS_DEPLOYMENT_TARGET = ${OLDEST_IOS};`,
      ),
  );
}
if (platform === 'android') {
  edit('android/app/build.gradle', (script) =>
    script.replace(/versionName ".*"/, `versionName "${version}"`),
  );
  // The calendar plugin applies the Kotlin plugin, which fails where Android's build tools bring Kotlin themselves.
  edit('node_modules/@ebarooni/capacitor-calendar/android/build.gradle', (script) =>
    script.replace(
      /^apply plugin: 'org.jetbrains.kotlin.android'$/m,
      "if (project.extensions.findByName('kotlin') == null) {\n    $&\n}",
    ),
  );
}
drawPictures(platform);
