import { existsSync } from 'node:fs';

const FOLDER = 'src/app/configuration';

if (!existsSync(`${FOLDER}/release-settings.ts`)) {
  console.error(`A release needs your settings. In ${FOLDER}/, copy release-settings.example.ts to
release-settings.ts, and enter your values there.`);
  process.exit(1);
}
