import { PseudoRandom } from '../defs/PseudoRandom';
import { BattleMode, BattleResult, DuelType } from '../defs/DuelEnums';
import { ScreenDuelPools } from '../defs/DuelPools';
import type { DuelPools } from '../defs/DuelPools';
import type { DuelReport } from '../defs/DuelReport';
import type { Point } from '../defs/rows';
import type { BuffData } from '../unit/BuffData';
import type { DuelHeroData } from '../unit/DuelHeroData';
import type { DuelHeroGroup } from '../unit/DuelHeroGroup';
import type { HitReport } from '../unit/HitReport';
import type { IDuelView } from '../unit/IDuelView';
import type { SkillAnimData } from '../unit/SkillAnimData';
import { skillOf } from './BattleSkill';
import type { BattleSkill } from './BattleSkill';
import type { CastOrder } from './CastOrder';
import { UnitSkills } from './UnitSkills';
import * as death from './death';
import * as dispatch from './dispatch';
import * as effects from './effects';
import * as hits from './hits';
import * as pveTick from './pveTick';
import * as pvpEvents from './pvpEvents';
import * as pvpTurns from './pvpTurns';
import * as targets from './targets';
import type {
  BaseProperties,
  DoneCallback,
  EventEntry,
  KeepHit,
  PetData,
  PetMap,
  Schedule,
  TraceRecorder,
} from './types';

export { BattleResult };
export type { BaseProperties, EventEntry, KeepHit, PetData, PetMap, Schedule, TraceRecorder };

/**
 * The battle engine: one object a battle. All state of the fight lives here; the rules live in the modules
 * beside it, one function for each operation, always called through the engine so that each has one name.
 *
 * Set-up, in this order: `setInterface` (shown battles only), `initRandomArray`, `setBaseProperty`,
 * `setHeroAry`, `setPetObj`, then `initControl` (PvE) or `initPvPControl` (PvP).
 */
export class DuelControl {
  /** Grid and finished casts of this battle alone; its units hold the same object. */
  readonly pools: DuelPools;

  _IDuelViewInterface: IDuelView | null = null;
  _battleMode: BattleMode = BattleMode.pve;
  _battleType = 0;
  _isServer = false;
  _isGetResult = false;
  _fightTurn = false;

  _atkEid = 0;
  _defEid = 0;
  /** The live units; the caller's own lists. */
  _atkDuelHeroAry: DuelHeroData[] = [];
  _defDuelHeroAry: DuelHeroData[] = [];
  _duelAtkDieHeroArray: DuelHeroData[] = [];
  _duelDefDieHeroArray: DuelHeroData[] = [];
  _atkDuelHeroGroup: DuelHeroGroup[] = [];
  _defDuelHeroGroup: DuelHeroGroup[] = [];
  _assistHeroAry: DuelHeroData[] = [];
  _atkPetMap: PetMap | null = null;
  _defPetMap: PetMap | null = null;
  /** The same pets in the order of their keys. */
  _atkPetAry: PetData[] = [];
  _defPetAry: PetData[] = [];
  _atkBaseProperty: BaseProperties = {};
  _defBaseProperty: BaseProperties = {};

  _pseudoRandom = new PseudoRandom(0, 0, 100);
  _roundIndex = 0;
  _isStartDuel = false;
  _isOverDuel = false;
  _winer: BattleResult | 0 = 0;
  _timeIndex = 0;
  _setTime = 1500;
  /** Resolved main hits, for the screen's log. */
  _timeindex1 = 0;
  _SkillArray: SkillAnimData[] = [];
  _eventArray: EventEntry[] = [];
  _pvpRoundNotOverAry: number[] = [];
  _isOverObj: DuelHeroData | null = null;
  _isAddAssist = false;
  _pveAtkPetIndex = 0;
  _pveDefPetIndex = 0;
  _atkPetSkillNumMap = new Map<number, number>();
  _defPetSkillNumMap = new Map<number, number>();

  _atkFightNum = 0;
  _defFightNum = 0;
  _atkBaseFightNum = 0;
  _defBaseFightNum = 0;
  _bossHurtNum = 0;
  _atkPvpKillNum = 0;
  _defPvpKillNum = 0;
  _atkMaxNumByFamilyId = 0;
  _atkMaxNumByFightNum = 0;
  _defMaxNumByFamilyId = 0;
  _defMaxNumByFightNum = 0;
  _atkAssistFightNum = 0;
  _atkAssistFamilyId = 0;
  _maxHurtNumAtkObj: DuelHeroData | null = null;
  _maxHurtNumDefObj: DuelHeroData | null = null;
  atkLiveNum = 0;
  defLiveNum = 0;

  _choiceAtkHero: DuelHeroData | null = null;
  _choiceDefHero: DuelHeroData | null = null;
  _duelJson: DuelReport | null = null;
  _roundTime = 0;
  _allRoundTime = 0;
  _pvpAtkHeroMoveState = 0;
  _pvpDefHeroMoveState = 0;
  _timeIsAtk = false;
  _timeIsDef = false;
  _roundHalfTime: DuelType = DuelType.atkDuel;
  _choiceTypeByFight: DuelType = DuelType.atkDuel;
  _atkAverageDamage = 0;
  _defAverageDamage = 0;
  _atkStrongestForce = 0;
  _defStrongestForce = 0;
  _atkAverageMaxHp = 0;
  _defAverageMaxHp = 0;
  _atkMaxPowerObj: DuelHeroData | null = null;
  _defMaxPowerObj: DuelHeroData | null = null;
  _atkCountryHeroMap = new Map<number, DuelHeroData[]>();
  _defCountryHeroMap = new Map<number, DuelHeroData[]>();

  /** Told of every draw while the battle is undecided; two runs of one battle must give the same records. */
  _trace: TraceRecorder | null = null;
  _schedule: Schedule | null = null;
  /** Why the view's clock stands still: start pets cast, assist heroes walk in. */
  _isPetHold = false;
  _isAssistHold = false;
  /** A start pet is taking its turn; the cast of the last one has ended. */
  _isPetTurn = false;
  _isPetCastOver = false;
  /** Follow-up skills cast in a row since the last action of its own. */
  _comboNum = 0;
  /** Strikes under way inside one another, and all that the outermost set off. */
  _strikeDepth = 0;
  _strikeNum = 0;

  /** Handlers that every cast shares. */
  readonly onHit = (report: HitReport): void => this.AtkOverCallback(report);
  readonly onCastOver = (skillId?: number, target?: DuelHeroData | null): void =>
    this.skillOver(undefined, skillId, target);
  readonly pvpLoop = new pvpTurns.PvpLoop();
  private readonly unitSkills = new Map<DuelHeroData, UnitSkills>();

  /** A battle that runs beside the one on screen brings pools of its own. */
  constructor(pools: DuelPools = ScreenDuelPools) {
    this.pools = pools;
  }

  // ---- what every module asks -------------------------------------------------------------------

  /** The bound view, or nothing headless and in a result-only run. */
  get view(): IDuelView | null {
    return this._isGetResult ? null : this._IDuelViewInterface;
  }

  get isPvp(): boolean {
    return this._battleMode === BattleMode.pvp;
  }

  /** The prepared form of a skill row. */
  skill(skillId: number): BattleSkill {
    return skillOf(skillId);
  }

  /** A unit's skills by the event they wait for. */
  skillsOf(unit: DuelHeroData): UnitSkills {
    let skills = this.unitSkills.get(unit);
    if (skills === undefined || !skills.isFor(unit._skillIdAry)) {
      skills = new UnitSkills(unit._skillIdAry);
      this.unitSkills.set(unit, skills);
    }
    return skills;
  }

  /** The live list of the unit's own side: the list itself, not a copy. */
  ownList(unit: DuelHeroData): DuelHeroData[] {
    return unit._duelType === DuelType.atkDuel ? this._atkDuelHeroAry : this._defDuelHeroAry;
  }

  /** The live list of the other side: the list itself, not a copy. */
  enemyList(unit: DuelHeroData): DuelHeroData[] {
    return unit._duelType === DuelType.atkDuel ? this._defDuelHeroAry : this._atkDuelHeroAry;
  }

  /** PvP: the fighting unit of the unit's own side. */
  ownFighter(unit: DuelHeroData): DuelHeroData | null {
    return unit._duelType === DuelType.atkDuel ? this._choiceAtkHero : this._choiceDefHero;
  }

  /** PvP: the fighting unit of the other side. */
  enemyFighter(unit: DuelHeroData): DuelHeroData | null {
    return unit._duelType === DuelType.atkDuel ? this._choiceDefHero : this._choiceAtkHero;
  }

  /** The next draw of the battle's one stream, 0 to 99; `place` names the rule that asks. */
  getRandom(place: string): number {
    const value = this._pseudoRandom.next();
    this._roundIndex++;
    if (this._trace !== null && !this._isOverDuel) {
      this._trace(this._roundIndex, place, value);
    }
    return value;
  }

  /** One draw against a chance in ten-thousandths. */
  passes(chance: number, place: string): boolean {
    return this.getRandom(place) < chance / 100;
  }

  /** Runs an action after a delay of the view; a view that gave no timers gets it at once. */
  later(milliseconds: number, action: () => void): void {
    if (this._schedule) this._schedule(milliseconds, action);
    else action();
  }

  /** Shows a unit's hp and power. */
  updateBlood(unit: DuelHeroData): void {
    if (!this._isGetResult) unit.updateHeroBloodView(unit.getHp(), unit._powerBar);
  }

  /** Stands still the view's clock, or lets it run once neither pets nor assist heroes hold it. */
  holdClock(reason: 'pet' | 'assist', isHeld: boolean): void {
    if (reason === 'pet') this._isPetHold = isHeld;
    else this._isAssistHold = isHeld;
    this.view?.startRunView(!this._isPetHold && !this._isAssistHold);
  }

  // ---- set-up -----------------------------------------------------------------------------------

  /** Binds the battle screen; `schedule` runs the engine's view delays. Headless callers skip it. */
  setInterface(view: IDuelView, schedule: Schedule): void {
    this._IDuelViewInterface = view;
    this._schedule = schedule;
  }

  initRandomArray(seed: number): void {
    this._pseudoRandom = new PseudoRandom(seed, 0, 100);
  }

  setBaseProperty(atkProperty: BaseProperties, defProperty: BaseProperties): void {
    this._atkBaseProperty = atkProperty;
    this._defBaseProperty = defProperty;
  }

  setHeroAry(atkHeroAry: DuelHeroData[], defHeroAry: DuelHeroData[]): void {
    this._atkDuelHeroAry = atkHeroAry;
    this._defDuelHeroAry = defHeroAry;
  }

  setPetObj(atkPets?: PetMap | null, defPets?: PetMap | null): void {
    if (atkPets) {
      this._atkPetMap = atkPets;
      this._atkPetAry = Object.values(atkPets);
    }
    if (defPets) {
      this._defPetMap = defPets;
      this._defPetAry = Object.values(defPets);
    }
  }

  setTimeIndex(timeIndex: number): void {
    this._timeIndex = timeIndex;
  }

  setEid(atkEid: number, defEid: number): void {
    this._atkEid = atkEid;
    this._defEid = defEid;
  }

  setIsGetResult(isGetResult: boolean): void {
    this._isGetResult = isGetResult;
  }

  stopTimeTick(): void {}

  startTimeTick(): void {}

  getWiner(): BattleResult | 0 {
    return this._winer;
  }

  getBossHurtNum(): number {
    return this._bossHurtNum;
  }

  // ---- pveTick: start, clock, units' turns, casts -------------------------------------------------

  initControl(
    atkGroups: DuelHeroGroup[],
    defGroups: DuelHeroGroup[],
    atkEid: number,
    defEid: number,
    assistHeroAry?: DuelHeroData[] | null,
    fightTurn?: boolean,
    battleType?: number,
    isServer?: boolean,
  ): void {
    pveTick.initControl(
      this,
      atkGroups,
      defGroups,
      atkEid,
      defEid,
      assistHeroAry,
      fightTurn,
      battleType,
      isServer,
    );
  }
  heroStart(groups: DuelHeroGroup[], startBuffs?: number[]): void {
    pveTick.heroStart(this, groups, startBuffs);
  }
  heroPvpStart(groups: DuelHeroGroup[], startBuffs?: number[]): void {
    pveTick.heroStart(this, groups, startBuffs);
  }
  time_tick(): void {
    pveTick.time_tick(this);
  }
  runIsOver(): void {
    pveTick.runIsOver(this);
  }
  choiceGroup(first: DuelHeroGroup[], second: DuelHeroGroup[]): void {
    pveTick.choiceGroup(this, first, second);
  }
  controlTick(group: DuelHeroGroup): void {
    pveTick.controlTick(this, group);
  }
  /** How long a buff stays: PvE ends it beyond the limit, PvP at it. */
  getBuffLimit(buff: BuffData, unit: DuelHeroData): number {
    return pveTick.getBuffLimit(buff, unit);
  }
  /** The due repeated hits on a unit. */
  keepSkillTick(unit: DuelHeroData): void {
    pveTick.keepSkillTick(this, unit);
  }
  FindEnemyHero(unit: DuelHeroData): void {
    pveTick.FindEnemyHero(this, unit);
  }
  timeAddPower(unit: DuelHeroData): void {
    pveTick.timeAddPower(this, unit);
  }
  objChoiceCallback(unit: DuelHeroData): void {
    pveTick.objChoiceCallback(this, unit);
  }
  /** Casts the unit's current skill; `done` is called once a cast. */
  AtkCallBack(
    unit: DuelHeroData,
    targetAry: DuelHeroData[],
    petData?: PetData | null,
    done?: DoneCallback,
    comboNum?: number,
  ): void {
    pveTick.AtkCallBack(this, unit, targetAry, petData, done, comboNum);
  }
  addSkillView(
    unit: DuelHeroData,
    target: DuelHeroData,
    done?: DoneCallback,
    petData?: PetData | null,
    order?: CastOrder,
  ): void {
    pveTick.addSkillView(this, unit, target, done, petData, order);
  }
  AtkOverCallback(report: HitReport): void {
    pveTick.AtkOverCallback(this, report);
  }
  addBuffById(buffId: number, unit: DuelHeroData): void {
    unit.updateBuffData(buffId, this._allRoundTime, this.isRoundHeroAtk());
  }
  /** PvP: both sides have acted in the current round. */
  isRoundHeroAtk(): boolean {
    return this._timeIsAtk && this._timeIsDef;
  }
  updateDataView(): void {
    pveTick.updateDataView(this);
  }
  updateBaseFightNum(): void {
    if (this._atkBaseFightNum === 0) this._atkBaseFightNum = this._atkFightNum;
    if (this._defBaseFightNum === 0) this._defBaseFightNum = this._defFightNum;
  }
  getHeroObject(
    heroId: number,
    heroProperty: number[],
    pos: Point,
    eid: number,
    duelType: DuelType,
    level: number,
    skillIdAry: number[],
    fkey: number,
    pvpPosIndex?: number,
  ): DuelHeroData {
    return pveTick.getHeroObject(this, {
      heroId,
      heroProperty,
      pos,
      level,
      duelType,
      eid,
      skillIdAry,
      fkey,
      pvpPosIndex,
    });
  }
  updateRoundTime(): void {
    this.view?.updateRoundTime(this._roundTime);
  }
  pushHeroAction(action: () => void): void {
    this.view?.pushHeroAction(action);
  }
  getAllHeroLiveNum(duelType: DuelType): number {
    const groups = duelType === DuelType.atkDuel ? this._atkDuelHeroGroup : this._defDuelHeroGroup;
    let count = 0;
    for (const group of groups) count += group._heroAry.length;
    return count;
  }

  // ---- pvpTurns: rounds, steps, actions, queue ----------------------------------------------------

  initPvPControl(
    atkGroups: DuelHeroGroup[],
    defGroups: DuelHeroGroup[],
    atkEid: number,
    defEid: number,
    report?: DuelReport | null,
    fightTurn?: boolean,
    battleType?: number,
    isServer?: boolean,
  ): void {
    pvpTurns.initPvPControl(
      this,
      atkGroups,
      defGroups,
      atkEid,
      defEid,
      report,
      fightTurn,
      battleType,
      isServer,
    );
  }
  pvpRoundTick(): void {
    pvpTurns.pvpRoundTick(this);
  }
  nextPvPTick(): void {
    pvpTurns.nextPvPTick(this);
  }
  heroObjTick(unit: DuelHeroData, target: DuelHeroData): void {
    pvpTurns.heroObjTick(this, unit, target);
  }
  updateHeroFightAtk(): void {
    pvpTurns.updateHeroFightAtk(this);
  }
  updateEvent(): boolean {
    return pvpTurns.updateEvent(this);
  }
  /** The end of every cast. */
  skillOver(done?: DoneCallback, skillId?: number, target?: DuelHeroData | null): void {
    pvpTurns.skillOver(this, done, skillId, target);
  }
  pvpChangeHeroMoveOver(): void {
    pvpTurns.pvpChangeHeroMoveOver(this);
  }
  roundMaxOverCallBack(loser: DuelHeroData): void {
    pvpTurns.roundMaxOverCallBack(this, loser);
  }
  clearHeroObjRoundOver(unit: DuelHeroData): void {
    pvpTurns.clearHeroObjRoundOver(this, unit);
  }
  reviveCallback(): void {
    pvpTurns.reviveCallback(this);
  }
  reviveBuffCallback(unit: DuelHeroData): void {
    pvpTurns.reviveBuffCallback(this, unit);
  }
  updatePvpInfo(): void {
    pvpTurns.updatePvpInfo(this);
  }
  clearEventRoundNum(): void {
    pvpTurns.clearEventRoundNum(this);
  }
  isRoundHeroSkillOver(skillAry: SkillAnimData[]): boolean {
    return pvpTurns.isRoundHeroSkillOver(skillAry);
  }
  clearHeroParams(): void {
    pvpTurns.clearHeroParams(this);
  }
  updatePvpBuffViewByHero(unit: DuelHeroData): void {
    pvpTurns.updatePvpBuffViewByHero(this, unit);
  }
  addPvPBuffView(unit: DuelHeroData, buffId: number): void {
    pvpTurns.addPvPBuffView(this, unit, buffId);
  }
  playHeroHurtIconAnim(unit: DuelHeroData): void {
    pvpTurns.playHeroHurtIconAnim(this, unit);
  }
  playKillTx(): void {
    pvpTurns.playKillTx(this);
  }
  skipLoserClear(result: BattleResult): void {
    pvpTurns.skipLoserClear(this, result);
  }

  // ---- targets: who is in reach; reads only -------------------------------------------------------

  getCanAtkArray(unit: DuelHeroData, duelType: DuelType): DuelHeroData[] {
    return targets.getCanAtkArray(this, unit, duelType);
  }
  getCanAtkRearArray(unit: DuelHeroData, duelType: DuelType, count: number): DuelHeroData[] {
    return targets.getCanAtkRearArray(this, unit, duelType, count);
  }
  getSkillCanAtkArray(unit: DuelHeroData, skillId: number, count: number): DuelHeroData[] {
    return targets.getSkillCanAtkArray(this, unit, skillId, count);
  }
  getSputterCanAtkArray(struck: DuelHeroData, skillId: number, count: number): DuelHeroData[] {
    return targets.getSputterCanAtkArray(this, struck, skillId, count);
  }
  getSkillAtkArray(unit: DuelHeroData, count: number): DuelHeroData[] {
    return targets.getSkillAtkArray(this, unit, count);
  }
  getAtkRearSkillArray(unit: DuelHeroData, target: DuelHeroData, count: number): DuelHeroData[] {
    return targets.getAtkRearSkillArray(this, unit, target, count);
  }
  getLineSkillArray(
    unit: DuelHeroData,
    target: DuelHeroData,
    width: number,
  ): [side: DuelType, xAry: number[][], yAry: number[][]] {
    return targets.getLineSkillArray(this, unit, target, width);
  }
  getObjByPoint(duelType: DuelType, xAry: number[][], yAry: number[][]): DuelHeroData[] {
    return targets.getObjByPoint(this, duelType, xAry, yAry);
  }
  gethorizontalSkillArray(unit: DuelHeroData, target: DuelHeroData, width: number): DuelHeroData[] {
    return targets.gethorizontalSkillArray(this, unit, target, width);
  }
  getcircleSkillArray(unit: DuelHeroData, target: DuelHeroData, radius: number): DuelHeroData[] {
    return targets.getcircleSkillArray(this, unit, target, radius);
  }
  getHeroListByProfession(heroAry: DuelHeroData[], atkType: number): DuelHeroData[] {
    return targets.getHeroListByProfession(heroAry, atkType);
  }
  getMinEnemyObj(unit: DuelHeroData, cell: DuelHeroData[]): DuelHeroData | null {
    return targets.getMinEnemyObj(unit, cell);
  }
  getMaxEnemyObj(unit: DuelHeroData, cell: DuelHeroData[]): DuelHeroData | null {
    return targets.getMaxEnemyObj(unit, cell);
  }
  SetEnemyObjAry(
    unit: DuelHeroData,
    cell: DuelHeroData[],
    found: DuelHeroData[],
    count: number,
    isEnemy = true,
  ): void {
    targets.SetEnemyObjAry(unit, cell, found, count, isEnemy);
  }

  // ---- death: buffs that act, deaths, assists, start pets, game over ------------------------------

  updateBuffEffect(buff: BuffData, unit: DuelHeroData): boolean {
    return death.updateBuffEffect(this, buff, unit);
  }
  clearHeroObj(unit: DuelHeroData): void {
    death.clearHeroObj(this, unit);
  }
  clearHeroObjOver(unit: DuelHeroData): void {
    death.clearHeroObjOver(this, unit);
  }
  manageHeroArray(unit: DuelHeroData): void {
    death.manageHeroArray(this, unit);
  }
  objHeroDieCallback(unit: DuelHeroData): void {
    death.objHeroDieCallback(this, unit);
  }
  /** PvP: `isRevivalLost` when the queued revival cannot be played any more. */
  gameIsOver(isRevivalLost = false): void {
    death.gameIsOver(this, isRevivalLost);
  }
  addAssetHero(): boolean {
    return death.addAssetHero(this);
  }
  assistMoveCallBack(): void {
    death.assistMoveCallBack(this);
  }
  playPvePetSkill(event: number): void {
    death.playPvePetSkill(this, event);
  }
  updateInitFightNum(): void {
    death.updateInitFightNum(this);
  }
  winerPlayAction(heroAry: DuelHeroData[]): void {
    death.winerPlayAction(this, heroAry);
  }
  pvpWinerPlayAction(heroAry: DuelHeroData[]): void {
    death.pvpWinerPlayAction(this, heroAry);
  }
  getAtkMaxHurtNumObj(): DuelHeroData | null {
    return death.getMaxHurtNumObj(this._atkDuelHeroAry, this._duelAtkDieHeroArray);
  }
  getDefMaxHurtNumObj(): DuelHeroData | null {
    return death.getMaxHurtNumObj(this._defDuelHeroAry, this._duelDefDieHeroArray);
  }
  addDuelGuide(): void {
    death.addDuelGuide(this);
  }
  pveOver(unit: DuelHeroData): void {
    this.view?.awaitPlayAnim(unit, 0.25);
  }
  removeControlData(): void {
    death.removeControlData(this);
  }
  removeSelf(): void {
    death.removeSelf(this);
  }

  // ---- dispatch: whom a cast strikes, triggers, follow-ups ----------------------------------------

  switchTargetBySkill(report: HitReport): void {
    dispatch.switchTargetBySkill(this, report);
  }
  pvpAllCountry(caster: DuelHeroData, list: DuelHeroData[], skillId: number, count?: number): boolean {
    return dispatch.pvpAllCountry(this, caster, list, skillId, count);
  }
  pvpAllHurtByCountry(caster: DuelHeroData, country: number, list: DuelHeroData[], skillId: number): boolean {
    return dispatch.pvpAllHurtByCountry(this, caster, country, list, skillId);
  }
  pvpSomeHurtByCountry(
    caster: DuelHeroData,
    country: number,
    count: number,
    list: DuelHeroData[],
    skillId: number,
  ): boolean {
    return dispatch.pvpSomeHurtByCountry(this, caster, country, count, list, skillId);
  }
  pvpRandomAll(caster: DuelHeroData, count: number, list: DuelHeroData[], skillId: number): boolean {
    return dispatch.pvpRandomAll(this, caster, count, list, skillId);
  }
  pvpRandomAllCountry(caster: DuelHeroData, count: number, list: DuelHeroData[], skillId: number): boolean {
    return dispatch.pvpRandomAllCountry(this, caster, count, list, skillId);
  }
  pvpRandomByCountry(
    caster: DuelHeroData,
    country: number,
    count: number,
    list: DuelHeroData[],
    skillId: number,
  ): boolean {
    return dispatch.pvpRandomByCountry(this, caster, country, count, list, skillId);
  }
  objSpurtingCallback(unit: DuelHeroData, struck: DuelHeroData): void {
    dispatch.objSpurtingCallback(this, unit, struck);
  }
  objHeroNewCallback(unit: DuelHeroData): void {
    dispatch.objHeroNewCallback(this, unit);
  }
  objHeroKillCallback(killer: DuelHeroData): void {
    dispatch.objHeroKillCallback(this, killer);
  }
  objHeroDieCallback_2(unit: DuelHeroData): void {
    dispatch.objHeroDieCallback_2(this, unit);
  }
  shortRangeBounceCallback(struck: DuelHeroData, striker: DuelHeroData, damage: number): void {
    dispatch.shortRangeBounceCallback(this, struck, striker, damage);
  }
  longRangeBounceCallback(struck: DuelHeroData, striker: DuelHeroData, damage: number): void {
    dispatch.longRangeBounceCallback(this, struck, striker, damage);
  }
  pursueBySkill(report: HitReport): void {
    dispatch.pursueBySkill(this, report);
  }
  followNormalSkill(report: HitReport): void {
    dispatch.followNormalSkill(this, report);
  }
  objLxSkillCallBack(report: HitReport, done: DoneCallback): boolean {
    return dispatch.objLxSkillCallBack(this, report, done);
  }
  addCallBack(report: HitReport): void {
    dispatch.addCallBack(this, report);
  }

  // ---- hits: applying a skill to a unit, the main hit ---------------------------------------------

  /** Applies every effect slot of a skill to one unit; true when something was applied. */
  heroInjuredCallback(
    caster: DuelHeroData,
    target: DuelHeroData,
    skillId: number,
    report?: HitReport | null,
    received?: number,
  ): boolean {
    return hits.heroInjuredCallback(this, caster, target, skillId, report, received);
  }
  heroOnlyInjuredCallback(
    caster: DuelHeroData,
    target: DuelHeroData,
    skillId: number,
    count: number,
    index: number,
  ): void {
    hits.heroOnlyInjuredCallback(this, caster, target, skillId, count, index);
  }
  heroOnlyInjuredByEffkindCallback(
    caster: DuelHeroData,
    target: DuelHeroData,
    skillId: number,
    row: number[],
  ): void {
    hits.heroOnlyInjuredByEffkindCallback(this, caster, target, skillId, row);
  }
  buffCallback(report: HitReport): void {
    hits.buffCallback(this, report);
  }
  /** The own side's buff row of a cast: a choice among the candidates gets the buff. */
  ownBuffCallback(
    caster: DuelHeroData,
    row: number[],
    choice: hits.SideChoice,
    candidates: DuelHeroData[],
  ): void {
    hits.spreadBuff(this, caster, row, choice, candidates, false);
  }
  enemyBuffCallback(
    caster: DuelHeroData,
    row: number[],
    choice: hits.SideChoice,
    candidates: DuelHeroData[],
  ): void {
    hits.spreadBuff(this, caster, row, choice, candidates, true);
  }
  ownCancelBuffCallback(row: number[], choice: hits.SideChoice, candidates: DuelHeroData[]): void {
    hits.spreadDispel(this, row, choice, candidates);
  }
  enemyCancelBuffCallback(
    _caster: DuelHeroData,
    row: number[],
    choice: hits.SideChoice,
    candidates: DuelHeroData[],
  ): void {
    hits.spreadDispel(this, row, choice, candidates);
  }
  effKindHurt(
    striker: DuelHeroData,
    target: DuelHeroData,
    row: number[],
    skillId: number,
    count?: number,
    index?: number,
  ): void {
    hits.effKindHurt(this, striker, target, row, skillId, count, index);
  }
  /** The follow hit of PvP pursue and follow skills. */
  effKindHurt2(striker: DuelHeroData, target: DuelHeroData, coefficient: number, skillId: number): void {
    hits.effKindHurt2(this, striker, target, coefficient, skillId);
  }
  /** The common tail of the formula hurts. */
  effKindHurtBaseFunc(amount: number, striker: DuelHeroData, target: DuelHeroData, skillId: number): void {
    hits.effKindHurtBaseFunc(this, amount, striker, target, skillId);
  }
  heroReduceHp(unit: DuelHeroData, amount: number): void {
    hits.heroReduceHp(this, unit, amount);
  }

  // ---- effects: formula hurts, cures, steal, feedback, summon, power ------------------------------

  effKindRealHurt(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindRealHurt(this, caster, target, row, skillId);
  }
  effKindMaxBloodHurt(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindMaxBloodHurt(this, caster, target, row, skillId);
  }
  effKindCurBloodHurt(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindCurBloodHurt(this, caster, target, row, skillId);
  }
  effKindEnemyMaxBloodHurt(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindEnemyMaxBloodHurt(this, caster, target, row, skillId);
  }
  effKindEnemyCurBloodHurt(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindEnemyCurBloodHurt(this, caster, target, row, skillId);
  }
  effKindFireLayersHurt(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindFireLayersHurt(this, caster, target, row, skillId);
  }
  effKindAverageDamage(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindAverageDamage(this, caster, target, row, skillId);
  }
  effKindStrongestForce(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindStrongestForce(this, caster, target, row, skillId);
  }
  effKindHurtByPercentage(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindHurtByPercentage(this, caster, target, row, skillId);
  }
  effKindReboundHurt(
    striker: DuelHeroData,
    owner: DuelHeroData,
    row: number[],
    skillId: number,
    received: number,
  ): void {
    effects.effKindReboundHurt(this, striker, owner, row, skillId, received);
  }
  effKindHurtCure(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindHurtCure(this, caster, target, row, skillId);
  }
  effKindCurHpCure(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindCurHpCure(this, caster, target, row, skillId);
  }
  effKindMaxHpCure(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindMaxHpCure(this, caster, target, row, skillId);
  }
  effKindLossHpCure(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindLossHpCure(this, caster, target, row, skillId);
  }
  effKindAverageMaxHpCure(caster: DuelHeroData, target: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindAverageMaxHpCure(this, caster, target, row, skillId);
  }
  effKindAverageDamageCure(
    caster: DuelHeroData,
    target: DuelHeroData,
    row: number[],
    skillId?: number,
  ): void {
    effects.effKindAverageDamageCure(this, caster, target, row, skillId);
  }
  effKindPercentHpCure(caster: DuelHeroData, target: DuelHeroData, row: number[]): void {
    effects.effKindPercentHpCure(this, caster, target, row);
  }
  effKindCureBySoulNum(caster: DuelHeroData, target: DuelHeroData, soulNumber: number): void {
    effects.effKindCureBySoulNum(this, caster, target, soulNumber);
  }
  effKindSuckBlood(striker: DuelHeroData, target: DuelHeroData, damage: number, skillId: number): void {
    effects.effKindSuckBlood(this, striker, target, damage, skillId);
  }
  effKindFanKui(striker: DuelHeroData, struck: DuelHeroData): void {
    effects.effKindFanKui(this, striker, struck);
  }
  effKindSummonByBlood(caster: DuelHeroData, row: number[], skillId: number): void {
    effects.effKindSummonByBlood(this, caster, row, skillId);
  }
  effKindPvPSummonByBlood(caster: DuelHeroData, row: number[]): void {
    effects.effKindPvPSummonByBlood(this, caster, row);
  }
  /** One row of kind property or pvpProperty, power bar rows included; false when stop-power refused it. */
  effKindProperty(caster: DuelHeroData, row: number[]): boolean {
    return effects.effKindProperty(this, caster, row);
  }
  /** One row of kind enemyProperty or pvpEnemyProperty, power bar rows included. */
  effKindEnemyProperty(caster: DuelHeroData, target: DuelHeroData, row: number[]): void {
    effects.effKindEnemyProperty(this, caster, target, row);
  }
  effKindShield(target: DuelHeroData, row: number[]): void {
    effects.effKindShield(target, row);
  }
  effKindReleaseBuffCoefficient(target: DuelHeroData, row: number[]): void {
    effects.effKindReleaseBuffCoefficient(target, row);
  }
  effKindReboundCoefficient(target: DuelHeroData, row: number[]): void {
    effects.effKindReboundCoefficient(target, row);
  }
  effKindGetBuffCoefficient(target: DuelHeroData, row: number[]): void {
    effects.effKindGetBuffCoefficient(target, row);
  }
  addPowerNum(amount: number, unit: DuelHeroData): void {
    effects.addPowerNum(this, amount, unit);
  }
  addHitPower(damage: number, struck: DuelHeroData): void {
    effects.addHitPower(this, damage, struck);
  }

  // ---- pvpEvents: touch-offs, pet skills, PvP effect kinds ----------------------------------------

  pvpCallbackEvent(unit: DuelHeroData, kind: number, enemy?: DuelHeroData | null, buffId?: number): void {
    if (this._battleMode === BattleMode.pvp) pvpEvents.pvpCallbackEvent(this, unit, kind, enemy, buffId);
  }
  pvpOtherCallbackEvent(unit: DuelHeroData, kind: number, striker?: DuelHeroData | null): void {
    if (this._battleMode === BattleMode.pvp) pvpEvents.pvpOtherCallbackEvent(this, unit, kind, striker);
  }
  /**
   * The whole slot of a PvP kind (3015 to 3032), its rows in order; takes the applied flag so far and gives
   * the new one.
   */
  effKindPvp(
    caster: DuelHeroData,
    target: DuelHeroData,
    skillId: number,
    kind: number,
    rows: number[][],
    applied: boolean,
  ): boolean {
    return pvpEvents.effKindPvp(this, caster, target, skillId, kind, rows, applied);
  }
  /** PvE: the start turn of the pet at `position` (from 1); true when it casts. */
  pvePetCallback(duelType: DuelType, kind: number, position: number): boolean {
    return pvpEvents.pvePetCallback(this, duelType, kind, position);
  }
  /** PvP bounce after a hit of `damage` before clamping. */
  effKindPvpBeInjure(struck: DuelHeroData, striker: DuelHeroData, damage: number): void {
    if (this._battleMode === BattleMode.pvp) pvpEvents.effKindPvpBeInjure(this, struck, striker, damage);
  }
  /** PvP steal, right after the bounce. */
  effKindPvpSuckBlood(striker: DuelHeroData, struck: DuelHeroData, damage: number): void {
    if (this._battleMode === BattleMode.pvp) pvpEvents.effKindPvpSuckBlood(this, striker, struck, damage);
  }
  effKindPvpIgnoreBuff(caster: DuelHeroData, target: DuelHeroData, buffIdAry: number[]): void {
    pvpEvents.effKindPvpIgnoreBuff(this, caster, target, buffIdAry);
  }
  isReviveByBuff(unit: DuelHeroData): boolean {
    return pvpEvents.isReviveByBuff(this, unit);
  }
  reviveByBuff(unit: DuelHeroData): void {
    pvpEvents.reviveByBuff(this, unit);
  }
  effKindPvpRecoverPower(unit: DuelHeroData): void {
    if (this._battleMode === BattleMode.pvp) pvpEvents.effKindPvpRecoverPower(this, unit);
  }
  clearEffKind(unit: DuelHeroData, opponent: DuelHeroData): void {
    pvpEvents.clearEffKind(this, unit, opponent);
  }
}
