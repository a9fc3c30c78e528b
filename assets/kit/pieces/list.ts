import type { LayoutType, List, SelectMode, StartAxis } from '../../../src/engine';
import { type AnyHandle, type Handle, node, prefab } from '../../prefab';
import { gaps } from '../measures';
import type { ImageOptions } from './image';

const COLUMN: LayoutType.VERTICAL = 2;
const GRID: LayoutType.GRID = 3;
const ACROSS: StartAxis.HORIZONTAL = 0;
const ONE: SelectMode.SINGLE = 1;

interface ListOptions extends Pick<ImageOptions, 'at' | 'name'> {
  size: readonly [width: number, height: number];
  /** What rows are made from: a node, or the path of a prefab. */
  row: AnyHandle | string;
  /** Between two rows, and between two that stand side by side. */
  gap?: number;
  /** As many side by side as fit. */
  grid?: boolean;
  /** A tap selects a row. */
  selects?: boolean;
}

/** Rows that scroll up and down behind a window of that size. Your component sets `renderEvent` and `numItems`. */
export function list({
  size,
  row,
  gap = gaps.rows,
  grid = false,
  selects = false,
  ...place
}: ListOptions): Handle<List> {
  const atTop = { anchor: [0.5, 1], size } as const;
  const content = node({ name: 'content', ...atTop });
  content.with('Layout', { type: grid ? GRID : COLUMN, startAxis: ACROSS, spacingX: gap, spacingY: gap });
  const view = node({ name: 'view', at: [0, size[1] / 2], ...atTop }, [content]);
  view.with('Mask');
  const frame = node({ ...place, size }, [view]);
  frame.with('ScrollView', { content });
  return frame.with('List', {
    ...(typeof row === 'string' ? { tmpPrefab: prefab(row) } : { tmpNode: row.node }),
    ...(selects && { selectedMode: ONE }),
  });
}
