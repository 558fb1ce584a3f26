/** Pages of A4 with what the demo's papers need: a sender, a headline, and lines with an optional amount. */
export interface Paper {
  readonly sender: string;
  readonly headline: string;
  /** A line of a list is split at its tab: the right part is right-aligned. */
  readonly lines: readonly string[];
  readonly furtherPages?: readonly Pick<Paper, 'headline' | 'lines'>[];
}

const BRAND = '0.09 0.41 0.37';
const INK = '0.12 0.15 0.14';
const LEFT = 57;
const RIGHT = 538;
const LINE_HEIGHT = 19;
const LINE_SIZE = 11;

/** Widths of the digits and signs of an amount in Helvetica, in thousandths of the type size. */
const narrow = new Map([...'., :'].map((sign) => [sign, 278]));
const widthOf = (text: string): number =>
  ([...text].reduce((sum, sign) => sum + (narrow.get(sign) ?? 556), 0) * LINE_SIZE) / 1000;

export function createPdf(paper: Paper): Buffer {
  const pages = [paper, ...(paper.furtherPages ?? [])];
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  // Four shared objects come first, then each page followed by its content.
  const objectOfPage = (index: number) => 5 + 2 * index;
  const kids = pages.map((_, index) => `${objectOfPage(index)} 0 R`).join(' ');
  return assemble([
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${kids}] /Count ${pages.length} >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    ...pages.flatMap((page, index) => {
      const content = drawPage({ ...page, sender: paper.sender });
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents ${objectOfPage(index) + 1} 0 R ` +
          '/Resources << /Font << /F1 3 0 R /F2 4 0 R >> >> >>',
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ]);
}

function drawPage({ sender, headline, lines }: Paper): string {
  const rows = lines.flatMap((line, index) => {
    const [left, right] = line.split('\t');
    const y = 680 - index * LINE_HEIGHT;
    const row = [write(left, { x: LEFT, y })];
    if (right) row.push(write(right, { x: RIGHT - widthOf(right), y }));
    return row;
  });
  return [
    `${BRAND} rg 0 832 595 10 re f`,
    write(sender, { x: LEFT, y: 780, font: 'F2', color: BRAND }),
    write(headline, { x: LEFT, y: 720, size: 20, font: 'F2' }),
    ...rows,
  ].join('\n');
}

interface Style {
  readonly x: number;
  readonly y: number;
  readonly size?: number;
  readonly font?: 'F1' | 'F2';
  readonly color?: string;
}

function write(text: string, { x, y, size = LINE_SIZE, font = 'F1', color = INK }: Style): string {
  const escaped = text.replace(/[\\()]/g, '\\$&').replaceAll('€', '\\200');
  return `BT ${color} rg /${font} ${size} Tf ${x.toFixed(1)} ${y} Td (${escaped}) Tj ET`;
}

/** Numbers the objects and lists where each begins, as readers of PDF files expect it. */
function assemble(objects: readonly string[]): Buffer {
  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const start = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}
