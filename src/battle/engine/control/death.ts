import {
  ActionName,
  BattleResult,
  BattleStyle,
  BuffEffKind,
  DuelType,
  EffProperty,
  TouchOff,
} from '../defs/DuelEnums';
import {
  DuelTimeScale,
  clearDuelGridsObjPool,
  deleteDuelGridsObjPool,
  getIsRevive,
} from '../defs/DuelDefine';
import { PKey } from '../../../base/PKey';
import { FightFormula } from '../formulas/FightFormula';
import type { BuffData } from '../unit/BuffData';
import type { DuelHeroData } from '../unit/DuelHeroData';
import type { DuelHeroGroup } from '../unit/DuelHeroGroup';
import { objHeroDieCallback_2 } from './dispatch';
import type { DuelControl } from './DuelControl';
import { addPowerNum, effKindAverageDamageCure } from './effects';
import { dieByBuff, heroReduceHp, hpAfter } from './hits';
import { playAnimation, updateDataView } from './pveTick';
import { pvePetCallback, pvpCallbackEvent, pvpOtherCallbackEvent } from './pvpEvents';
import { updatePvpBuffViewByHero } from './pvpTurns';

/** Assist heroes join when at most this many attackers are left. */
const ASSIST_LIMIT = 5;

// ---- buffs that act while they last ---------------------------------------------------------------

export function updateBuffEffect(duel: DuelControl, buff: BuffData, unit: DuelHeroData): boolean {
  if (unit.getHp() <= 0) return false;
  const row = buff._heroBuffData;
  const values = row.effValue1;
  switch (row.effKind1) {
    case BuffEffKind.pvpCure:
      if (values[0] === EffProperty.maxblood) cureByBuff(duel, unit, shareOfMaxHp(unit, values));
      else if (values[0] === EffProperty.averageDamage) effKindAverageDamageCure(duel, unit, unit, values);
      pveCure(duel, unit, values);
      break;
    case BuffEffKind.cure:
      pveCure(duel, unit, values);
      break;
    case BuffEffKind.hurt:
    case BuffEffKind.pvpHurt:
      hurtByBase(duel, unit, values);
      break;
    case BuffEffKind.pvpBlood:
      // The bleeding unit is passed in the attacker's place.
      if (unit._pvpBloodObj) {
        const giver = unit._pvpBloodObj._heroProperty;
        hurtByBuff(duel, unit, FightFormula.CalcBleedInjure(unit._heroProperty, giver, values[0], 1));
      }
      break;
    case BuffEffKind.pvpFire:
      if (buff._addObjProperty) {
        hurtByBuff(
          duel,
          unit,
          FightFormula.CalcBurnInjure(buff._addObjProperty, unit._heroProperty, values[0], 1),
        );
      }
      break;
    case BuffEffKind.pvpReducePower:
      reducePower(duel, unit, values);
      break;
    case BuffEffKind.pvpVampireBuff:
      if (unit._vampireBuffObj) drain(duel, unit, unit._vampireBuffObj);
      break;
    default:
      return false;
  }
  duel.view?.addPvpHeroBuff(unit, buff._buffId);
  return true;
}

/** A share of the unit's max hp plus a flat value */
function shareOfMaxHp(unit: DuelHeroData, values: number[]): number {
  return Math.floor((unit.getMaxHp() * values[2]) / 10000) + values[1];
}

/** Each power skill after the first makes the cure weaker. */
function pveCure(duel: DuelControl, unit: DuelHeroData, values: number[]): void {
  if (values[0] !== EffProperty.maxblood) return;
  let factor = 1;
  for (let i = 1; i < unit._usePowerSkillNum; i++) factor *= 0.6;
  cureByBuff(duel, unit, Math.ceil(shareOfMaxHp(unit, values) * factor));
}

function cureByBuff(duel: DuelControl, unit: DuelHeroData, base: number): void {
  const amount = unit._isStopCure ? 0 : Math.ceil(base * unit._cureCoefficient);
  unit.setHp(unit.getHp() + amount);
  duel.updateBlood(unit);
  duel.view?.addCureNum(unit, null, amount);
}

function hurtByBase(duel: DuelControl, unit: DuelHeroData, values: number[]): void {
  const isAttacker = unit._duelType === DuelType.atkDuel;
  switch (values[0]) {
    case EffProperty.maxblood:
      if (!unit._hurtPercentageImmunity) hurtByBuff(duel, unit, shareOfMaxHp(unit, values));
      return;
    case EffProperty.averageDamage: {
      const average = isAttacker ? duel._defAverageDamage : duel._atkAverageDamage;
      return hurtByBuff(duel, unit, Math.floor((average * values[2]) / 10000) + values[1]);
    }
    case EffProperty.strongestForce: {
      const strongest = isAttacker ? duel._defStrongestForce : duel._atkStrongestForce;
      return hurtByBuff(duel, unit, Math.floor((strongest * values[2]) / 10000) + values[1]);
    }
  }
}

function hurtByBuff(duel: DuelControl, unit: DuelHeroData, base: number): void {
  const amount = unit._isWuDi ? 0 : Math.ceil(base);
  duel.view?.addHurtNum(unit, null, amount);
  unit.setHp(hpAfter(unit, amount));
  if (amount > 0 && duel.view) {
    unit.hurtChangeRed();
    duel.updateBlood(unit);
  }
  if (unit.getHp() <= 0) dieByBuff(duel, unit);
}

function reducePower(duel: DuelControl, unit: DuelHeroData, values: number[]): void {
  if (unit.isInPvPcontrolLimmunity(BuffEffKind.pvpReducePower)) return;
  if (!duel.passes(values[0], 'reducePower')) return;
  if (values[1] < 0) pvpCallbackEvent(duel, unit.getPvpTargetObj(), TouchOff.pvpEnemyPowerDown);
  addPowerNum(duel, values[1], unit);
}

/** The enemy side's fighting unit gains what the unit loses. */
function drain(duel: DuelControl, unit: DuelHeroData, giver: DuelHeroData): void {
  const amount = Math.floor((3000 * giver.getAtkNum()) / 10000);
  heroReduceHp(duel, unit, amount);
  const enemy = duel.enemyFighter(unit);
  if (!enemy) return;
  const gain = enemy._isStopCure ? 0 : amount;
  enemy.setHp(enemy.getHp() + gain);
  duel.updateBlood(enemy);
  duel.view?.addCureNum(enemy, null, gain);
}

// ---- death ------------------------------------------------------------------------------------------

export function clearHeroObj(duel: DuelControl, unit: DuelHeroData): void {
  if (unit._isDie || unit.getHp() > 0) return;
  if (isHeldByGuide(duel, unit)) return;
  pvpOtherCallbackEvent(duel, unit, TouchOff.pvpSelfCampDieAfter);
  pvpCallbackEvent(duel, unit, TouchOff.pvpDieBefore);
  unit.setIsDie(true);
  unit.changeRedRevert(false);
  playAnimation(duel, unit, ActionName.die, false);
  if (duel.isPvp) return;
  if (duel.view) showPveDeath(duel, unit);
  clearHeroObjOver(duel, unit);
}

/** The tutorial may delay the death of a side's last unit; it then repeats the death when it ends. */
function isHeldByGuide(duel: DuelControl, unit: DuelHeroData): boolean {
  const view = duel.view;
  if (!view || duel.ownList(unit).length !== 1) return false;
  const isAttacker = unit._duelType === DuelType.atkDuel;
  const counts: [number, number] = isAttacker
    ? [0, duel._defDuelHeroAry.length]
    : [duel._atkDuelHeroAry.length, 0];
  return view.addDuelGuide(counts, () => clearHeroObj(duel, unit)) === 0;
}

function showPveDeath(duel: DuelControl, unit: DuelHeroData): void {
  unit.updateHeroBloodVis(false);
  const heroView = unit.getInterface();
  heroView?.setShadowActive(false);
  heroView?.PlayHeroFly(120, 0.5);
  unit.setSkelDieActionEndCallback(() => pveOver(duel, unit));
}

/** Lets the figure of a fallen unit fade away. */
function pveOver(duel: DuelControl, unit: DuelHeroData): void {
  duel.view?.awaitPlayAnim(unit, 0.25);
}

/** Ends the buffs of a fallen unit. Hp that a buff gives back at its end does not revive the unit. */
export function clearBuffOfFallen(unit: DuelHeroData): void {
  unit.clearBuff();
  if (unit._isDie && unit.getHp() > 0) unit.setPorperty(PKey.hp, 0);
}

function clearHeroObjOver(duel: DuelControl, unit: DuelHeroData): void {
  clearBuffOfFallen(unit);
  unit.stopTick();
  if (unit.getInterface()) duel._isOverObj = unit;
  manageHeroArray(duel, unit);
  addAssetHero(duel);
}

export function manageHeroArray(duel: DuelControl, unit: DuelHeroData): void {
  if (unit.getHp() > 0) return;
  const isAttacker = unit._duelType === DuelType.atkDuel;
  const groups = isAttacker ? duel._atkDuelHeroGroup : duel._defDuelHeroGroup;
  if (groups.length === 0) return;
  takeOut(groups[unit._groupIndex]._heroAry, unit);
  if (takeOut(duel.ownList(unit), unit)) {
    (isAttacker ? duel._duelAtkDieHeroArray : duel._duelDefDieHeroArray).push(unit);
  }
  deleteDuelGridsObjPool(unit._gridX, unit._gridY, unit);
  if (duel.view) {
    addDuelGuide(duel);
    updatePvpBuffViewByHero(duel, unit);
  }
  objHeroDieCallback(duel, unit);
}

/** Removes a unit from a list of its own side; true when it was there. */
function takeOut(units: DuelHeroData[], unit: DuelHeroData): boolean {
  const index = units.findIndex((other) => other._eid === unit._eid);
  if (index < 0) return false;
  units.splice(index, 1);
  return true;
}

function objHeroDieCallback(duel: DuelControl, unit: DuelHeroData): void {
  objHeroDieCallback_2(duel, unit);
  gameIsOver(duel);
}

export function addDuelGuide(duel: DuelControl): void {
  duel.view?.addDuelGuide([duel._atkDuelHeroAry.length, duel._defDuelHeroAry.length]);
}

// ---- game over --------------------------------------------------------------------------------------

/** Ends the battle when a side has no unit left; a queued revival may still bring one back. */
export function gameIsOver(duel: DuelControl, isRevivalLost = false): void {
  if (duel._isOverDuel || !duel._isStartDuel) return;
  const atkUnits = duel._atkDuelHeroAry;
  const defUnits = duel._defDuelHeroAry;
  if (atkUnits.length > 0 && defUnits.length > 0) return;
  if (!isRevivalLost && getIsRevive(duel._eventArray)) return;
  duel._isOverDuel = true;
  countResult(duel);
  if (duel.view && duel._isOverObj) showWinners(duel, duel._isOverObj);
  else closeBattle(duel);
  tellResult(duel);
}

/** Tells the screen the result a moment after the last blow. */
function tellResult(duel: DuelControl): void {
  const winner = duel._winer as BattleResult;
  if (duel.view) duel.later(600 / DuelTimeScale, () => duel.view?.gameIsOver(winner));
}

/**
 * Called at the tick limit: the side that began stronger wins; on a tie, the report's attackers lose. A shown battle
 * ends here, too, as its report did.
 */
export function endByPower(duel: DuelControl): void {
  const [first, second] = duel.inOrder(duel._atkBaseFightNum, duel._defBaseFightNum);
  duel._winer = duel.resultOf(first > second);
  if (duel.view) {
    duel._isOverDuel = true;
    tellResult(duel);
    return;
  }
  countAssist(duel);
  if (duel._winer === BattleResult.Lose) countBossHurt(duel);
  takeLastNumbers(duel);
}

function countResult(duel: DuelControl): void {
  countAssist(duel);
  duel._defPvpKillNum -= duel._atkDuelHeroAry.length;
  duel._atkPvpKillNum -= duel._defDuelHeroAry.length;
  duel._winer = duel.resultOf(duel.inOrder(duel._atkDuelHeroAry, duel._defDuelHeroAry)[0].length > 0);
  if (duel._winer === BattleResult.Lose) countBossHurt(duel);
}

/** An assist hero that joined may be the attacker's strongest family. */
function countAssist(duel: DuelControl): void {
  if (!duel._isAddAssist || duel._atkAssistFightNum <= duel._atkMaxNumByFightNum) return;
  duel._atkMaxNumByFightNum = duel._atkAssistFightNum;
  duel._atkMaxNumByFamilyId = duel._atkAssistFamilyId;
}

function countBossHurt(duel: DuelControl): void {
  if (duel.isPvp && duel._choiceDefHero) {
    duel._bossHurtNum -= duel._choiceDefHero.getHp();
  } else if (duel._battleType === BattleStyle.witBattle) {
    for (const unit of duel._defDuelHeroAry) duel._bossHurtNum += unit.getMaxHp() - unit.getHp();
  }
}

function showWinners(duel: DuelControl, lastFallen: DuelHeroData): void {
  const winners = duel._atkDuelHeroAry.length > 0 ? duel._atkDuelHeroAry : duel._defDuelHeroAry;
  if (duel.isPvp) return pvpWinerPlayAction(duel, winners);
  duel.view?.updateDataView();
  winerPlayAction(duel, winners);
  duel.view?.addKillTxView(lastFallen);
}

/** Ends a battle after its last picture: takes the final numbers and frees its data. */
function closeBattle(duel: DuelControl): void {
  takeLastNumbers(duel);
  removeControlData(duel);
}

function takeLastNumbers(duel: DuelControl): void {
  updateDataView(duel);
  duel._maxHurtNumAtkObj = duel.getAtkMaxHurtNumObj();
  duel._maxHurtNumDefObj = duel.getDefMaxHurtNumObj();
  duel.atkLiveNum = duel._atkDuelHeroAry.length;
  duel.defLiveNum = duel._defDuelHeroAry.length;
}

function winerPlayAction(duel: DuelControl, units: DuelHeroData[]): void {
  for (const unit of units) {
    playAnimation(duel, unit, ActionName.run, true);
    unit._isStart = false;
  }
}

function pvpWinerPlayAction(duel: DuelControl, units: DuelHeroData[]): void {
  if (units.length > 0) playAnimation(duel, units[0], ActionName.win, false);
}

/** The unit that dealt the most damage; on a tie, living units come before dead ones. */
export function getMaxHurtNumObj(living: DuelHeroData[], dead: DuelHeroData[]): DuelHeroData | null {
  let best: DuelHeroData | null = null;
  for (const units of [living, dead]) {
    for (const unit of units) if (!best || unit._hurtHpNum > best._hurtHpNum) best = unit;
  }
  return best;
}

// ---- assist heroes ------------------------------------------------------------------------------------

/**
 * Lets the assist heroes join, once per battle. They fight from this moment on in every run of the battle; a view only
 * stops the clock until they have walked in.
 */
export function addAssetHero(duel: DuelControl): boolean {
  const assists = duel._assistHeroAry;
  if (duel.isPvp || duel._isOverDuel || duel._isAddAssist) return false;
  if (assists.length === 0 || duel._atkDuelHeroAry.length > ASSIST_LIMIT) return false;
  duel._isAddAssist = true;
  if (duel.view) {
    duel.holdClock('assist', true);
    duel.view.assistHeroMove(assists, () => assistMoveCallBack(duel));
  }
  for (const unit of assists) {
    unit.updateGridInfo();
    unit.startTick();
    duel._atkDuelHeroAry.push(unit);
    duel._atkDuelHeroGroup[2].addHero(unit);
  }
  return true;
}

/** The view calls it for every assist hero that has walked in. */
function assistMoveCallBack(duel: DuelControl): void {
  duel.holdClock('assist', false);
}

// ---- start pets -----------------------------------------------------------------------------------------

/**
 * Runs the turns of the start pets one after another. Called again when a pet's cast ends, which may happen while the
 * cast is still starting, or more than once.
 */
export function playPvePetSkill(duel: DuelControl, event: number): void {
  duel._isPetCastOver = true;
  if (duel._isPetTurn || areTurnsOver(duel)) return;
  duel._isPetTurn = true;
  duel._isPetHold = true;
  while (duel._isPetCastOver && duel._isPetHold && !duel._isOverDuel) {
    duel._isPetCastOver = false;
    if (!takePetTurn(duel, event)) duel._isPetCastOver = true;
    if (areTurnsOver(duel)) duel.holdClock('pet', false);
  }
  duel._isPetTurn = false;
}

/** True once a side has had one turn more than it has pets. */
function areTurnsOver(duel: DuelControl): boolean {
  return duel._pveAtkPetIndex > duel._atkPetAry.length || duel._pveDefPetIndex > duel._defPetAry.length;
}

/** Gives the next pet its turn; returns true if it casts. All pets of one side go before those of the other. */
function takePetTurn(duel: DuelControl, event: number): boolean {
  const isAtkFirst = isAtkPetFirst(duel);
  const firstLeft = isAtkFirst
    ? duel._pveAtkPetIndex < duel._atkPetAry.length
    : duel._pveDefPetIndex < duel._defPetAry.length;
  if (isAtkFirst === firstLeft) return pvePetCallback(duel, DuelType.atkDuel, event, ++duel._pveAtkPetIndex);
  return pvePetCallback(duel, DuelType.defDuel, event, ++duel._pveDefPetIndex);
}

function isAtkPetFirst(duel: DuelControl): boolean {
  const difference = duel._atkPetAry.length - duel._defPetAry.length;
  return difference === 0 ? duel.isAtkAhead(duel._atkBaseFightNum, duel._defBaseFightNum) : difference > 0;
}

// ---- strongest groups -----------------------------------------------------------------------------------

export function updateInitFightNum(duel: DuelControl): void {
  if (duel.view) return;
  for (const group of duel._atkDuelHeroGroup) {
    const sum = groupFightNum(group, true);
    if (sum <= duel._atkMaxNumByFightNum) continue;
    duel._atkMaxNumByFightNum = sum;
    duel._atkMaxNumByFamilyId = group._familyId;
  }
  for (const unit of duel._assistHeroAry) {
    duel._atkAssistFightNum = unit._fightNum;
    duel._atkAssistFamilyId = unit._familyId;
  }
  for (const group of duel._defDuelHeroGroup) {
    const sum = groupFightNum(group, false);
    if (sum <= duel._defMaxNumByFightNum) continue;
    duel._defMaxNumByFightNum = sum;
    duel._defMaxNumByFamilyId = group._familyId;
  }
}

function groupFightNum(group: DuelHeroGroup, skipAssists: boolean): number {
  let sum = 0;
  for (const unit of group._heroAry) if (!skipAssists || !unit._isAssistHero) sum += unit._fightNum;
  return sum;
}

// ---- tear-down ------------------------------------------------------------------------------------------

export function removeControlData(duel: DuelControl): void {
  clearDuelGridsObjPool(duel.pools);
  duel._SkillArray.length = 0;
  const lists = [
    duel._atkDuelHeroAry,
    duel._defDuelHeroAry,
    duel._duelAtkDieHeroArray,
    duel._duelDefDieHeroArray,
  ];
  for (const units of lists) {
    for (const unit of units) {
      unit.clearBuff();
      unit.removeSelf();
    }
  }
  duel.pools.casts.length = 0;
  removeSelf(duel);
}

/** The lists are the caller's own, so they are emptied, not replaced. */
export function removeSelf(duel: DuelControl): void {
  duel._duelAtkDieHeroArray.length = 0;
  duel._duelDefDieHeroArray.length = 0;
  duel._atkDuelHeroAry.length = 0;
  duel._defDuelHeroAry.length = 0;
}
