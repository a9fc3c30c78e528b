import type { BattleDocument } from './BattleDocument';
import type { DuelCameraType } from './DuelHelper';
import type { BattleResult, DuelType } from './engine/defs/DuelEnums';
import type { DuelControl } from './engine/control/DuelControl';
import type { SceneNode } from '../engine';
import type { DuelHeroData, HeroRecord } from './engine/unit/DuelHeroData';

/** The rules of one kind of battle, as far as the battle screen asks for them. A screen has one model all its life. */
export interface IBaseDuelModel {
  /** PvP: the buff bars of a side. */
  readonly buffViewMap: Map<DuelType, SceneNode[]>;
  readonly _defDuelHeroAry: DuelHeroData[];
  /** The last pass of the campaign that the player has won. */
  readonly _zxPassId: number;

  /** Before each fight. */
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
  /** Each second of the fight, which it counts from 1. */
  addDuelTextBubble(count: number): void;
  updateBg(): void;
  viewTimeTick(): void;
  startDuel(): void;
  /** Hosts the board; false for battles without one. */
  addXiaoView(): Promise<boolean>;
  playStartTxView(): void;
  startMoveFightView(): void;
  /** With the winner that the report names. */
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
  /** The larger number of units of the two sides. */
  getAllHeroNums(): number;
}
