import { Color, component, type Label } from '../../../engine';
import { SysDefine } from '../../../base/SysDefine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { getAttrDesc, getAttrDescNum, getPropIcon } from '../../../ui/helpers/Attribute';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import type { StateView } from '../../../ui/display/StateView';
import type { AttributeLine } from '../WeaponDefine';

declare global {
  interface Components {
    WeaponAttr1: WeaponAttr1;
  }
}

/** An attribute of a weapon, with its value now and after a change. */
@component('WeaponAttr1')
export class WeaponAttr1 extends BaseComponent {
  spIcon: SpriteLoader | null = null;
  lbName!: Label;
  lbNum!: Label;
  /** The value after a change. */
  lbDNum: Label | null = null;
  /** 0 shows only the current value. */
  state: StateView | null = null;

  onRender(state: number, { id, value, nextValue }: AttributeLine): this {
    void this.spIcon?.url(this, getPropIcon(id));
    this.lbName.text = getAttrDesc(id, SysDefine.S29);
    this.lbNum.text = getAttrDescNum(id, value);
    if (this.state) this.state.CurState = state;
    if (state > 0 && this.lbDNum) this.lbDNum.text = getAttrDescNum(id, nextValue ?? value);
    return this;
  }

  onRenderColor(color: string): void {
    for (const label of [this.lbName, this.lbNum]) label.color = Color.parse(color);
  }
}
