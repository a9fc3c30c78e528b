import { Ref } from '../../../base/Ref';
import type { SkillId } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { HeroHelper } from '../../heroes/HeroHelper';
import type { HeroSkillItem } from '../../heroes/widgets/HeroSkillItem';

/** The skill that a hero learns or improves at a level. */
export interface LevelSkill {
  id: SkillId;
  slot: number;
  level: number;
}

export function skillAt(heroId: number, heroLevel: number): LevelSkill | undefined {
  const row = RefDataMgr.inst.getRefDic(Ref.HeroSkill)?.get(heroLevel);
  const id = HeroHelper.inst.getLvUpSkill(heroId, row);
  return row && id ? { id, slot: row.getSkill, level: row.skillLv } : undefined;
}

export function drawSkill(item: HeroSkillItem, heroId: number, { id, slot, level }: LevelSkill): void {
  item.updateIcon(id);
  item.updateLv(level);
  item.updateSign(heroId, slot);
  item.updateLock(false);
}
