import type { Insets } from '../../src/engine';

/** One width for all sides, or a width for each side. */
export type Sides = number | Partial<Insets>;

/** A drawing with its size in design units; (0, 0) is its upper left corner. */
export interface Picture {
  readonly width: number;
  readonly height: number;
  /** SVG without a surrounding element. */
  readonly svg: string;
  /** Borders that keep their size when the picture is stretched. */
  readonly slice: Insets | null;
  /** Room around the picture for parts that reach beyond it, such as a shadow. It is drawn outside of the node. */
  readonly air: Insets | null;
  /** Never shares a page with pictures of other folders. */
  readonly apart: boolean;
  /** The largest scale at which the picture will be shown: it is drawn large enough to stay sharp. */
  readonly grows: number;
}

interface Options {
  slice?: Sides;
  air?: Sides;
  /** For pictures that are shown rarely: they are loaded separately, as large ones always are. */
  apart?: boolean;
  grows?: number;
}

function insets(sides: Sides | undefined): Insets | null {
  if (!sides) return null;
  if (typeof sides === 'number') return { left: sides, right: sides, top: sides, bottom: sides };
  return { left: 0, right: 0, top: 0, bottom: 0, ...sides };
}

export function picture(
  [width, height]: readonly [width: number, height: number],
  svg: string,
  { slice, air, apart = false, grows = 1 }: Options = {},
): Picture {
  return { width, height, svg, slice: insets(slice), air: insets(air), apart, grows };
}
