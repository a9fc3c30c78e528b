import {
  BattleMode,
  type BattleStyle,
  EffKind,
  PveSkillLength,
  PvpSkillLength,
  isPvpByType,
} from './DuelEnums';
import { DuelDataMgr } from './DuelDataMgr';
import type { HeroRow } from './rows';

type SkillImage = number | string;
type SkillPair = 'skill1' | 'skill2' | 'skill3' | 'skill4' | 'skill5' | 'skill6' | 'skill7' | 'skill8';

/**
 * The skills of a hero row as [image names, skill ids], side by side: the two basic attacks, then the pairs of
 * the battle type's mode; without a battle type all pairs, each with its first follow-up skills.
 */
export function getHeroAllSkillAry(hero: HeroRow, battleType?: BattleStyle): [SkillImage[], number[]] {
  const ids = [hero.normalAttack, hero.pAttack];
  const [first, last] = pairRange(battleType);
  for (let slot = first; slot <= last; slot++) {
    const pair = (hero[`skill${slot}` as SkillPair] ?? []).slice(0, 2).filter(Boolean);
    ids.push(...pair);
    if (battleType === undefined) ids.push(...pair.flatMap(firstFollowUp));
  }
  return [ids.map(skillImage), ids];
}

/** The images that a hero's skills need in a battle, each once. */
export function getHeroSkillRes(skillIds: number[], hero: HeroRow, battleType: BattleStyle): SkillImage[] {
  const basic = isPvpByType(battleType) === BattleMode.pve ? hero.normalAttack : hero.pAttack;
  return [...new Set([basic, ...skillIds.filter((id) => id > -1)].map(skillImage))];
}

/** Whether a queued PvP event revives somebody. */
export function getIsRevive(events: readonly { skillId: number }[]): boolean {
  return events.some(revives);
}

/** Whether the last queued event that revives somebody is also the next one. */
export function getNextIsRevive(events: readonly { skillId: number }[]): boolean {
  return events.findLastIndex(revives) === 0;
}

function pairRange(battleType: BattleStyle | undefined): [first: number, last: number] {
  const all = PveSkillLength + PvpSkillLength;
  if (battleType === undefined) return [1, all];
  return isPvpByType(battleType) === BattleMode.pve ? [1, PveSkillLength] : [PveSkillLength + 1, all];
}

function firstFollowUp(skillId: number): number[] {
  return DuelDataMgr.SkillRef?.get(skillId)?.k?.slice(0, 1) ?? [];
}

function skillImage(skillId: number): SkillImage {
  return DuelDataMgr.SkillRef?.get(skillId)?.e ?? '';
}

function revives({ skillId }: { skillId: number }): boolean {
  const skill = DuelDataMgr.SkillRef?.get(skillId);
  if (!skill) return false;
  return skill.l1 === EffKind.pvpSummon || skill.l2 === EffKind.pvpSummon || skill.l3 === EffKind.pvpSummon;
}
