import type { SceneNode } from '../scene/SceneNode';

export const X = { size: 'width', at: 'x', anchor: 'anchorX', scale: 'scaleX' } as const;
export const Y = { size: 'height', at: 'y', anchor: 'anchorY', scale: 'scaleY' } as const;

/** One direction of a layout, so that rows and columns follow the same rules. */
export type Axis = (typeof X | typeof Y) & {
  /** True when the children start from the right, or from the top. */
  readonly reversed: boolean;
  readonly spacing: number;
  readonly startPadding: number;
  readonly endPadding: number;
};

/** A child that exceeds the edge by less than this stays in its line. */
const TOLERANCE = 1e-8;

/** The room that a child takes along the axis. */
export function lengthOf(child: SceneNode, axis: Axis, scaled: boolean): number {
  return child[axis.size] * (scaled ? Math.abs(child[axis.scale]) : 1);
}

export function total(lengths: readonly number[], axis: Axis): number {
  const spaces = Math.max(lengths.length - 1, 0) * axis.spacing;
  return lengths.reduce((sum, length) => sum + length, spaces);
}

/** Splits the children into lines of `most` children or, if that is null, before the first that does not fit. */
export function breakLines(
  children: readonly SceneNode[],
  axis: Axis,
  room: number,
  most: number | null,
  scaled: boolean,
): SceneNode[][] {
  const lines: SceneNode[][] = [];
  let line: SceneNode[] = [];
  let offset = axis.startPadding;
  for (const child of children) {
    const length = lengthOf(child, axis, scaled);
    const isFull =
      most === null ? offset + length + axis.endPadding > room + TOLERANCE : line.length === most;
    if (line.length === 0 || isFull) {
      line = [];
      lines.push(line);
      offset = axis.startPadding;
    }
    line.push(child);
    offset += length + axis.spacing;
  }
  return lines;
}

/** Moves a child to a distance from the edge where the axis begins. */
export function place(
  child: SceneNode,
  container: SceneNode,
  axis: Axis,
  offset: number,
  length: number,
): void {
  child[axis.at] = placeOf(child, container, axis, offset, length);
}

/** The child's coordinate for that distance, in the container's space. */
export function placeOf(
  child: SceneNode,
  container: SceneNode,
  axis: Axis,
  offset: number,
  length: number,
): number {
  const low = -container[axis.anchor] * container[axis.size];
  const start = axis.reversed ? low + container[axis.size] - offset - length : low + offset;
  const anchor = child[axis.scale] < 0 ? 1 - child[axis.anchor] : child[axis.anchor];
  return start + anchor * length;
}
