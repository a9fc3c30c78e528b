import { Color, component, type Label } from '../../../engine';
import { convertCount } from '../../../framework/common/shortNumbers';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    CastNeedRow: CastNeedRow;
  }
}

const ENOUGH = Color.parse('#069529');
const LACKING = Color.parse('#FF1E00');

/** A requirement of a course, with the player's number and the number needed. */
@component('CastNeedRow')
export class CastNeedRow extends BaseComponent {
  /** Text of a condition; for a cost `asset` is set instead. */
  nameLb: Label | null = null;
  asset: AssetDefaultComp | null = null;
  curLb!: Label;
  maxLb!: Label;

  show(has: number, needed: number): void {
    this.curLb.text = convertCount(has);
    this.curLb.color = has >= needed ? ENOUGH : LACKING;
    this.maxLb.text = `/${convertCount(needed)}`;
  }
}
