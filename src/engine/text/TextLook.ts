import type { Font } from '../assets/Font';
import type { LabelOutline } from '../drawing/LabelOutline';
import type { LabelShadow } from '../drawing/LabelShadow';
import type { Color } from '../math/Color';
import type { Rect } from '../math/Rect';
import type { Point } from '../math/Vec2';
import { FontWidths } from './FontWidths';

/** The look of letters. */
export interface TextLook {
  /** A CSS font family. */
  readonly family: string;
  readonly weight: number;
  readonly italic: boolean;
  readonly size: number;
  readonly color: Color;
  readonly outline: Pick<LabelOutline, 'color' | 'width'> | null;
  readonly shadow: (Pick<LabelShadow, 'color' | 'blur'> & { readonly offset: Point }) | null;
}

/** A text in one look on one line; its baseline begins at (x, y) in the node's space. */
export interface PlacedText {
  readonly text: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly look: TextLook;
  /** The text is cut off outside of this area. */
  readonly clip?: Rect;
}

/** The font of labels without a font of their own. */
const PLAIN = { family: 'Noto Sans SC', weight: 500 };
const BOLD = 800;

/** The font family with the default family at the end, because that one has all characters. */
export function familyOf(font: Font | null, bold: boolean): Pick<TextLook, 'family' | 'weight'> {
  const { family, weight } = font ?? PLAIN;
  return {
    family: family.endsWith(PLAIN.family) ? family : `${family}, ${PLAIN.family}`,
    weight: bold ? Math.max(weight, BOLD) : weight,
  };
}

export function widthsOf({ family, weight }: Pick<TextLook, 'family' | 'weight'>): FontWidths {
  return FontWidths.of(family, weight);
}

/** The default line height, as a share of the font size. */
const LINE = 1.25;

export function lineHeightOf({ lineHeight, fontSize }: { lineHeight: number; fontSize: number }): number {
  return lineHeight > 0 ? lineHeight : fontSize * LINE;
}

/** From the middle of a line down to the baseline, as a share of the font size: centres Chinese characters. */
export const BASELINE = 0.38;
