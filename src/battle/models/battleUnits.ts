import { PKey } from '../../base/PKey';
import { attackRangeRate, BattleMode, type DuelType, moveSpdRate } from '../engine/defs/DuelEnums';
import type { DuelSide } from '../engine/defs/DuelReport';
import type { PseudoRandom } from '../engine/defs/PseudoRandom';
import type { Point } from '../engine/defs/rows';
import { DuelHeroData } from '../engine/unit/DuelHeroData';
import type { FigureRecord } from '../figures/DuelHeroView';

/** What a unit of a side is made from. `key` leads to its hero, whose property array is copied. */
export function unitRecord(
  side: DuelSide,
  duelType: DuelType,
  heroId: number,
  pos: Point,
  level: number,
  key: number,
  eid: number,
): FigureRecord {
  return {
    heroId,
    heroProperty: side.heroProperty[key]!.slice(),
    pos: [pos[0], pos[1]],
    level,
    duelType,
    eid,
    skillIdAry: side.heroData[key]!.skill,
    fkey: key,
  };
}

/** One draw for each unit makes it reach and walk a little differently. The server drew the same. */
export function spread(record: FigureRecord, random: PseudoRandom): FigureRecord {
  const draw = random.next();
  const { heroProperty: values } = record;
  values[PKey.attackRange] = Math.floor(values[PKey.attackRange]! + draw * attackRangeRate);
  values[PKey.moveSpd] = Math.floor(values[PKey.moveSpd]! + draw * moveSpdRate);
  return record;
}

/** The spread of a battle's units. */
export const SPREAD = { min: -100, max: 100 };

/** Of a unit without a figure. */
export function strengthOf(record: FigureRecord): number {
  const unit = new DuelHeroData();
  unit.initData(record, BattleMode.pve);
  return unit.getFightNum();
}
