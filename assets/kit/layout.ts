import type { Constraint, LayoutType, ResizeMode, StartAxis } from '../../src/engine';

/* How a `Layout` places the children of its node. */

export const LINE: LayoutType.HORIZONTAL = 1;
export const COLUMN: LayoutType.VERTICAL = 2;
export const GRID: LayoutType.GRID = 3;
/** The node is as large as its children need. */
export const AS_NEEDED: ResizeMode.CONTAINER = 1;
/** A grid is filled row by row. */
export const ACROSS: StartAxis.HORIZONTAL = 0;
/** `constraintNum` counts the columns of a grid. */
export const COLUMNS: Constraint.FIXED_COL = 2;
