import type { AssetName, HeroFamily, SkillEffectId, SkillId, TextId } from './words';

/** Tables of skills and buffs. */
declare module './index' {
  interface Tables {
    SKILL_RAW: SkillRow;
    SkillPart2: SkillPart2Row;
    BUFF_DATA: BuffRow;
    BUFF_EFFECT: BuffDisplayRow;
  }
}

export interface SkillRow {
  a: number;
  c: number;
  b: TextId;
  d: TextId;
  e: SkillEffectId;
  f: number;
  g: number;
  h: number[];
  i: number;
  t: number;
  j: number;
  k: SkillId[];
  l1: number;
  l2: number;
  l3: number;
  l4: number;
  m1: (number | number[])[][];
  m2: (number | number[])[][];
  m3: (number | number[])[][];
  m4: (number | number[])[][];
  n: number;
  o: number;
  p: number;
  q: number;
  r: number;
  s: number;
  y: number;
  z: number[][];
  sk: number;
  shao: number;
  time: number;
  aaa: number;
  nm: AssetName;
}

export interface SkillPart2Row {
  familyId: HeroFamily;
  skill1Ico: number;
  skill2Ico: number;
  skill3Ico: number;
  skill4Ico: number;
  skill5Ico: number;
  skill6Ico: number;
}

export interface BuffRow {
  buffId: number;
  type: number;
  effKind1: number;
  effValue1: number[];
  lastTime1: number;
  superimposition: number;
  upLimit: number;
  disperse: number;
  show: number;
  icon: number;
  Name: TextId;
  bubble: number;
  buffIcon: AssetName;
  buffName: TextId;
}

export interface BuffDisplayRow {
  buffBehaveID: number;
}
