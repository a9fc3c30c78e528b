import { PseudoRandom } from '../../battle/engine/defs/PseudoRandom';
import * as actions from './actions';
import * as clearing from './clearing';
import * as hints from './hints';
import * as moves from './moves';
import * as organs from './organs';
import * as refill from './refill';
import * as sandbox from './sandbox';
import * as savedBoard from './savedBoard';
import * as setup from './setup';
import * as stages from './stages';
import { XControlToViewMsg, XEventMsgType } from './XDefine';
import type { XBraveTower } from './XBraveTower';
import type {
  ActiveSkill,
  BoardCallback,
  DuelHeroRecord,
  EventBatch,
  MoveRecord,
  PieceRecord,
  RandomType,
  RemoveToolAnswer,
  ToolEffect,
  ToolEvent,
  XiaoInput,
} from './XDefine';
import type { XGrid } from './XGrid';
import type { XHero } from './XHero';
import { XLogicData } from './XLogicData';

/**
 * One match-three board: all of its state, and the operations that screens, servers and rules call.
 * The rules stand in the modules of this folder as functions over the board.
 */
export class XControl {
  /** Developer switch of the closing record: no piece is strong enough to be sent. */
  static demoAyou = false;

  widthNum = 0;
  heightNum = 0;
  /** Every record accepted so far, as copies. */
  recordProcess: MoveRecord[] = [];
  /** In the order in which cells were made. */
  gridMap = new Map<number, XGrid>();
  /** By cell. Its order is a rule of the board: picks and units follow it. */
  heroMap = new Map<number, XHero>();
  logicData = new XLogicData();

  _handler: BoardCallback | null;
  /** The id steps of the four line directions. */
  _ruleSpace: number[] = [];
  /** The events of the record being applied. */
  _eventData: EventBatch[] = [];
  /** True while the recorded moves of the input are applied at set-up. */
  _isReckon = false;
  _rawData!: XiaoInput;
  _dropData: number[][] = [];
  _randomTuple: PseudoRandom[] = [];
  _braveTower: XBraveTower | null = null;

  constructor(handler: BoardCallback | null = null) {
    this._handler = handler;
  }

  get step(): number {
    return this._rawData.step;
  }
  get upFamilyId(): number[] {
    return this._rawData.upFamilyId;
  }
  /** The quality-1 piece of each family of the line-up. */
  get upHeroId(): number[] {
    return this._rawData.upHeroId;
  }
  get xskillData(): number[] {
    return this._rawData.xskillData;
  }
  get runXskillArray(): ActiveSkill[] {
    return this.logicData.runXskillArray;
  }

  // ---------------------------------------------------------------- set-up and streams

  /** Builds the board from its input, which it keeps and writes into: give every board a fresh one. */
  initData(input: XiaoInput, sendPieces = true, extraSteps = 0): void {
    setup.initData(this, input, sendPieces, extraSteps);
  }
  /** Sends the pieces, and the tags of a brave tower, to the screen. */
  initHero(): void {
    setup.initHero(this);
  }
  /** The piece records of a new board, by cell. Takes draws. */
  getHeroInitData(): Map<number, PieceRecord> {
    return setup.getHeroInitData(this);
  }
  /** The next draw of a stream, 0 to 9999. */
  getRandomSeed(kind: RandomType): number {
    return this._randomTuple[kind]?.next() ?? 0;
  }
  /** The current state of each stream. */
  getRandomSeeds(): number[] {
    return this._randomTuple.map((stream) => stream.seed());
  }
  getAllRow(): number[] {
    return refill.getAllRow(this);
  }
  getInitMapHeroData(): string {
    return savedBoard.getInitMapHeroData(this);
  }
  getInitXiaoData(): string {
    return savedBoard.getInitXiaoData(this);
  }

  // ---------------------------------------------------------------- moves, record and results

  /** Applies records completely. False when the board refused or failed one of them. */
  runLogicData(records: MoveRecord[] | null | undefined): boolean | undefined {
    return moves.runLogicData(this, records);
  }
  /** Grants extra steps; no record is made. */
  addStep(count: number): void {
    this.updateStep(count);
  }
  updateStep(change: number): void {
    this._rawData.step += change;
    this.sendMsgToView(XControlToViewMsg.updateStep, this._rawData.step);
  }
  /** Steps used so far. */
  getRunStep(): number {
    return this.logicData.initStep - this._rawData.step;
  }
  /** Starts a new round on the same board. */
  resetStep(count: number): void {
    moves.resetStep(this, count);
  }
  getProgressXiaoData(): MoveRecord[] {
    return this.recordProcess;
  }
  /** Every unit that finished records sent to battle. */
  get duelHero(): DuelHeroRecord[] {
    return this.logicData.duelHero;
  }
  get duelMyBuffer(): number[] {
    return this.logicData.duelMyBuffer;
  }
  get duelEmemyBuffer(): number[] {
    return this.logicData.duelEmeyBuffer;
  }
  /** How many pieces reached each quality. */
  get mergeHero(): Map<number, number> {
    return this.logicData.mergeHeroData;
  }
  getMaxComBo(): number {
    return this.logicData.maxCombo;
  }
  /** [piece id, family index] of the best unit sent. */
  getMaxHeroId(): [number, number] {
    return this.logicData.getHightQualityHeroId();
  }
  /** The units sent, counted: [piece id, count, level]. */
  duelHeroSimplify(): [number, number, number][] {
    return moves.duelHeroSimplify(this);
  }
  getHeroNum(heroId: number): number {
    return moves.getHeroNum(heroId);
  }
  getBoxArrayNum(): number[] {
    return moves.getBoxArrayNum(this);
  }
  getBoxNum(amounts: [number, number, number]): number {
    return moves.getBoxNum(amounts);
  }

  /** The kinds of the records, for logs. */
  getMsgTypeName(records: MoveRecord[]): string {
    return records.map((record) => record.msgType).join(',');
  }

  // ---------------------------------------------------------------- events and units

  addEventData(kind: XEventMsgType, data: any): void {
    this._eventData.push([{ msgType: kind, msgData: data }]);
  }
  sendMsgToView(kind: XControlToViewMsg, data: any): void {
    if (this._isHeard) this._handler!([kind, data]);
  }
  /** Whether messages reach a screen now. */
  get _isHeard(): boolean {
    return this._handler !== null && !this._isReckon;
  }
  /** Sends units to battle; quality 1 goes as quality 2. */
  _addDuelHero(heroId: number, count = 1, lv = 0, skillId = 0, buffId = 0): void {
    const unitId = heroId % 10 === 1 ? heroId + 1 : heroId;
    this.logicData.addDuelHero(unitId, lv, count, skillId, buffId);
  }
  loseCopyHeroToDuel(heroId: number, count = 1, lv = 0, skillId = 0, buffId = 0): void {
    this._addDuelHero(heroId, count, lv, skillId, buffId);
  }

  // ---------------------------------------------------------------- clearing, falls and refills

  /** Clears lines until the board is stable, runs the stages and ends the record. */
  updateCleanUp(movedA?: number, movedB?: number): void {
    clearing.updateCleanUp(this, movedA, movedB);
  }
  /** Removes the pieces of the cells and refills their columns; an empty list refills all columns. */
  updateAllGridHero(cells: number[]): void {
    refill.updateAllGridHero(this, cells);
  }
  updateComBo(count = 1): void {
    if (count === 0) return;
    this.logicData.combo += count;
    organs.chargeComboOrgans(this, count);
  }
  /** Takes a piece off the board; with event, answers the `delete` effect on its cell. */
  recoverXHeroToPool(hero: XHero, withEvent: true): ToolEffect[];
  recoverXHeroToPool(hero: XHero, withEvent?: false): void;
  recoverXHeroToPool(hero: XHero, withEvent = false): ToolEffect[] | void {
    return refill.recoverXHeroToPool(this, hero, withEvent);
  }
  /** The cells of each kind of line piece; mode 1: every kind of quality 3 or more, whatever its count. */
  getHeroClassifyToManage(mode = 0): Map<number, number[]> {
    return clearing.getHeroClassifyToManage(this, mode);
  }

  // ---------------------------------------------------------------- stages and special actions

  runFraiseComboDetail(): boolean {
    return stages.runFraiseComboDetail(this);
  }
  runFraiseDetail(): boolean {
    return stages.runFraiseDetail(this);
  }
  runXSkillData(): boolean {
    return stages.runXSkillData(this);
  }
  runBraveTowerData(): boolean {
    return stages.runBraveTowerData(this);
  }
  randomBraveTowerTag(): void {
    stages.randomBraveTowerTag(this);
  }
  /** Deaths counted on this board by line-up position. */
  getBraveTowerData(): number[] {
    return stages.getBraveTowerData(this);
  }
  runAyouLogic(): void {
    actions.runAyouLogic(this, XControl.demoAyou ? 7 : 3);
  }
  getHeroGradeToNum(quality = 3, atLeast = true): number[] {
    return actions.getHeroGradeToNum(this, quality, atLeast);
  }
  throwOutHero(cells: number[]): void {
    for (const gridId of cells) this.loseHeroToDuel(gridId);
  }
  /** Sends the piece of a cell to battle, or `heroId` in its place, and takes it off the board. */
  loseHeroToDuel(gridId: number, heroId = -1, skillId = 0, buffId = 0): void {
    actions.loseHeroToDuel(this, gridId, heroId, skillId, buffId);
  }
  /** What dropping the hero on the organ would do, or null. Also keeps the organ stage from following. */
  checkInitiativeTool(heroGridId: number, toolGridId: number): RemoveToolAnswer | null {
    return actions.checkInitiativeTool(this, heroGridId, toolGridId);
  }
  initiativeRemoraAction(heroGridId: number, toolGridId: number): boolean {
    return actions.initiativeRemoraAction(this, heroGridId, toolGridId);
  }
  runWeaponTool(data: [gridId: number, weaponId: number, slot: number]): boolean {
    return actions.runWeaponTool(this, data);
  }
  updateWeaponData(weaponId: number, slot: number): boolean {
    return actions.updateWeaponData(this, weaponId, slot);
  }
  /** Moves a climbing mark up: the new cell, −2 when it left the board, −1 when there is no mark. */
  updateXSkillMove(gridId: number): number {
    return stages.updateXSkillMove(this, gridId);
  }
  updateXSkillGen(gridId: number, skillId: number): void {
    this.heroMap.get(gridId)?.updateSkillId(skillId);
  }

  // ---------------------------------------------------------------- hints

  autoFindHeroData(withCells = false): any[] {
    return hints.autoFindHeroData(this, withCells);
  }
  showSingleGridData(): [[number, number], [number, number], number[]] | null {
    return hints.showSingleGridData(this);
  }
  findHightQualityId(): number {
    return hints.findHightQualityId(this);
  }
  getTipUseJiGuanData(): [[number, number], []] | null {
    return hints.getTipUseJiGuanData(this);
  }

  // ---------------------------------------------------------------- organ primitives

  isNormalFraise(gridId: number): boolean {
    return organs.isNormalFraise(this, gridId);
  }
  isNormalHero(gridId: number): boolean {
    return organs.isNormalHero(this, gridId);
  }
  /** Whether an organ gathers combo. */
  useComboBeFraise(toolId: number): boolean {
    return organs.useComboBeFraise(toolId);
  }
  getAllNormalHeroGridId(taken: number[]): number[] {
    return organs.getAllNormalHeroGridId(this, taken);
  }
  getRowNormalHeroGridId(gridId: number, kind: number, taken: number[]): number[] {
    return organs.getRowNormalHeroGridId(this, gridId, kind, taken);
  }
  specifiesGradeToGridIdS(quality: number, taken: number[]): number[] {
    return organs.specifiesGradeToGridIdS(this, quality, taken);
  }
  getNormalGridId(): number[] {
    return organs.getNormalGridId(this);
  }
  disposHeroGridId(taken: number[]): number[] {
    return organs.disposHeroGridId(this, taken);
  }
  disposeNearGridId(gridId: number, taken: number[]): number[] {
    return organs.disposeNearGridId(this, gridId, taken);
  }
  getFraiseLogicTargat_106(gridId: number, taken: number[]): number {
    return organs.getFraiseLogicTargat_106(this, gridId, taken);
  }
  getFraiseLogicNum303(): number[] {
    return organs.getFraiseLogicNum303(this);
  }
  getOtherInitHero(gridId: number): number[] {
    return organs.getOtherInitHero(this, gridId);
  }
  getRandomIndex(count: number): number {
    return organs.getRandomIndex(this, count);
  }
  getRandomGridId(taken: number[]): number | null {
    return organs.getRandomGridId(this, taken);
  }
  getRandomNearGridId(gridId: number, taken: number[], preferredOut: number[]): number | null {
    return organs.getRandomNearGridId(this, gridId, taken, preferredOut);
  }
  getFraiseLogic_201(cells: number[], change: number[]): ToolEffect[] {
    return organs.getFraiseLogic_201(this, cells, change);
  }
  getFraiseLogic_421(cells: number[], parameter: number[]): ToolEffect[] {
    return organs.getFraiseLogic_421(this, cells, parameter);
  }
  getFraiseLogic_101(gridId: number): ToolEffect[] | null {
    return organs.getFraiseLogic_101(this, gridId);
  }
  removeHeroInGridId(cells: number[]): ToolEffect[] {
    return organs.removeHeroInGridId(this, cells);
  }
  getFraiseLogic_102(cells: number[]): ToolEffect[] {
    return organs.getFraiseLogic_102(this, cells);
  }
  setHeroInGridBlack(cells: number[]): ToolEffect[] {
    return organs.setHeroInGridBlack(this, cells);
  }
  getFraiseLogic_417(cells: number[]): ToolEffect[] {
    return organs.getFraiseLogic_417(this, cells);
  }
  specifiesGradeUpToTGrade(cells: number[], parameter: number[]): ToolEffect[] {
    return organs.specifiesGradeUpToTGrade(this, cells, parameter);
  }
  getFraiseLogic_106(gridId: number, buffId?: number, skillId?: number): ToolEffect[] {
    return organs.getFraiseLogic_106(this, gridId, buffId, skillId);
  }
  weaponSkillAttribute1(cells: number[]): ToolEffect[] {
    return organs.weaponSkillAttribute1(this, cells);
  }
  sendCopyHeroArrayToDueView(cells: number[]): ToolEffect[] {
    return organs.sendCopyHeroArrayToDueView(this, cells);
  }
  upsetGridHeroView(cells: number[]): ToolEffect[] {
    return organs.upsetGridHeroView(this, cells);
  }
  autoHeroView(toolGridId: number, targetGridId: number, grey: boolean): ToolEffect[] {
    return organs.autoHeroView(this, toolGridId, targetGridId, grey);
  }
  updateFraiseId(gridId: number, heroId: number, lv: number): ToolEffect[] {
    return organs.updateFraiseId(this, gridId, heroId, lv);
  }
  getFraiseLogic_303(cells: number[], toolGridId: number, parameter: number[]): ToolEffect[] {
    return organs.getFraiseLogic_303(this, cells, toolGridId, parameter);
  }
  getFraiseLogic_302(gridId: number, skillId: number): ToolEffect[] {
    return organs.getFraiseLogic_302(gridId, skillId);
  }
  expendFraiseUseNum(gridId: number): void {
    this.addEventData(XEventMsgType.updateComboToolLevel, [gridId, 1]);
  }
  /** Appends a tool event unless it has no effect. */
  addToolEvent(
    list: ToolEvent[],
    toolGridId: number,
    toolId: number,
    isExpend: boolean,
    isExpendCombo: boolean,
    toolEffect: ToolEffect[] | null | undefined,
  ): void {
    if (toolEffect?.length) list.push({ toolGridId, toolId, isExpend, isExpendCombo, toolEffect });
  }
  /** Advances the wait counters of the organs at the end of a record. */
  _updateToolWaitNum(): void {
    organs.updateToolWaitNum(this);
  }

  // ---------------------------------------------------------------- sandbox

  demoDelGridView(gridId: number): void {
    sandbox.demoDelGridView(this, gridId);
  }
  demoDelHeroView(gridId: number): void {
    sandbox.demoDelHeroView(this, gridId);
  }
  demoAddGridView(gridId: number, gridType = 0): void {
    sandbox.demoAddGridView(this, gridId, gridType);
  }
  demoAddHeroView(gridId: number, heroId: number, gridType = 0, lv = 0, attributes: number[] = []): void {
    sandbox.demoAddHeroView(this, gridId, heroId, gridType, lv, attributes);
  }
  /** Marks the lines of the current board on the screen; true when there is any. */
  demoCheckData(): boolean {
    return sandbox.demoCheckData(this);
  }
}
