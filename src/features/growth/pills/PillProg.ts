import { component, type Label, type ProgressBar, type SceneNode, type Sprite } from '../../../engine';
import { PKey } from '../../../base/PKey';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { format } from '../../../framework/common/format';
import { getAttrDesc } from '../../../ui/helpers/Attribute';
import { PathDefine } from '../../../framework/loader/PathDefine';

declare global {
  interface Components {
    PillProg: PillProg;
  }
}

const { img } = PathDefine.uiHead.pills;
const ICONS: Partial<Record<PKey, string>> = {
  [PKey.damage]: img.lt_icon_sm_png.spriteFrame,
  [PKey.phyDefence]: img.lt_icon_fy_png.spriteFrame,
  [PKey.maxHp]: img.lt_icon_gj_png.spriteFrame,
};
/** The height of a full glass. */
const FULL = 120;

/** A glass filled with a property's gain from pills, in proportion to the grade's cap. */
@component('PillProg')
export class PillProg extends BaseComponent {
  progBar!: ProgressBar;
  /** Surface of the liquid, moved with the bar's height. */
  progHor!: SceneNode;
  bgSp!: Sprite;
  propSp!: Sprite;
  propLb!: Label;

  setGr(grade: number): this {
    void this.bgSp.url(this, format(PathDefine.pillProgGrIcon, grade));
    return this;
  }

  setProg(share: number): this {
    this.progBar.progress = share;
    this.progHor.y = FULL * share - FULL / 2;
    return this;
  }

  setProp(key: PKey): this {
    const icon = ICONS[key];
    if (icon) void this.propSp.url(this, icon);
    this.propLb.text = getAttrDesc(key);
    return this;
  }
}
