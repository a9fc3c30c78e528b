import { LOG } from '../base/LOG';
import { Red } from './Red';
import { Tree } from './ViewTree';

type Values = readonly (number | string)[];
/** A family that the dot hangs below. */
export interface RedParent {
  readonly k: number;
  readonly values: Values;
}

/** All red dots. Models set the leaves; what lies above them lights by itself. */
export class RedViewTree extends Tree {
  updateNodeCount(key: number, countKey: string, value: number | boolean): void {
    const name = nameOf(key);
    if (name) this._updateNodeCount(name, countKey, value);
  }

  /** Of one member of a family. Each family above it needs its values, too, or the dot lights nothing but itself. */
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

  /** What the dot stood for is gone. */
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
