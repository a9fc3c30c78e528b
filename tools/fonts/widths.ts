// Reads how wide the characters of the bundled fonts are and writes them into src/engine/text/widths.json.
// Run it after a change of the font packages: npx tsx tools/fonts/widths.ts
import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { create, type Font } from 'fontkit';
import { format } from 'prettier';
import type { FontTable } from '../../src/engine/text/FontTable';
import { covers, facesOf, families, type Family } from './faces';

export const WIDTHS_FILE = 'src/engine/text/widths.json';

/** Chinese characters are as wide as their neighbours: the many gaps between them cost no room in the table. */
const isHan = (code: number) => code >= 0x4e00 && code <= 0x9fff;

/** Characters in a row that are equally wide. */
interface Run {
  readonly from: number;
  to: number;
  /** In thousandths of the font size, at the lightest and the heaviest weight. */
  readonly light: number;
  readonly heavy: number;
}

/** What WIDTHS_FILE should hold. */
export function readWidths(): Promise<string> {
  const tables = Object.fromEntries(families.map((family) => [family, tableOf(family)]));
  return format(JSON.stringify(tables), { parser: 'json' });
}

function tableOf(family: Family): FontTable {
  // By character: of faces that share one, browsers take the last.
  const runs = new Map<number, Run>();
  let weights = '';
  for (const face of facesOf(family)) {
    const font = create(readFileSync(face.file)) as Font;
    const { wght } = font.variationAxes;
    const heavy = wght ? font.getVariation({ wght: wght.max }) : font;
    if (wght) weights = weightsOf(font, wght.min, wght.max);
    for (const code of font.characterSet.filter(covers(face)))
      runs.set(code, { from: code, to: code, light: widthOf(font, code), heavy: widthOf(heavy, code) });
  }
  return {
    weights,
    runs: join([...runs.values()])
      .map(write)
      .join(' '),
  };
}

function widthOf(font: Font, code: number): number {
  return Math.round((font.glyphForCodePoint(code).advanceWidth / font.unitsPerEm) * 1000);
}

/** How far each weight is on the way from the lightest to the heaviest. */
function weightsOf(font: Font, min: number, max: number): string {
  const { avar } = font as unknown as {
    avar: { segment: { correspondence: { fromCoord: number; toCoord: number }[] }[] };
  };
  const steps = avar.segment[0]!.correspondence.filter(({ fromCoord }) => fromCoord >= 0);
  return steps
    .map((step) => `${min + step.fromCoord * (max - min)}:${Math.round(step.toCoord * 1000)}`)
    .join(' ');
}

function join(runs: Run[]): Run[] {
  const joined: Run[] = [];
  for (const run of runs.sort((a, b) => a.from - b.from)) {
    const last = joined.at(-1);
    const follows = last !== undefined && (run.from === last.to + 1 || (isHan(last.to) && isHan(run.from)));
    if (follows && run.light === last.light && run.heavy === last.heavy) last.to = run.to;
    else joined.push(run);
  }
  return joined;
}

function write({ from, to, light, heavy }: Run): string {
  const codes = from === to ? from.toString(16) : `${from.toString(16)}-${to.toString(16)}`;
  return heavy === light ? `${codes}:${light}` : `${codes}:${light}:${heavy}`;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) writeFileSync(WIDTHS_FILE, await readWidths());
