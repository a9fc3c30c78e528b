import type { List, ListAnimType, ScrollView, SelectMode, VerticalDirection } from '../../../src/engine';
import { type AnyHandle, type Handle, node, prefab } from '../../prefab';
import { ACROSS, AS_NEEDED, COLUMN, GRID, LINE } from '../layout';
import { gaps } from '../measures';
import { empty } from './empty';
import type { ImageOptions } from './image';

const UPWARDS: VerticalDirection.BOTTOM_TO_TOP = 0;
const ONE: SelectMode.SINGLE = 1;
const RISING: ListAnimType.VerBottomToTop = 2;
/** The height from which a list fills most of a page. */
const DEEP = 500;

interface ScrollerOptions extends Pick<ImageOptions, 'at' | 'name' | 'hidden'> {
  size: readonly [width: number, height: number];
  /** The gap between two pieces: one for both directions, or first beside and then below each other. */
  gap?: number | readonly [beside: number, below: number];
  /** Free space inside the window, so that dots and lights at the sides of pieces are not cut off. */
  edge?: number;
  /** Puts as many pieces side by side as fit. */
  grid?: boolean;
  /** The first piece stands at the bottom, for towers. */
  rises?: boolean;
  /** A picture behind the pieces. */
  ground?: AnyHandle;
}

/** A window of the given size that scrolls up and down. Code adds the pieces below its child "view/content". */
export function scroller({
  size,
  gap = gaps.rows,
  edge = 0,
  grid = false,
  rises = false,
  ground,
  ...place
}: ScrollerOptions): Handle<ScrollView> {
  const atTop = { anchor: [0.5, 1], size } as const;
  const [beside, below] = typeof gap === 'number' ? [gap, gap] : gap;
  const content = node({ name: 'content', ...atTop });
  content.with('Layout', {
    type: grid ? GRID : COLUMN,
    startAxis: ACROSS,
    resizeMode: AS_NEEDED,
    spacingX: beside,
    spacingY: below,
    ...(rises && { verticalDirection: UPWARDS }),
    ...(edge > 0 && { paddingLeft: edge, paddingRight: edge, paddingTop: edge, paddingBottom: edge }),
  });
  const view = node({ name: 'view', at: [0, size[1] / 2], ...atTop }, [content]);
  view.with('Mask');
  return node({ ...place, size }, ground ? [ground, view] : [view]).with('ScrollView', { content });
}

interface ListOptions extends ScrollerOptions {
  /** What rows are copied from: a node, or the path of a prefab. */
  row: AnyHandle | string;
  /** The text shown when there are no rows. */
  nothing?: string;
  /** A tap selects a row. */
  selects?: boolean;
  /** Rows come in with a short movement. By default those of lists that fill most of a page do. */
  moves?: boolean;
  /** For long lists of rows that all look alike: draws equal pictures of all rows at once. Rows must not use masks. */
  byLevel?: boolean;
}

const made = (row: AnyHandle | string) =>
  typeof row === 'string' ? { tmpPrefab: prefab(row) } : { tmpNode: row.node };

const fillsPage = ({ size, rises }: ScrollerOptions): boolean => size[1] >= DEEP && !rises;

/**
 * A list whose rows scroll up and down in a window of the given size. Your component sets `renderEvent` and
 * `numItems`.
 */
export function list({
  row,
  nothing,
  selects = false,
  byLevel = false,
  moves,
  ...place
}: ListOptions): Handle<List> {
  const frame = scroller(place);
  const words = nothing ? empty(nothing, { hidden: true }) : undefined;
  if (words) frame.add(words);
  if (byLevel) frame.child('view/content').with('ListContentRender');
  return frame.with('List', {
    ...made(row),
    ...(words && { nothing: words }),
    ...(selects && { selectedMode: ONE }),
    ...((moves ?? fillsPage(place)) && { launchDefItemAnim: RISING }),
  });
}

interface LineOptions extends Pick<ImageOptions, 'at' | 'name' | 'hidden'> {
  size: readonly [width: number, height: number];
  gap?: number;
  /** Free space before the first and after the last piece. */
  edge?: number;
  row: AnyHandle | string;
  selects?: boolean;
  /** Centres the pieces when they do not fill the window. */
  centred?: boolean;
  /** A swipe leads to the next page. */
  paged?: boolean;
}

/** A `list` whose pieces stand in one line and scroll sideways. Its width may change. */
export function listAcross({
  row,
  size,
  gap = gaps.rows,
  edge = 0,
  selects = false,
  centred = false,
  paged = false,
  ...place
}: LineOptions): Handle<List> {
  const fromLeft = { anchor: [0, 0.5], size } as const;
  const content = node({ name: 'content', ...fromLeft });
  content.with('Layout', {
    type: LINE,
    spacingX: gap,
    paddingLeft: edge,
    paddingRight: edge,
    ...(centred && { alignHorizontal: true }),
  });
  const view = node({ name: 'view', at: [-size[0] / 2, 0], ...fromLeft }, [content]);
  view.with('Mask');
  view.with('Widget', { isAlignLeft: true, isAlignRight: true });
  const frame = node({ ...place, size }, [view]);
  frame.with('ScrollView', { content, horizontal: true, vertical: false });
  return frame.with('List', {
    ...made(row),
    ...(selects && { selectedMode: ONE }),
    ...(paged && { paged }),
  });
}

const SEEN = [720, 1280] as const;

/**
 * Whole screens side by side: a swipe leads to the next one. Nothing is cut off, so that they may be taller than
 * the window.
 */
export function pages(row: AnyHandle | string, place: Pick<ImageOptions, 'name'> = {}): Handle<List> {
  const content = node({ name: 'content', anchor: [0, 0.5], size: SEEN });
  content.with('Layout', { type: LINE });
  const view = node({ name: 'view', anchor: [0, 0.5], at: [-SEEN[0] / 2, 0], size: SEEN }, [content]);
  const frame = node({ name: 'pages', ...place, size: SEEN }, [view]);
  frame.with('ScrollView', { content, vertical: false });
  return frame.with('List', { ...made(row), paged: true });
}
