import { RichText, type SceneNode } from '../../../engine';
import { Ref } from '../../../base/Ref';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { setLabel } from '../../../framework/common/setLabel';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { StateView } from '../../../ui/display/StateView';
import { HeroHelper } from '../HeroHelper';
import { HeroSkillItem } from './HeroSkillItem';
import type { HeroSkillInfoUI } from './HeroSkillInfoUI';

export interface SkillInfoParam {
  /** The name of the skill's kind. */
  typeDes: string;
  /** The hero's family. */
  hid: number;
  /** The number of the slot. */
  getSkill: number;
  /** 0 for a locked skill. */
  skillLv: number;
  /** Whether to show levels that are still locked, too. */
  showUnlock: boolean;
}

const REACHED = '#0F526D';
const AHEAD = '#818181';
const CONDITION = '#FF0000';

const skillRow = (id?: number) => (id ? RefDataMgr.inst.getRefDic(Ref.SKILL_RAW)?.get(id) : undefined);
const coloured = (colour: string, text: string): string => `<color=${colour}>${text}</color>`;

/** What a skill does at each of its levels. */
@regClassNameSign('HeroSkillInfoEntity')
export class HeroSkillInfoEntity extends Entity<HeroSkillInfoUI, SkillInfoParam> {
  override prefabPath = PathDefine.heroHead.heroSkillInfo_prefab;

  override onInit(): void {
    const { view } = this;
    const { hid, getSkill: slot, skillLv, typeDes } = this.param;
    const skills = HeroHelper.inst.getSkills(hid, slot);
    const skill = skills[Math.max(skillLv, 1) - 1];
    const unlockLv = HeroHelper.inst.getSkillUnlockLv(slot, 1);
    const isLocked = skillLv < 1;
    this.node.getComponent(StateView)!.CurState = isLocked ? 1 : 0;
    if (isLocked)
      view.unlockLb.text =
        [Strings.s89000001, Strings.s89000003].map((id) => textOf(id)).join('') + `:${unlockLv}`;
    view.typeLb.text = typeDes;
    view.nameLb.text = TextLanguage.getText(skillRow(skill)?.b ?? 0);
    const item = view.skillItem.getComponent(HeroSkillItem)!;
    item.updateLock(isLocked);
    if (skill) item.updateIcon(skill);
    item.updateSign(hid, slot);
    item.updateLv(skillLv);
    item.unLockLvLb.node.active = isLocked;
    if (isLocked) item.updateUnlockLv(unlockLv);
    view.desRenderer = (row, i) => this.drawLevel(row, i + 1, skills[i]);
    view.showLevels(skills.length);
    view.exNode.active = slot === 1;
    if (slot === 1) view.exLb.text = textOf(Strings.s200032);
  }

  private drawLevel(row: SceneNode, level: number, skill?: number): void {
    const { skillLv, showUnlock, getSkill: slot } = this.param;
    const isAhead = level > skillLv;
    row.active = !isAhead || showUnlock;
    if (!row.active) return;
    setLabel(row, 'lv', `LV.${level}`);
    const words = coloured(isAhead ? AHEAD : REACHED, textOf(skillRow(skill)?.d ?? 0));
    const opens = HeroHelper.inst.getSkillUnlockLv(slot, level);
    const condition = coloured(CONDITION, `(${textOf(Strings.s200010)}：${opens}级)`);
    row.find('des')!.getComponent(RichText)!.text = isAhead ? words + condition : words;
  }
}

const textOf = TextLanguage.getText;
