import { SkillType, TouchOff } from '../defs/DuelEnums';
import { skillOf } from './BattleSkill';
import type { BattleSkill } from './BattleSkill';
import type { PvpSkills } from './PvpSkills';

/** A unit's skills sorted by the event they wait for, so that an event asks only those that care. */
export class UnitSkills {
  /** Power and chance skills among which the unit chooses; null stands for a slot that a buff blocks. */
  readonly choice: (BattleSkill | null)[] = [];
  readonly create: BattleSkill[] = [];
  readonly kill: BattleSkill[] = [];
  readonly die: BattleSkill[] = [];
  readonly hitNear: BattleSkill[] = [];
  readonly hitFar: BattleSkill[] = [];
  readonly splash: BattleSkill[] = [];
  /** The same skills by PvP event, sorted when the first one is raised. */
  pvp: PvpSkills | null = null;
  private readonly ids: number[];

  constructor(skillIdAry: number[]) {
    this.ids = skillIdAry.slice();
    for (const id of skillIdAry) {
      if (id > -1) this.sort(skillOf(id));
      else if (id === -2) this.choice.push(null);
    }
  }

  /** Buffs block and free slots in the middle of a fight. */
  isFor(skillIdAry: number[]): boolean {
    const ids = this.ids;
    if (ids.length !== skillIdAry.length) return false;
    for (let i = 0; i < ids.length; i++) if (ids[i] !== skillIdAry[i]) return false;
    return true;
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
