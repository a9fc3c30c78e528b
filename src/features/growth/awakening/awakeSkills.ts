import type { HeroSkill2Row, SkillId } from '../../../base/tables';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { HeroHelper } from '../../heroes/HeroHelper';
import { HeroSkillInfoEntity } from '../../heroes/widgets/HeroSkillInfoEntity';
import { AssetClickTip } from '../../../items/AssetClickTip';
import { GameModel } from '../../../models/GameModel';

/** Skills of this slot are the hero's own; others belong to his weapon. */
const HERO_SLOT = 7;

/** Table rows of the awakening steps, in order; rows of weapon skills follow. */
const stepRows = (): readonly HeroSkill2Row[] => GameModel.inst.MWeapon._getSkillRaw2(false);
const skillOf = (heroId: number, { getSkill, skillLv }: HeroSkill2Row): SkillId | undefined =>
  HeroHelper.inst.getSkills(heroId, getSkill)[skillLv - 1];

/** The skill that a hero learns at a number of stars (in tenths). */
export function skillAtStar(heroId: number, star: number): SkillId | undefined {
  const rows = stepRows().filter(({ heroStar }) => heroStar === star);
  return rows.map((row) => skillOf(heroId, row)).find(Boolean);
}

/** Shows details of a step's skill; steps are counted from 0. */
export function showStepSkill(heroId: number, step: number): void {
  const row = stepRows()[step];
  if (!row) return;
  const { getSkill, skillLv } = row;
  if (getSkill !== HERO_SLOT) {
    const weapon = GameModel.inst.MWeapon.getWpIdByHeroId(heroId);
    return AssetClickTip.Weapon.onClickTipForParam2(weapon, skillOf(heroId, row) ?? 0, skillLv);
  }
  const typeDes = TextLanguage.getText(Strings.s2260015);
  const param = { typeDes, hid: heroId, getSkill, skillLv, showUnlock: false };
  void SceneMgr.inst.activeEnv?.addEntityToStage(HeroSkillInfoEntity, param);
}
