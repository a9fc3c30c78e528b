/*
 * Turns a battle report into units on two sides, fights the battle at once and reduces the
 * engine's final state to a summary. UnitBuilder creates the units in its own pools, createBattle
 * hands both to a DuelControl, and start chooses the PvP or the PvE setup. Each unit takes a draw
 * from a generator seeded by the report, so the order in which units are created is part of the
 * result.
 */
import { PKey } from '../../../base/PKey';
import { DuelControl } from '../control/DuelControl';
import type { TraceRecorder } from '../control/types';
import {
  createDuelPools,
  getHeroSortPos,
  initDuelGridsObjPool,
  initGroupData,
  isPveUsePet,
  isPvpByType,
} from '../defs/DuelDefine';
import { DuelDataMgr } from '../defs/DuelDataMgr';
import { BattleMode, DuelType, attackRangeRate, moveSpdRate } from '../defs/DuelEnums';
import { DuelFrameDataMgr } from '../defs/DuelFrameDataMgr';
import type { DuelReport, DuelSide } from '../defs/DuelReport';
import type { Point } from '../defs/rows';
import { PseudoRandom } from '../defs/PseudoRandom';
import { DuelHeroData } from '../unit/DuelHeroData';
import type { DuelHeroGroup } from '../unit/DuelHeroGroup';
import { removeControlData } from '../control/death';

/** The unit of a side that dealt the most damage. */
export interface MvpInfo {
  /**
   * A hero id, whereas the id in PveInfo is a family id.
   */
  id: number;
  killNum: number;
  hurtNum: number;
}

/** The family of a side with the highest power. */
export interface PveInfo {
  id: number;
  fightNum: number;
}

export interface DuelSummary {
  /** `BattleResult` for the attacker. */
  winner: number;
  bossHurtNum: number;
  /**
   * The key is missing, not null, if the engine holds no such unit for the side.
   */
  atkMvpInfo?: MvpInfo;
  defMvpInfo?: MvpInfo;
  atkPveInfo?: PveInfo;
  defPveInfo?: PveInfo;
  atkPvpInfo: { killNum: number };
  defPvpInfo: { killNum: number };
  atkBaseFightNum: number;
  defBaseFightNum: number;
  atkFightNum: number;
  defFightNum: number;
  atkLiveNum: number;
  defLiveNum: number;
}

/** Fights a battle report to its end without a screen. */
export class DuelStart {
  /** `trace` receives every random draw; `isTurned` says that the sides of the report were swapped. */
  duelStart(report: DuelReport, trace: TraceRecorder | null = null, isTurned = false): DuelSummary {
    const battle = createBattle(report, isTurned);
    const duel = battle.duel;
    // Must be set before the start, because the whole fight runs inside that call.
    duel._trace = trace;
    battle.start(true);
    // Copies the results out of the engine before the next two calls clear battle data.
    const summary = summarize(duel);
    removeControlData(duel);
    DuelFrameDataMgr.clear();
    return summary;
  }
}

/** An engine with a report's units, ready to start. */
export interface ReadyBattle {
  duel: DuelControl;
  groups: [atk: DuelHeroGroup[], def: DuelHeroGroup[]];
  start(isHeadless: boolean): void;
}

interface Side {
  readonly type: DuelType;
  readonly data: DuelSide;
  /**
   * Family ids in the order of `groups`: in PvE the index of a family here is the index of its
   * group.
   */
  readonly families: number[];
  readonly units: DuelHeroData[];
  readonly groups: DuelHeroGroup[];
  /**
   * The last id given out. Units count from 1 on each side, and assist heroes continue the count:
   * after five units the first assist gets 6.
   */
  eid: number;
}

/** Creates the units of a report, in pools of their own, and an engine that fights with them. */
export function createBattle(report: DuelReport, isTurned = false): ReadyBattle {
  const builder = new UnitBuilder(report);
  // In a turned report the original attackers stand in `defData`. Creating that side first gives
  // each unit the same draw, and so the same range and speed, as in the report before the swap.
  const first = builder.createSide(isTurned ? DuelType.defDuel : DuelType.atkDuel);
  const second = builder.createSide(isTurned ? DuelType.atkDuel : DuelType.defDuel);
  const [atk, def] = isTurned ? [second, first] : [first, second];
  const assists = builder.createAssists(atk);

  const duel = new DuelControl(builder.pools);
  // The same seed number as in UnitBuilder, but the draws for units come from the builder's own
  // PseudoRandom.
  duel.initRandomArray(report.randomSeed[0]);
  duel.setBaseProperty(atk.data.heroProperty, def.data.heroProperty);
  // Assist heroes are not in these lists; they reach the engine only through initControl.
  duel.setHeroAry(atk.units, def.units);
  const type = report.battleType;
  const isPvp = builder.mode === BattleMode.pvp;
  if (isPvp || isPveUsePet(type)) duel.setPetObj(atk.data.petData, def.data.petData);
  return {
    duel,
    groups: [atk.groups, def.groups],
    // Nothing fights until this is called, so a caller can still set up the engine, as duelStart
    // does with its trace.
    start(isHeadless) {
      if (isPvp) {
        duel.initPvPControl(atk.groups, def.groups, atk.eid, def.eid, report, isTurned, type, isHeadless);
      } else {
        duel.initControl(atk.groups, def.groups, atk.eid, def.eid, assists, isTurned, type, isHeadless);
      }
    },
  };
}

/**
 * Creates the units of a report. Each unit uses one draw of the report's seed: first those of the report's attackers,
 * then those of its defenders, then the assist heroes.
 */
class UnitBuilder {
  readonly pools = createDuelPools();
  readonly mode: BattleMode;
  private readonly random: PseudoRandom;

  constructor(private readonly report: DuelReport) {
    this.mode = isPvpByType(report.battleType);
    // Gives the spread of a unit, from -100 to 100, which createUnit scales for range and speed.
    this.random = new PseudoRandom(report.randomSeed[0], -100, 100);
    if (this.mode === BattleMode.pve) initDuelGridsObjPool(this.pools);
  }

  createSide(type: DuelType): Side {
    const data = type === DuelType.atkDuel ? this.report.atkData : this.report.defData;
    const families = getHeroSortPos(this.report, type);
    const side: Side = { type, data, families, units: [], groups: [], eid: 0 };
    // Must come before the loop, since groupOf looks up the groups made here.
    initGroupData(this.report, type, side.groups);
    // The key finds the unit's values in both `heroProperty` and `heroData`. Without a line-up the
    // side simply has no units.
    for (const [heroId, pos, level, key] of data.battleInfomation ?? []) {
      const unit = this.createUnit(side, heroId, pos, level, key);
      side.units.push(unit);
      this.groupOf(side, unit).addHero(unit);
    }
    return side;
  }

  /** Also called in PvP, where nobody uses assist heroes, because each of them takes a draw. */
  createAssists(side: Side): DuelHeroData[] {
    const places = DuelDataMgr.getDuelOtherRef()?.pveAssistOverPos ?? [];
    return (side.data.assistInfomation ?? []).map(([heroId, , level, key], i) => {
      // The place comes from the table by index, and the position in the report is skipped. With
      // two places, a third assist stands at [0, 0].
      const [x, y] = places[i] ?? [0, 0];
      const unit = this.createUnit(side, heroId, [x, y], level, key);
      unit._isAssistHero = true;
      return unit;
    });
  }

  /** PvE has a group for each family of the line-up. */
  private groupOf(side: Side, unit: DuelHeroData): DuelHeroGroup {
    if (this.mode === BattleMode.pvp) return side.groups[0];
    // An unknown family has index -1, which finds no group, so the unit joins the first one.
    return side.groups[side.families.indexOf(unit._familyId)] ?? side.groups[0];
  }

  private createUnit(side: Side, heroId: number, pos: Point, level: number, fkey: number): DuelHeroData {
    // A copy, because range and speed change below. The report keeps its values, and
    // setBaseProperty later receives them without the spread.
    const heroProperty = side.data.heroProperty[fkey].slice();
    // One draw serves both range and speed. A second one here would shift the values of every unit
    // created afterwards.
    const spread = this.random.next();
    // Rounds down for negative spreads too: a range of 90 with a shift of -0.5 becomes 89.
    heroProperty[PKey.attackRange] = Math.floor(heroProperty[PKey.attackRange] + spread * attackRangeRate);
    heroProperty[PKey.moveSpd] = Math.floor(heroProperty[PKey.moveSpd] + spread * moveSpdRate);
    const skillIdAry = side.data.heroData[fkey].skill;
    const unit = new DuelHeroData(this.pools);
    unit.initData(
      { heroId, heroProperty, pos, level, duelType: side.type, eid: ++side.eid, skillIdAry, fkey },
      this.mode,
    );
    return unit;
  }
}

function summarize(duel: DuelControl): DuelSummary {
  return {
    winner: duel.getWiner(),
    bossHurtNum: duel.getBossHurtNum(),
    ...mvpInfo('atkMvpInfo', duel._maxHurtNumAtkObj),
    ...mvpInfo('defMvpInfo', duel._maxHurtNumDefObj),
    ...pveInfo('atkPveInfo', duel._atkMaxNumByFamilyId, duel._atkMaxNumByFightNum),
    ...pveInfo('defPveInfo', duel._defMaxNumByFamilyId, duel._defMaxNumByFightNum),
    atkPvpInfo: { killNum: duel._atkPvpKillNum },
    defPvpInfo: { killNum: duel._defPvpKillNum },
    atkBaseFightNum: duel._atkBaseFightNum,
    defBaseFightNum: duel._defBaseFightNum,
    atkFightNum: duel._atkFightNum,
    defFightNum: duel._defFightNum,
    atkLiveNum: duel.atkLiveNum,
    defLiveNum: duel.defLiveNum,
  };
}

/**
 * Returns an object to spread into the summary, so that a side without a top unit adds no key at
 * all.
 */
function mvpInfo(name: 'atkMvpInfo' | 'defMvpInfo', unit: DuelHeroData | null): Partial<DuelSummary> {
  if (!unit) return {};
  return { [name]: { id: unit._heroId, killNum: unit._killHeroNum, hurtNum: Math.floor(unit._hurtHpNum) } };
}

/**
 * Works like mvpInfo, but here a family id of 0 means that there is none.
 */
function pveInfo(
  name: 'atkPveInfo' | 'defPveInfo',
  familyId: number,
  fightNum: number,
): Partial<DuelSummary> {
  return familyId ? { [name]: { id: familyId, fightNum: Math.floor(fightNum) } } : {};
}
