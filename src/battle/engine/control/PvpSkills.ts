import type { DuelHeroData } from '../unit/DuelHeroData';
import { skillOf } from './BattleSkill';
import type { BattleSkill } from './BattleSkill';
import type { DuelControl } from './DuelControl';

type ByEvent<Value> = ReadonlyMap<number, readonly Value[]>;

/** A unit's skills by the PvP event that they wait for. */
export interface PvpSkills {
  /** Chains of a skill and its follow-ups, up to the last one that waits for the event */
  readonly own: ByEvent<readonly BattleSkill[]>;
  /** Single skills, without follow-ups */
  readonly camp: ByEvent<BattleSkill>;
}

const NONE: readonly never[] = [];

/** The unit's skill chains that contain a skill waiting for an event of the unit itself */
export function ownSkills(
  duel: DuelControl,
  unit: DuelHeroData,
  event: number,
): readonly (readonly BattleSkill[])[] {
  return pvpSkillsOf(duel, unit).own.get(event) ?? NONE;
}

/** The unit's skills that wait for an event of a mate. */
export function campSkills(duel: DuelControl, unit: DuelHeroData, event: number): readonly BattleSkill[] {
  return pvpSkillsOf(duel, unit).camp.get(event) ?? NONE;
}

/** Sorted once for each set of skills that the unit has. */
function pvpSkillsOf(duel: DuelControl, unit: DuelHeroData): PvpSkills {
  const skills = duel.skillsOf(unit);
  return (skills.pvp ??= sortSkills(unit._skillIdAry.filter((id) => id > -1).map(skillOf)));
}

function sortSkills(skills: BattleSkill[]): PvpSkills {
  const own = new Map<number, BattleSkill[][]>();
  const camp = new Map<number, BattleSkill[]>();
  for (const skill of skills) {
    skill.chains ??= chainsOf(skill);
    for (const [event, chain] of skill.chains) add(own, event, chain);
    add(camp, skill.event, skill);
  }
  return { own, camp };
}

function add<Value>(groups: Map<number, Value[]>, event: number, value: Value): void {
  const group = groups.get(event);
  if (group) group.push(value);
  else groups.set(event, [value]);
}

/** For each event that a skill of the chain waits for: the chain up to the last such skill */
function chainsOf(skill: BattleSkill): [event: number, chain: BattleSkill[]][] {
  const chain = comboChain(skill);
  const events = new Set(chain.map(({ event }) => event));
  return [...events].map((event) => {
    const end = chain.findLastIndex((link) => link.event === event);
    return [event, chain.slice(0, end + 1)];
  });
}

/** A skill and its follow-ups; a chain that comes back to one of its skills ends there. */
function comboChain(skill: BattleSkill): BattleSkill[] {
  const chain = [skill];
  for (let last = skill; last.combo.length > 0;) {
    last = skillOf(last.combo[0]);
    if (chain.includes(last)) break;
    chain.push(last);
  }
  return chain;
}
