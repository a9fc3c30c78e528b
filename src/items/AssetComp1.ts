import { component, type Label } from '../engine';
import { convertCount } from '../framework/common/shortNumbers';
import { format } from '../framework/common/format';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp1: AssetComp1;
  }
}

/** Part of an item: the amount. */
@component('AssetComp1')
export class AssetComp1 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem1;

  label!: Label;

  /** Writes the amount. 0 and 1 are not shown, unless there is a pattern such as "LV.{0}". */
  updateNum(num = 0, pattern?: string): void {
    const count = convertCount(num);
    this.label.text = pattern ? format(pattern, count) : num < 2 ? '' : count;
  }
}
