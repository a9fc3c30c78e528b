import type { Asset } from '../../base/tables';
import { component, type Label, type Sprite } from '../../engine';
import { format } from '../../framework/common/format';
import { convertCount } from '../../framework/common/shortNumbers';
import { PathDefine } from '../../framework/loader/PathDefine';
import { BaseChickenRunPit } from './BaseChickenRunPit';

declare global {
  interface Components {
    ChickenRunPit1: ChickenRunPit1;
  }
}

/** A field with a reward that grows with the field's level. */
@component('ChickenRunPit1')
export class ChickenRunPit1 extends BaseChickenRunPit {
  frameSp!: Sprite;
  lvLb!: Label;
  numLb!: Label;

  protected override _onInitView(): void {
    void this.frameSp.url(this, format(PathDefine.chickenRunImg, this._actCfg.item_frame));
  }

  protected override _onUpdateLv(level: number): void {
    this.lvLb.text = `lv.${level}`;
    const asset = (this._mapCfg.parm as Asset[])[level - 1];
    if (asset) this.numLb.text = convertCount(this.showAsset(...asset).num);
  }
}
