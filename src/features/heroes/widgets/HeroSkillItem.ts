import { component, type Label, type Sprite } from '../../../engine';
import { Ref } from '../../../base/Ref';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { format } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { Hero } from '../../../items/builders';
import { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroSkillItem: HeroSkillItem;
  }
}

type Slot = 1 | 2 | 3 | 4 | 5 | 6;

/** The first slot of each row has a special mark in the corner. */
const MAIN_SLOTS: readonly number[] = [1, 4];
const MAIN_SIGN = 4;

/** A hero's skill, or a locked slot. */
@component('HeroSkillItem')
export class HeroSkillItem extends BaseComponent {
  iconSp!: Sprite;
  /** The mark of the skill's kind; its background is hidden with it. */
  signSp!: Sprite;
  skillSp!: Sprite;
  lvLb!: Label;
  unLockLvLb!: Label;

  updateIcon(skillId: number): void {
    void this.iconSp.url(this, Hero.getHeroSkill(skillId));
  }

  updateSign(heroId: number, slot: number): void {
    const corner = MAIN_SLOTS.includes(slot) ? format(PathDefine.skillSign, MAIN_SIGN) : null;
    void this.skillSp.url(this, corner);
    const sign = RefDataMgr.inst.getRefDic(Ref.SkillPart2)?.get(heroId)?.[`skill${slot as Slot}Ico`];
    const hasSign = typeof sign === 'number';
    this.signSp.node.parent!.active = hasSign;
    if (hasSign) void this.signSp.url(this, format(PathDefine.skillSign, sign));
  }

  updateLock(locked: boolean): void {
    this.node.getComponent(StateView)!.CurState = locked ? 1 : 0;
  }

  updateLv(level?: number | null): void {
    this.lvLb.text = level == null ? '' : String(level);
  }

  /** Shows the hero's level that unlocks the skill. */
  updateUnlockLv(level: number): void {
    this.unLockLvLb.text = TextLanguage.getText(Strings.s200398, level);
  }
}
