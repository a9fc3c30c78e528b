import type { BattleDocument } from './BattleDocument';
import type { DuelCameraType } from './DuelHelper';
import type { BattleResult, DuelType } from './engine/defs/DuelEnums';
import type { DuelControl } from './engine/control/DuelControl';
import type { SceneNode } from '../engine';
import type { DuelHeroData, HeroRecord } from './engine/unit/DuelHeroData';

/**
 * The rules of one battle type, as far as the battle screen needs them. A screen keeps the same model until it closes.
 */
export interface IBaseDuelModel {
  /** PvP: the buff bars of each side */
  readonly buffViewMap: Map<DuelType, SceneNode[]>;
  readonly _defDuelHeroAry: DuelHeroData[];
  /** The last pass of the campaign that the player has won. */
  readonly _zxPassId: number;

  /** Called before each fight */
  init(): void;
  setCameraType(type: DuelCameraType): void;
  updateSceneNode(): void;
  updateSpeedUp(): void;
  setSpeedUpBtnSprite(picture: string): void;
  updateSpeedUpRefrash(): void;
  speedUpCallback(): void;
  skipCallback(): void;
  /** Builds the units that are known before the fight. */
  addHeroFunc(): Promise<void>;
  /** Builds the units of the report. */
  updateHeroFunc(document: BattleDocument): void;
  clearStaticData(): void;
  /** Starts the engine. */
  playCallback(): void;
  addNormalVibrate(side: DuelType, place: number): void;
  /** Called each second of the fight; `count` starts at 1. */
  addDuelTextBubble(count: number): void;
  updateBg(): void;
  viewTimeTick(): void;
  startDuel(): void;
  /** Shows the board; resolves to false for battles without one. */
  addXiaoView(): Promise<boolean>;
  playStartTxView(): void;
  startMoveFightView(): void;
  /** `winner` is the one that the report names. */
  gameIsOver(winner: BattleResult): void;
  clear(): void;
  getViewControl(): DuelControl | null;
  addHurtNum(
    unit: DuelHeroData,
    source: DuelHeroData | null,
    amount: number,
    isCrit: boolean,
    isPowerSkill: boolean,
    isDodged: boolean,
  ): void;
  addCureNum(unit: DuelHeroData, amount: number): void;
  updateSortingOrder(): void;
  updateFightNum(): void;
  updateFightNumView(): void;
  updateBossFightByFrame(): void;
  addSkillPic(unit: DuelHeroData): void;
  addOtherPic(unit: DuelHeroData): void;
  addBuffPic(unit: DuelHeroData, buffId: number): void;
  addStonePic(unit: DuelHeroData, skillId: number): void;
  addKillTx(unit: DuelHeroData): void;
  disableBuffViewList(unit: DuelHeroData): void;
  disableBuffViewAllList(): void;
  updateCountryBuff(): void;
  updateBuffViewList(unit: DuelHeroData, isFighter: boolean): void;
  updateRoundTime(round: number): void;
  addKillComboView(unit: DuelHeroData, killCount: number): void;
  updatePvpHeroIcon(record: HeroRecord, hide: number): void;
  clearPvpHeroIcon(): void;
  updateHeroDieIcon(fallen: DuelHeroData, next: DuelHeroData): void;
  removeSkillPic(unit: DuelHeroData): void;
  playPvpHeroHurtIconAnim(): void;
  setDuelJsonByData(document: BattleDocument): void;
  /** Number of units of the larger side */
  getAllHeroNums(): number;
}
