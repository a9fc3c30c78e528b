import type { Insets } from '../../src/engine';

/** One width for all sides, or a width a side. */
export type Sides = number | Partial<Insets>;

/** A drawing with its size in design units; (0, 0) is its upper left corner. */
export interface Picture {
  readonly width: number;
  readonly height: number;
  /** SVG without a surrounding element. */
  readonly svg: string;
  /** Borders that keep their size when the picture is stretched. */
  readonly slice: Insets | null;
  /** Room around the picture for what hangs over, such as a shadow: it is drawn outside of the node. */
  readonly air: Insets | null;
  /** Stays on pages with pictures of its own folder only. */
  readonly apart: boolean;
  /** How many times larger than it is it will be shown, at most: it stays sharp until then. */
  readonly grows: number;
}

interface Options {
  slice?: Sides;
  air?: Sides;
  /** For pictures that are shown rarely: they then load by themselves. Large ones always do. */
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
