import { component, type Label, type Sprite } from '../../engine';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';

declare global {
  interface Components {
    UISkillComp: UISkillComp;
  }
}

/** A skill with its level. */
@component('UISkillComp')
export class UISkillComp extends BaseComponent {
  bg!: Sprite;
  icon!: Sprite;
  levelLb!: Label;

  setSkillLv(level: number): void {
    this.levelLb.text = `Lv.${level}`;
  }

  /** Shows or hides the level. */
  setSkillShow(on: boolean): void {
    this.levelLb.node.active = on;
  }

  setSkillIcon(id: number | string): void {
    void this.icon.url(this, format(PathDefine.skillIcon, id));
  }

  setSkillIconGray(on: boolean): void {
    this.icon.grey = on;
  }
}
