import { safeFileName } from './safe-file-name';

it.each([
  ['Bello_Impfung.ics', 'Bello_Impfung.ics'],
  ['Größe & Gewicht – Mia 🐾.pdf', 'Größe & Gewicht – Mia 🐾.pdf'],
  ['../../data/token.pdf', 'data-token.pdf'],
  ['..\\..\\Startmenü\\run.pdf', 'Startmenü-run.pdf'],
  ['Befund 03/2026: "Blut"?.pdf', 'Befund 03-2026 Blut.pdf'],
  ['Rech\u0000nung\r\n.pdf', 'Rechnung.pdf'],
  ['Befund\u202Efdp.exe', 'Befundfdp.exe'],
  ['Anwendungs\u00ADhinweis.pdf', 'Anwendungshinweis.pdf'],
  ['Ende. . ', 'Ende'],
  ['NUL.pdf', 'NUL_.pdf'],
  ['Nulpe.pdf', 'Nulpe.pdf'],
  ['?.pdf', 'document.pdf'],
  ['..', 'document'],
  ['', 'document'],
])('makes of %j the name %j', (name, expected) => {
  expect(safeFileName(name)).toBe(expected);
});

it('shortens a long name to what a file system can store, and keeps its ending', () => {
  const name = safeFileName(`${'ä'.repeat(300)}.pdf`);
  expect(name).toBe(`${'ä'.repeat(125)}.pdf`);
});
