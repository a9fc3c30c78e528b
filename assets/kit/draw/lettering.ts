import { readFileSync } from 'node:fs';
import { create, type Font } from 'fontkit';
import { fade, group, outline, path } from '../../art';
import { covers, facesOf, type Family } from '../../../tools/fonts/faces';

/*
 * Draws words as pictures, for festive titles and the numbers of medals. All other words are labels.
 */

/**
 * Latin letters and digits use the first font. Chinese characters use the second, or the third if the second lacks
 * them.
 */
const FAMILIES: readonly Family[] = ['Lilita One', 'ZCOOL KuaiLe', 'Noto Sans SC'];
const HEAVIEST = { wght: 900 };
const fonts = new Map<string, Font>();

function fontFor(char: string): Font {
  const code = char.codePointAt(0)!;
  const faces = FAMILIES.flatMap(facesOf).filter((face) => covers(face)(code));
  for (const { file, isVariable } of faces) {
    if (!fonts.has(file)) {
      const read = create(readFileSync(file)) as Font;
      fonts.set(file, isVariable ? read.getVariation(HEAVIEST) : read);
    }
    const font = fonts.get(file)!;
    if (font.hasGlyphForCodePoint(code)) return font;
  }
  throw new Error(`no font of titles has "${char}"`);
}

export interface LetteringLook {
  readonly size: number;
  /** Extra space between two letters. */
  readonly spacing?: number;
  /** Colours of the letters, from top to bottom. */
  readonly colours: readonly string[];
  readonly edge: string;
  readonly edgeWidth: number;
  /** A solid shadow below the letters. */
  readonly depth?: { readonly colour: string; readonly by: number };
}

/** Draws a text around (x, y), the middle of its line. */
export function lettering(x: number, y: number, text: string, look: LetteringLook): string {
  const { size, spacing = 0, colours, edge, edgeWidth, depth } = look;
  let width = 0;
  const letters = [...text].map((char) => {
    const font = fontFor(char);
    const glyph = font.glyphForCodePoint(char.codePointAt(0)!);
    const scale = size / font.unitsPerEm;
    const letter = { at: width, scale, shape: glyph.path.toSVG() };
    width += glyph.advanceWidth * scale + spacing;
    return letter;
  });
  const left = x - (width - spacing) / 2;
  const draw = (down: number, fill: string, stroke: (scale: number) => string) =>
    letters
      .map(({ at, scale, shape }) =>
        group(left + at, y + size * 0.36 + down, path(shape, fill, stroke(scale)), {
          scale: [scale, -scale],
        }),
      )
      .join('');
  const edged = (colour: string) => (scale: number) => outline(colour, edgeWidth / scale);
  return (
    (depth ? draw(depth.by, depth.colour, edged(depth.colour)) : '') +
    draw(0, edge, edged(edge)) +
    // fonts measure upwards, so letters are drawn upside down
    draw(0, fade(...colours.toReversed()), () => '')
  );
}

export const festiveLook: LetteringLook = {
  size: 66,
  spacing: 6,
  colours: ['#FFFFFF', '#FFF0A0', '#FFC93C'],
  edge: '#6A1626',
  edgeWidth: 13,
  depth: { colour: '#4A1020', by: 5 },
};
