import { type Point, Vec2 } from '../engine';
import { BattleStyle } from '../battle/engine/defs/DuelEnums';
import { ConfigEnum } from '../base/ConfigEnum';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';
import { Strings } from '../framework/common/Strings';
import type { Entity } from '../framework/ecs/Entity';
import { GameModel } from '../models/GameModel';
import type { Resp } from '../net/schema/fields';
import { getWeaponRow } from './board/tables';
import {
  deepClone,
  type DuelHeroRecord,
  type EventBatch,
  type MoveRecord,
  RecordType,
} from './board/XDefine';
import { outlineOf } from './hintOutline';
import type { Trait } from './panels/XiaoCharacInfoEntity';
import type { XiaoLookToolTipsEntity } from './panels/XiaoLookToolTipsEntity';
import { type LightData, LightDirection, SwitchDirction } from './UILight';
import { XiaoAnimData } from './XiaoAnimManager';
import { XiaoData } from './XiaoData';
import type { XiaoMainParam } from './XiaoMainEntity';

const { left, right, up, down, leftUp, leftDown, rightUp, rightDown } = LightDirection;
const { leftDown_leftUp, leftDown_rightDown, rightDown_leftDown, rightDown_rightUp } = LightDirection;

/** An edge is lengthened to the next cell if there is a cell at `side` and none at `corner`. */
const EDGES: readonly (readonly [edge: LightDirection, side: LightDirection, corner: LightDirection])[] = [
  [up, right, rightUp],
  [down, right, rightDown],
  [left, down, leftDown],
  [right, down, rightDown],
];

/** Outer corners, each with the two edges that meet there. */
const CORNERS: readonly (readonly [corner: LightDirection, LightDirection, LightDirection])[] = [
  [leftUp, left, up],
  [leftDown, left, down],
  [rightDown, right, down],
  [rightUp, right, up],
];

/**
 * Inner corners around a place without a cell: the two neighbouring
 * cells, the one that draws the corner, and the mark.
 */
const INNER: readonly (readonly [
  LightDirection,
  LightDirection,
  carrier: LightDirection,
  dic: LightDirection,
])[] = [
  [left, up, up, leftDown_rightDown],
  [left, down, left, rightDown_rightUp],
  [right, up, up, rightDown_leftDown],
  [right, down, right, leftDown_leftUp],
];

/** A move that the guide asks for, and the cells that then merge. */
export type HintStep = [move: [from: number, to: number], cells: number[]];
/** The cells of a board. */
export type CellSet = ReadonlyMap<number, unknown> | Readonly<Record<number, unknown>>;

/** The guides of the first boards, by pass: their moves, and the text beside each. */
export const GUIDES: Readonly<
  Record<number, readonly [script: ConfigEnum.lintData | ConfigEnum.lintData201, texts: number[]]>
> = {
  101: [ConfigEnum.lintData, [Strings.s3169912, Strings.s3169913, Strings.s3169914]],
  201: [ConfigEnum.lintData201, [Strings.s3169916, Strings.s3169918]],
};

/** Seconds without a move until a player of at most that level gets a hint. */
const HINT_WAITS: readonly (readonly [level: number, seconds: number])[] = [
  [1, 1],
  [2, 3],
  [4, 5],
  [25, 10],
  [50, 15],
  [Infinity, 30],
];

/** The state of one board screen besides the rules: positions, playback, touches, hints and weapons. */
export class XiaoViewData {
  // Places
  /** Distance between the cells and the edges of their layer. */
  BGMIDDLE = 0;
  MIDDLE = 6;
  /** The centre of each cell, by cell id. */
  readonly posMap = new Map<number, Vec2>();
  /** Where new pieces appear, by column. */
  readonly rowPosMap = new Map<number, Vec2>();
  widthNum = 0;
  heightNum = 0;
  width = 640;
  height = 1280;
  /** The result of `getGridNear`, overwritten by its next call. */
  readonly recordNearGridId = new Map<LightDirection, number>();
  readonly recordGridLight = new Map<number, LightData[]>();
  readonly recrodAngleGridId = new Map<number, LightDirection[]>();
  private _hitKey = '';
  private _hitValue: Vec2[] = [];

  // The board's input, as the host passed it and as a copy
  _initParam!: XiaoMainParam;
  private _param!: XiaoMainParam;
  duelData: any;

  // Touches
  touchGridId = -1;
  mouchSelect = -1;

  // Playback
  heroMaxIndex = -1;
  loadHeroNum = 0;
  addInitHeroIndex = 0;
  eventData: EventBatch[] = [];
  playEventState = false;
  dropHeroId: number[] = [];
  dropHeroNum = 0;
  onceDuelHero: DuelHeroRecord[] = [];
  flyHeroNum = 0;
  hasFlyAnimState = false;
  combo = -1;
  comboGridId = -1;
  skeletonNum = 0;
  waitTooAnimTime = 0.1;
  waitToolAnimIndex = 0;
  readonly recordAddDuelHero = new Map<number, number>();

  // Which phases have begun
  initHeroComplete = false;
  loadResourceComplete = false;
  startView = false;
  showHero = false;
  startDuel = false;
  auto = false;
  autoSwitchAnimData = new XiaoAnimData();
  lookToolState: { add: boolean; gridId: number; view: XiaoLookToolTipsEntity | null } = {
    add: false,
    gridId: -1,
    view: null,
  };

  // The closing record, which sends the strong pieces to battle
  runAyouState = false;
  ayouAwait = false;
  ayouTime = 1;
  showAyouTime = 0;
  /** True when the player has tapped after the last move to speed up the animations. */
  isHurried = false;

  // Hints and guides
  hintWaitTime = -1;
  hintRunTime = 0;
  openHardLint = false;
  openHardLintData: HintStep[] = [];
  openHandTipText: number[] = [];
  runGuideStep = 0;
  openGuideTool = false;
  runGuideToolState = false;

  // Warnings
  stepTipsNum = 3;
  battleTipsData: [steps: number, ratio: number] = [1, 0.9];
  battleSelf = 0;
  battleEmemy = 0;
  /**
   * Number of advertisements that have brought additional moves. `awaitsSteps` is true while another one is shown or
   * counted.
   */
  addStepNum = 0;
  awaitsSteps = false;
  /** The question whether to give up the board; closed when the fight begins. */
  question: Promise<Entity | null> | null = null;
  showTXData: Trait[] = [];

  // Sounds
  mergeSound2: string[] = [];
  mergeSound3: string[] = [];
  mergeSound4: string[] = [];
  mergeSound5: string[] = [];
  readonly waitSoundDuration = new Map<string, number>();
  readonly waitSoundPlayTime = new Map<string, number>();

  // Where units fly in modes without a fight
  duelInfoPanelPos: Point = new Vec2(-252.5, 487.976);
  ruinExplorersPos: Point[] = [];

  // The carried weapon that is being aimed
  private _weaponId = -1;
  weaponConditionType?: number[];
  weaponGridRoundTyep = -1;
  WeaponContentType?: number[][];
  weaponSelectGrids?: number[];
  weaponTargatGridIds = -1;
  weaponIndex = 0;

  // Merged arena
  nextDaga: Pick<Resp<'CompArenaRound'>, 'xround' | 'atk' | 'def'> | null = null;
  firstLoad = true;
  ememyHeroIds: number[] = [];

  // Sandbox
  debugXiao = false;
  demoEnable = false;
  demoSelectView: Entity | null = null;
  demoSelectId = -1;
  demoAutoXiaoData: MoveRecord[] | null = null;

  /** The host's input. The screen works with a copy of it. */
  set xiaoParam(param: XiaoMainParam) {
    this._initParam = param;
    this._param = deepClone(param);
  }

  /** The copy of the input, which the screen may change. */
  get param(): XiaoMainParam {
    return this._param;
  }

  /** The carried weapon that is being aimed, -1 for none. */
  get useWeaponSkillId(): number {
    return this._weaponId;
  }

  set useWeaponSkillId(id: number) {
    this._weaponId = id;
    const row = id === -1 ? undefined : getWeaponRow(id);
    if (!row) return;
    this.weaponConditionType = row.WeaponConditionType;
    this.weaponGridRoundTyep = row.GridRoundTyep;
    this.WeaponContentType = row.WeaponContentType;
  }

  /** Merged arena: clears the state of the last round. */
  resetData(): void {
    this.combo = 0;
    this.comboGridId = -1;
    this.runAyouState = false;
    this.nextDaga = null;
    this.recordAddDuelHero.clear();
  }

  /** Whether units fly to a fight. If so, the host says where they land. */
  isFlyHero(): boolean {
    const { duelType } = this._param;
    return duelType !== BattleStyle.witBattle && duelType !== BattleStyle.ruinExplorers;
  }

  // ---------------------------------------------------------------- configured values

  setStepTip(steps: number): void {
    const counts = configured(ConfigEnum.XiaoStepTips);
    this.stepTipsNum = counts?.[bandOf(steps)] ?? this.stepTipsNum;
  }

  setBattleTip(steps: number): void {
    const counts = configured(ConfigEnum.XiaoBattleShake);
    const scale = Number(configured(ConfigEnum.XiaoBattleScale) ?? NaN);
    const [before, ratio] = this.battleTipsData;
    this.battleTipsData = [counts?.[bandOf(steps)] ?? before, Number.isFinite(scale) ? scale / 10000 : ratio];
  }

  initMergaSound(): void {
    const [two = [], three = [], four = [], five = []] = configured(ConfigEnum.xiaoMergeSound) ?? [];
    this.mergeSound2 = two;
    this.mergeSound3 = three;
    this.mergeSound4 = four;
    this.mergeSound5 = five;
  }

  /** Loads the guide of the first boards, which allows only its own moves. */
  initHardLintData(passId: number): void {
    const guide = GUIDES[passId];
    if (!guide) return;
    const [script, texts] = guide;
    this.openHardLintData = configured(script) ?? [];
    this.openHandTipText = texts;
    this.hintWaitTime = 1;
  }

  /** Seconds without a move until a hint shows. */
  setHintTipsWaitTime(seconds?: number | null): void {
    const { level } = GameModel.inst.MRole;
    const ofLevel = HINT_WAITS.find(([upTo]) => level <= upTo)![1];
    this.hintWaitTime = seconds ?? (this.openHardLint ? 1 : ofLevel);
  }

  /**
   * The next move queued by the sandbox, as two cells. An empty list
   * stops automatic play; null means that nothing was queued.
   */
  getDemoAutoSwitchGridIds(): number[] | null {
    const queue = this.demoAutoXiaoData;
    if (!queue) return null;
    const next = queue.shift();
    if (!next) this.demoAutoXiaoData = null;
    return next?.msgType === RecordType.moveHero ? next.msgData : [];
  }

  // ---------------------------------------------------------------- geometry

  /** Computes the positions of n × n cells on a layer of this size, and sets the shared sizes in `XiaoData`. */
  placeCells(n: number, layer: Point, duelType: BattleStyle): void {
    const { BGMIDDLE, MIDDLE } = this;
    const width = layer.x - 2 * BGMIDDLE;
    const height = layer.y - 2 * BGMIDDLE;
    const side = (width - (n - 1) * MIDDLE) / n;
    XiaoData.GridWidth = side;
    XiaoData.duelType = duelType;
    XiaoData.GridHeight = n;
    XiaoData.MIDDLE = MIDDLE;
    this.widthNum = this.heightNum = n;
    this.clearOutlines();
    for (let column = 0; column < n; column++) {
      const x = -width / 2 + side / 2 + column * (side + MIDDLE);
      const top = height / 2 - side / 2;
      this.rowPosMap.set(column, new Vec2(x, top + 2 * side));
      for (let row = 0; row < n; row++)
        this.posMap.set(column * n + row, new Vec2(x, top - row * (side + MIDDLE)));
    }
  }

  /** Forgets the stored outlines: the sandbox builds boards of other shapes on the same screen. */
  clearOutlines(): void {
    this.recordGridLight.clear();
    this.recrodAngleGridId.clear();
    this._hitKey = '';
    this._hitValue = [];
  }

  /** The neighbours of a cell, -1 outside the board. Every call returns the same map. */
  getGridNear(place: number): ReadonlyMap<LightDirection, number> {
    const n = this.widthNum;
    const column = Math.floor(place / n);
    const near = this.recordNearGridId;
    const set = (to: LightDirection, id: number, inColumn: number): void => {
      const isThere = id >= 0 && id < n * n && Math.floor(id / n) === inColumn;
      near.set(to, isThere ? id : -1);
    };
    set(up, place - 1, column);
    set(down, place + 1, column);
    set(left, place - n, column - 1);
    set(leftUp, place - n - 1, column - 1);
    set(leftDown, place - n + 1, column - 1);
    set(right, place + n, column + 1);
    set(rightUp, place + n - 1, column + 1);
    set(rightDown, place + n + 1, column + 1);
    return near;
  }

  /** The marks that outline a cell. They are computed once. */
  getGridNearLightData(gridId: number, cells: CellSet): LightData[] {
    const known = this.recordGridLight.get(gridId);
    if (known) return known;
    const near = this.getGridNear(gridId);
    const isFree = (to: LightDirection): boolean => !hasCell(cells, near.get(to)!);
    const marks: LightData[] = [];
    for (const [edge, side, corner] of EDGES) {
      if (!isFree(edge)) continue;
      const goesOn = !isFree(side) && isFree(corner);
      marks.push({ dic: edge, show: true, ...(goesOn && { switch: SwitchDirction.addLen }) });
    }
    for (const [corner, one, other] of CORNERS)
      if (isFree(one) && isFree(other) && isFree(corner)) marks.push({ dic: corner, show: true });
    this.recordGridLight.set(gridId, marks);
    return marks;
  }

  /** The inner corners around a place without a cell, each with the cell that carries it. */
  getTakeAngleGridIds(place: number, cells: CellSet): { dic: LightDirection; gridId: number }[] {
    const near = this.getGridNear(place);
    const isCell = (to: LightDirection): boolean => hasCell(cells, near.get(to)!);
    return INNER.filter(([one, other]) => isCell(one) && isCell(other)).map(([, , carrier, dic]) => ({
      dic,
      gridId: near.get(carrier)!,
    }));
  }

  /** The closed line around a group of cells. Sorts the group. */
  getHitLineAreaPosData(gridIds?: number[] | null): Vec2[] {
    if (!gridIds?.length) return [];
    const key = gridIds.sort((a, b) => a - b).join();
    if (key !== this._hitKey) {
      this._hitKey = key;
      this._hitValue = outlineOf(gridIds, this.posMap);
    }
    return this._hitValue;
  }
}

const configured = <Id extends ConfigEnum>(id: Id) => PiecemealCfgMgr.inst.getConfigDataByEnum(id);

/** Index into settings that depend on the board's number of moves: up to 5, 10, 15, 20, and more. */
const bandOf = (steps: number): number => Math.min(4, Math.max(0, Math.ceil(steps / 5) - 1));

function hasCell(cells: CellSet, id: number): boolean {
  if (id < 0) return false;
  return cells instanceof Map ? cells.has(id) : Boolean((cells as Readonly<Record<number, unknown>>)[id]);
}
