import { LOG } from '../base/LOG';
import { Red } from './Red';
import { Tool, Tree } from './ViewTree';

type Values = readonly (number | string)[];
/** A member of a family above a dot */
export interface RedParent {
  readonly k: number;
  readonly values: Values;
}

/** The tree of all red dots. Models set the leaves, and the dots above them follow automatically. */
export class RedViewTree extends Tree {
  updateNodeCount(key: number, countKey: string, value: number | boolean): void {
    const name = nameOf(key);
    if (name) this._updateNodeCount(name, countKey, value);
  }

  /**
   * Sets the dot of a member of a family. Every family above it must be given in `parents`, or only the dot itself is
   * lit.
   */
  updateFormatNodeCount(
    key: number,
    values: Values,
    countKey: string,
    value: number | boolean,
    parents?: readonly RedParent[],
  ): void {
    const name = nameOf(key);
    const formats = parents?.map((parent) => ({ format: Red.getRedName(parent.k), values: parent.values }));
    if (name) this._updateFormatNodeCount(name, values, countKey, value, formats);
  }

  getRedState(key: number, countKey: string): boolean {
    const name = nameOf(key);
    return name !== '' && (this._getNode(name)?.isRed(countKey) ?? false);
  }

  /** As `getRedState`, for a member of a family. */
  getFormatRedState(key: number, values: Values, countKey: string): boolean {
    const name = nameOf(key);
    return name !== '' && (this._getNode(Tool.formatName(name, values))?.isRed(countKey) ?? false);
  }

  /** Removes the dot of a member that no longer exists. */
  disposeFormatNode(key: number, values: Values): void {
    const name = nameOf(key);
    if (name) this._disposeFormatNode(name, values);
  }
}

function nameOf(key: number): string {
  const name = Red.getRedName(key);
  if (!name) LOG.E('Red.keys 枚举未查询到符合条件的key');
  return name;
}
