import type { PetData } from '../control/types';
import type { BattleMode, BattleResult } from '../defs/DuelEnums';
import type { Point } from '../defs/rows';
import type { DuelHeroData, HeroRecord } from './DuelHeroData';
import type { IDuelHeroView } from './IDuelHeroView';
import type { ISkillAnimView } from './ISkillAnimView';

/**
 * The battle screen as the engine sees it. A battle has the same outcome with and without a screen: the engine only
 * waits for the callbacks that it passes here.
 */
export interface IDuelView {
  updateRoundTime(round: number): void;
  /** Shows a unit that the engine has created. Its view may be created later; until then the unit has none. */
  addHeroView(
    record: HeroRecord,
    unit: DuelHeroData,
    battleMode: BattleMode,
    skeletonOffset: Point | null,
    showBlood: boolean,
    isSummoned: boolean,
  ): void;
  updateDataView(): void;

  /** PvP, at the round limit: both fighters run to the centre. */
  pvpHeroMoveClient(atkUnit: DuelHeroData, defUnit: DuelHeroData): void;
  pvpHeroMoveBack(unit: DuelHeroData): void;
  /** Brings the next unit of a side forward. The battle goes on when `done` is called. */
  pvpChangeHeroMove(fallen: DuelHeroData, next: DuelHeroData, done: () => void): void;
  pvpShowBlood(unit: DuelHeroData): void;

  addHeroSkillEffect(unit: DuelHeroData, skillId: number, scale: number): void;
  effKindSummonByBlood(view: IDuelHeroView | null, pos: Point): void;
  /** A dodged hit is shown as a miss. */
  addHurtNum(
    target: DuelHeroData,
    striker: DuelHeroData | null,
    amount: number,
    isCrit?: boolean,
    isPowerSkill?: boolean,
    isDodged?: boolean,
    isBlocked?: boolean,
  ): void;
  addCureNum(target: DuelHeroData, source: DuelHeroData | null, amount: number): void;
  addOverTimeView(): void;
  /** The battle goes on when `done` is called. */
  addYanWuTxView(battleMode: BattleMode, done: () => void): void;
  addKillComboView(unit: DuelHeroData, killCount: number): void;
  addKillTxView(unit: DuelHeroData): void;
  addSkillEffect(unit: DuelHeroData, skillId: number, scale: number): void;
  addTagEffectView(unit: DuelHeroData, skillId: number, scale: number): void;
  /** PvP: the bubble of a buff, -1 for none. */
  addPvpHeroBuff(unit: DuelHeroData, buffId: number): void;
  addSkillPic(unit: DuelHeroData): void;
  removeSkillPic(skillId: number): void;
  addOtherPic(unit: DuelHeroData): void;
  addBuffPic(unit: DuelHeroData, buffId: number): void;
  addStonePic(unit: DuelHeroData, skillId: number): void;
  disableBuffViewList(unit: DuelHeroData): void;
  updateBuffViewList(unit: DuelHeroData, isFighter: boolean): void;
  updateHeroDieIcon(fallen: DuelHeroData, next: DuelHeroData): void;
  playPvpHeroHurtIconAnim(): void;

  /** Returns the view of a cast, or null if the screen already shows enough of this kind. */
  addSkillView(
    unit: DuelHeroData,
    target: DuelHeroData,
    eventPos: Point | null,
    petData: PetData | null,
  ): ISkillAnimView | null;
  /** Receives the engine's result, some time after the battle is decided. */
  gameIsOver(result: BattleResult): void;
  /** PvP: shows a unit that has been revived. */
  pvpSummonByBlood(
    record: HeroRecord,
    unit: DuelHeroData,
    battleMode: BattleMode,
    skeletonOffset: Point | null,
    showBlood: boolean,
    isSummoned: boolean,
  ): void;
  /**
   * Tells the tutorial how many units live on each side. If this returns 0, the battle pauses: the engine stops what it
   * was doing, and calling `resume` continues it.
   */
  addDuelGuide(liveCounts: [atkCount: number, defCount: number], resume?: () => void): number;
  /** Stops or restarts the frame updates, and with them the engine's ticks. */
  startRunView(isRunning: boolean): void;
  awaitPlayAnim(unit: DuelHeroData, seconds: number): void;
  updateBattleLine(): void;
  /** PvE: the screen calls the tick as long as its frame updates run. */
  startRunControl(tick: () => void): void;
  /**
   * Puts the assist units at their places at once and lets their views walk there; `done` may be called once per unit.
   */
  assistHeroMove(units: DuelHeroData[], done: () => void): void;
  /** Plays an animation on one of the next frames. */
  pushHeroAction(action: () => void): void;
}
