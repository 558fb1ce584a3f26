/*
 * Tests the text check from outside, as a child process. Each case writes a throwaway project with
 * one table and one template, runs the script there and judges it by exit status and error output.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { CULTURES } from './translation-files.ts';

/**
 * One text per culture, in the order of CULTURES. The empty third cell is en-US, which takes over
 * the en-GB text and so counts as present.
 */
const COMPLETE = [
  'Hallo {{name}}',
  'Hi {{name}}',
  '',
  'Salut {{name}}',
  'Hoi {{name}}',
  'Hei {{name}}',
];

/** Runs the check in a project of one text and one template. */
function check(texts: readonly string[], namedKey: string) {
  const cwd = mkdtempSync(join(tmpdir(), 'texts-'));
  onTestFinished(() => rmSync(cwd, { recursive: true }));
  const rows = [
    ['key', ...CULTURES],
    ['kalmio.ui.hello', ...texts],
  ];
  mkdirSync(join(cwd, 'src/i18n/texts'), { recursive: true });
  writeFileSync(join(cwd, 'src/i18n/texts/a.tsv'), rows.map((row) => row.join('\t')).join('\n'));
  writeFileSync(join(cwd, 'src/page.html'), `<kui-text text="${namedKey}" />`);
  // The script comes from this folder, but looks for tables and sources relative to its working
  // directory, hence the cwd below.
  const script = join(import.meta.dirname, 'check-texts.ts');
  return spawnSync(process.execPath, [script], { cwd, encoding: 'utf8' });
}

it('passes when every named key has all its texts', () => {
  expect(check(COMPLETE, 'kalmio.ui.hello').status).toBe(0);
});

// Each row breaks one thing: an unknown key, an emptied index 4 (nl-NL), or a renamed placeholder
// at index 3 (fr-FR).
it.each([
  ['kalmio.ui.goodbye has no text', COMPLETE, 'kalmio.ui.goodbye'],
  ['has no text in nl-NL', COMPLETE.with(4, ''), 'kalmio.ui.hello'],
  ['has the placeholders [nom] in fr-FR', COMPLETE.with(3, 'Salut {{nom}}'), 'kalmio.ui.hello'],
])('fails with "%s"', (fault, texts, namedKey) => {
  const { status, stderr } = check(texts, namedKey);
  expect(status).toBe(1);
  expect(stderr).toContain(fault);
});
