import { SkillType, TouchOff } from '../defs/DuelEnums';
import { skillOf } from './BattleSkill';
import type { BattleSkill } from './BattleSkill';
import type { PvpSkills } from './PvpSkills';

/** A unit's skills sorted by the event they wait for, so that an event asks only those that care. */
export class UnitSkills {
  /** Power and chance skills among which the unit chooses; null for a slot that a buff blocks */
  readonly choice: (BattleSkill | null)[] = [];
  readonly create: BattleSkill[] = [];
  readonly kill: BattleSkill[] = [];
  readonly die: BattleSkill[] = [];
  readonly hitNear: BattleSkill[] = [];
  readonly hitFar: BattleSkill[] = [];
  readonly splash: BattleSkill[] = [];
  /** The same skills by PvP event; null until the first such event */
  pvp: PvpSkills | null = null;

  constructor(readonly skillIdAry: readonly number[]) {
    for (const id of skillIdAry) {
      if (id > -1) this.sort(skillOf(id));
      else if (id === -2) this.choice.push(null);
    }
  }

  private sort(skill: BattleSkill): void {
    if (skill.type === SkillType.sputter) this.splash.push(skill);
    else if (skill.type === SkillType.trigger) this.sortTrigger(skill);
    else if (skill.type === SkillType.passivity) this.sortPassive(skill);
  }

  private sortTrigger(skill: BattleSkill): void {
    const event = skill.event;
    if (event === TouchOff.choiceSkill || event === TouchOff.pvpSkill) this.choice.push(skill);
    else if (event === TouchOff.heroDie) this.die.push(skill);
    else if (event === TouchOff.injuredByNear) this.hitNear.push(skill);
    else if (event === TouchOff.injuredByFar) this.hitFar.push(skill);
  }

  private sortPassive(skill: BattleSkill): void {
    if (skill.event === TouchOff.createHero) this.create.push(skill);
    else if (skill.event === TouchOff.killHero) this.kill.push(skill);
  }
}
