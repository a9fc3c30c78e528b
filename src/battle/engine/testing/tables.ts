import { DuelTimeType, EffKind, EffProperty, SkillTarget, SkillType, TouchOff } from '../defs/DuelEnums';
import { useTables } from '../defs/testing';
import type { BuffRow, DuelOtherRow, HeroRow, PowerCoefRow, SkillEffectRow, SkillRow } from '../defs/rows';

/** The rows that a battle reads. Fields that a row leaves out are absent, as in the game's own tables. */
export interface BattleContent {
  heroes: Partial<HeroRow>[];
  skills: Partial<SkillRow>[];
  buffs: Partial<BuffRow>[];
  effects: Partial<SkillEffectRow>[];
  other?: Partial<DuelOtherRow>;
}

/** The timelines that skills may name. */
export const Timeline = { blow: 1, slowBlow: 2, arrow: 3, threeArrows: 4, none: 99 } as const;

export const testEffects: Partial<SkillEffectRow>[] = [
  timeline(Timeline.blow, [DuelTimeType.hurtEvent, 15], [DuelTimeType.overEvent, 40]),
  timeline(Timeline.slowBlow, [DuelTimeType.hurtEvent, 50], [DuelTimeType.overEvent, 80]),
  timeline(Timeline.arrow, [DuelTimeType.trajectoryEvent, 12]),
  timeline(
    Timeline.threeArrows,
    [DuelTimeType.trajectoryEvent, 12],
    [DuelTimeType.trajectoryEvent, 20],
    [DuelTimeType.trajectoryEvent, 28],
  ),
];

function timeline(id: number, ...events: [type: number, frame: number][]): Partial<SkillEffectRow> {
  return {
    id,
    effectType: events.map(([type]) => type),
    time: events.map(([, frame]) => frame),
    name: events.map(() => ''),
    offset: events.map(() => [0, 40]),
  };
}

/** A skill that hits once for its caster's attack; `fields` says what is different. */
export function skillRow(a: number, fields: Partial<SkillRow> = {}): Partial<SkillRow> {
  return {
    a,
    e: Timeline.blow,
    f: SkillType.active,
    g: 9999,
    i: SkillTarget.minDisObj,
    l1: EffKind.hurt,
    m1: [[EffProperty.injuried, 0, 10000]],
    sk: 0,
    time: 0,
    ...fields,
  };
}

/** A skill that costs the whole power bar of a PvE unit. */
export function powerSkillRow(a: number, fields: Partial<SkillRow> = {}): Partial<SkillRow> {
  return skillRow(a, { f: SkillType.trigger, h: [TouchOff.choiceSkill, 0, 100], sk: 1, ...fields });
}

/** A buff that a unit may receive any number of times; receiving it again restarts its duration. */
export function buffRow(
  buffId: number,
  effKind1: number,
  effValue1: number[],
  fields: Partial<BuffRow> = {},
): Partial<BuffRow> {
  return {
    buffId,
    effKind1,
    effValue1,
    type: 1,
    lastTime1: 12,
    superimposition: -1,
    upLimit: -1,
    disperse: 1,
    ...fields,
  };
}

const powerCoefficients: PowerCoefRow = {
  id: 1,
  A: 1,
  B: 1,
  C: 0.2,
  D: 1,
  E: 1,
  F: 0.1,
  G: 0.1,
  H: 0.1,
  I: 1,
  X: 1,
  Y: 1,
  Z: 1,
};

/** Replaces the content of the battle tables. */
export function loadContent(content: BattleContent): void {
  const pveAssistOverPos = [
    [-200, 0],
    [-200, 100],
    [-200, -100],
  ];
  useTables({
    Hero: content.heroes,
    SKILL_RAW: content.skills,
    BUFF_DATA: content.buffs,
    HERO_SKILL: content.effects,
    DuelOther: [{ id: 1, pveAssistOverPos, ...content.other }],
    PowerCoef: [powerCoefficients],
  });
}
