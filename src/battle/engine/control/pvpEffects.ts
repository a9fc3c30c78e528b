import { BattleMode, EffKind, MaxPvpPower, SkillTarget, TouchOff } from '../defs/DuelEnums';
import { PKey } from '../../../base/PKey';
import { getIsRevive, POWER_UNIT_ID } from '../defs/DuelDefine';
import type { DuelHeroData } from '../unit/DuelHeroData';
import type { DuelControl } from './DuelControl';
import {
  addPowerNum,
  effKindCureBySoulNum,
  effKindPercentHpCure,
  effKindPvpClearBuff,
  effKindPvPSummonByBlood,
} from './effects';
import {
  absorbByShield,
  deathStep,
  effKindHurt2,
  heroOnlyInjuredByEffkindCallback,
  heroReduceHp,
  hpAfter,
  limitByLock,
  raiseBuffEvents,
  showWound,
} from './hits';
import { pvpCallbackEvent } from './pvpEvents';
import { addPvPBuffView, playHeroHurtIconAnim, updatePvpBuffViewByHero } from './pvpTurns';

/** Share of the damage that bounce and steal use, in per cent */
const BOUNCE_SHARE = 20;

/**
 * Applies the slot of a PvP kind. `applied` says whether an earlier slot was applied; returns the same including this
 * one.
 */
export function effKindPvp(
  duel: DuelControl,
  caster: DuelHeroData,
  target: DuelHeroData,
  skillId: number,
  kind: number,
  rows: number[][],
  applied: boolean,
): boolean {
  switch (kind) {
    case EffKind.pvpClearThreeBuff:
      effKindPvpClearThreeBuff(duel, caster, target);
      return true;
    case EffKind.pvpUseSoul:
      effKindCureBySoulNum(duel, caster, target, target._pvpSoulNumber);
      return true;
    case EffKind.pvpReplyPower:
      for (const row of rows) applied = effKindPvpReplyPower(duel, caster, target, row);
      return applied;
    case EffKind.pvpAddEffectByloseHp:
      for (const row of rows) {
        const receiver = row[5] === SkillTarget.pvpSelf ? caster : target;
        applied = effkindPvpDoubleEffect(
          duel,
          caster,
          receiver,
          rows,
          lostTenths(countOwner(row, caster, target)),
        );
      }
      return applied;
    case EffKind.pvpTargetPowerEffect:
      for (const row of rows) applied = drawInVain(duel, row, countOwner(row, caster, target)._powerBar);
      return applied;
    case EffKind.pvpFireNumEffect:
      for (const row of rows) applied = drawInVain(duel, row, countOwner(row, caster, target)._pvpFireNum);
      return applied;
    case EffKind.pvpAddEffectByDeBuff:
      for (const row of rows) applied = drawInVain(duel, row, countOwner(row, caster, target).getDeBuffNum());
      return applied;
    default:
      for (const row of rows) applied = applyRow(duel, caster, target, skillId, kind, row) || applied;
      return applied;
  }
}

/** Applies one row of a kind whose rows are independent; returns false for an unknown kind. */
function applyRow(
  duel: DuelControl,
  caster: DuelHeroData,
  target: DuelHeroData,
  skillId: number,
  kind: number,
  row: number[],
): boolean {
  switch (kind) {
    case EffKind.pvpTheftProperty:
      effKindPvpTheftProperty(duel, caster, target, row);
      return true;
    case EffKind.pvpClearBuff:
      effKindPvpClearBuff(duel, target, row);
      return true;
    case EffKind.pvpDieSendPower:
      target._powerBar = Math.min(target._powerBar + (caster._powerBar * row[0]) / 10000, MaxPvpPower);
      if (target._unitid >= POWER_UNIT_ID) duel.updateBlood(target);
      return true;
    case EffKind.pvpTheftPower:
      effKindPvpTheftPower(duel, caster, target, row);
      return true;
    case EffKind.pvpIgnoreBuff:
      effKindPvpIgnoreBuff(target, row);
      return true;
    case EffKind.pvpIgnoreProperty:
      effKindPvpIgnoreProperty(target, row);
      return true;
    case EffKind.pvpMustCritical:
      effKindPvpMustCritical(caster);
      return true;
    case EffKind.pvpUnDodge:
      effKindPvpUnDodge(caster, true);
      return true;
    case EffKind.pvpFollowSkill:
      if (!duel.passes(row[0], 'followSkill')) return false;
      effKindHurt2(duel, caster, target, row[1], skillId);
      return true;
    case EffKind.pvpCurePercent:
      effKindPercentHpCure(duel, caster, target, row);
      return true;
    case EffKind.pvpClearOneBuffOrHurt:
      effKindPvpClearOneBuffOrHurt(duel, caster, target, skillId, row);
      return true;
    default:
      return false;
  }
}

// ---- power ------------------------------------------------------------------------------------------------

function effKindPvpReplyPower(
  duel: DuelControl,
  caster: DuelHeroData,
  target: DuelHeroData,
  row: number[],
): boolean {
  if (!duel.passes(row[2], 'replyPower')) return false;
  if (row[1] < 0) pvpCallbackEvent(duel, caster, TouchOff.pvpEnemyPowerDown);
  addPowerNum(duel, row[1], target);
  return true;
}

/** Moves power from one fighter to the other. */
function effKindPvpTheftPower(
  duel: DuelControl,
  caster: DuelHeroData,
  target: DuelHeroData,
  row: number[],
): void {
  if (row[1] < 0) pvpCallbackEvent(duel, caster, TouchOff.pvpEnemyPowerDown);
  addPowerNum(duel, row[1], target);
  addPowerNum(duel, -row[1], caster);
}

/** Whenever the unit gains power, there is a chance of one more point. */
export function effKindPvpRecoverPower(duel: DuelControl, unit: DuelHeroData): void {
  if (!duel.isPvp || !duel.passes(unit.property(PKey.power), 'recoverPower')) return;
  unit._powerBar = Math.min(unit._powerBar + 1, MaxPvpPower);
  duel.updateBlood(unit);
}

// ---- effects that grow with a count -------------------------------------------------------------------------

/** The unit whose state the row's effect depends on */
function countOwner(row: number[], caster: DuelHeroData, target: DuelHeroData): DuelHeroData {
  return row[4] === SkillTarget.pvpSelf ? caster : target;
}

/** How many tenths of its hp the unit has lost. */
function lostTenths(unit: DuelHeroData): number {
  return Math.floor(((unit.getMaxHp() - unit.getHp()) / unit.getMaxHp()) * 10);
}

/**
 * These kinds treat the values of their row as alternatives: each makes a draw, but none can fire. Replays depend on
 * these draws.
 */
function drawInVain(duel: DuelControl, row: number[], count: number): false {
  if (count !== 0) for (let i = 0; i < row.length; i++) duel.getRandom('doubleEffect');
  return false;
}

/** Applies the first alternative [chance, buff id, damage ratio, mode] that fires: its buff and its damage. */
function effkindPvpDoubleEffect(
  duel: DuelControl,
  caster: DuelHeroData,
  receiver: DuelHeroData,
  alternatives: number[][],
  count: number,
): boolean {
  if (count === 0) return false;
  for (const [chance, buffId, ratio, mode] of alternatives) {
    if (!duel.passes(mode === 1 ? chance * count : chance, 'doubleEffect')) continue;
    if (buffId !== -1) giveCountedBuff(duel, caster, receiver, buffId, mode === 2 ? count : 1, mode === 2);
    if (ratio !== -1) {
      const damage = Math.floor((caster.getAtkNum() * ratio) / 10000);
      heroReduceHp(duel, receiver, mode === 1 || mode === 2 ? damage : Math.ceil(damage * count));
    }
    return true;
  }
  return false;
}

/** Gives a buff several times. Views and events follow if the unit accepted it, with `isCertain` in any case. */
function giveCountedBuff(
  duel: DuelControl,
  caster: DuelHeroData,
  receiver: DuelHeroData,
  buffId: number,
  times: number,
  isCertain: boolean,
): void {
  let isGiven = isCertain;
  for (let i = 0; i < times; i++) {
    if (!receiver.isAddBuff(buffId)) continue;
    isGiven = true;
    receiver.updateBuffData(buffId, duel._allRoundTime, duel.isRoundHeroAtk(), caster);
  }
  if (!isGiven) return;
  addPvPBuffView(duel, receiver, buffId);
  updatePvpBuffViewByHero(duel, receiver);
  raiseBuffEvents(duel, receiver, buffId);
}

// ---- properties and buffs taken away --------------------------------------------------------------------------

function effKindPvpTheftProperty(
  duel: DuelControl,
  caster: DuelHeroData,
  target: DuelHeroData,
  [key, flat, ratio]: number[],
): void {
  if (caster._isDie || caster.getHp() <= 0) return;
  const value = target.property(key);
  const amount = Math.min((value * ratio) / 10000 + flat, (caster.getAtkNum() / 10000) * 20000);
  target.setPorperty(key, Math.max(value - amount, 0)); // the unit does not die, even at 0 hp
  if (key !== PKey.hp) {
    caster.setPorperty(key, caster.property(key) + amount);
    return;
  }
  caster.setHp(caster.getHp() + amount);
  if (amount === 0 || !duel.view) return;
  duel.view.addCureNum(caster, null, Math.ceil(amount));
  duel.view.addHurtNum(target, null, Math.ceil(amount));
  duel.updateBlood(caster);
  duel.updateBlood(target);
}

/** Removes up to three buffs; each heals the caster by a twentieth of its max hp. */
function effKindPvpClearThreeBuff(duel: DuelControl, caster: DuelHeroData, target: DuelHeroData): void {
  if (caster._isDie || caster.getHp() <= 0) return;
  const buffIds = target.getBuffAryByNumb(3);
  effKindPvpClearBuff(duel, target, buffIds);
  const amount = Math.ceil((caster.getMaxHp() / 10000) * 500) * buffIds.length;
  caster.setHp(caster.getHp() + amount);
  duel.updateBlood(caster);
  duel.view?.addCureNum(caster, caster, amount);
}

function effKindPvpClearOneBuffOrHurt(
  duel: DuelControl,
  caster: DuelHeroData,
  target: DuelHeroData,
  skillId: number,
  row: number[],
): void {
  const buffIds = target.getBuffAryByNumb(1);
  if (buffIds.length > 0) effKindPvpClearBuff(duel, target, buffIds);
  else heroOnlyInjuredByEffkindCallback(duel, caster, target, skillId, row);
}

/** The buffs stay on the target but have no effect until the action ends. */
export function effKindPvpIgnoreBuff(target: DuelHeroData, buffIds: readonly number[]): void {
  for (const buffId of buffIds) target.ignoreBuffData(buffId);
}

/** The properties are 0 until the action ends. */
function effKindPvpIgnoreProperty(target: DuelHeroData, keys: readonly number[]): void {
  for (const key of keys) target.ignoreProperty(key);
}

/** The caster's hits are critical until the action ends. */
function effKindPvpMustCritical(caster: DuelHeroData): void {
  caster.setIsWillCrit(true);
}

/** Whether the caster's hits can be dodged. */
function effKindPvpUnDodge(caster: DuelHeroData, isUnDodge: boolean): void {
  caster.setIsUnDodge(isUnDodge);
}

/** Ends the effects that last for one action. */
export function clearEffKind(duel: DuelControl, actor: DuelHeroData, opponent: DuelHeroData): void {
  if (duel._battleMode !== BattleMode.pvp) return;
  opponent.revertIgnoreBuffData();
  opponent.revertProperty();
  actor.setIsWillCrit(false);
  effKindPvpUnDodge(actor, false);
}

// ---- after every hit: bounce and steal ----------------------------------------------------------------------------

/** PvP bounce after a hit of `damage` before clamping. */
export function effKindPvpBeInjure(
  duel: DuelControl,
  struck: DuelHeroData,
  striker: DuelHeroData,
  damage: number,
): void {
  if (!duel.isPvp) return;
  const isRevived = isReviveByBuff(duel, struck); // draws in any case
  if (struck._isDie && !isRevived && !getIsRevive(duel._eventArray)) return;
  if (!duel.passes(struck.property(PKey.bounce), 'bounce')) return;
  const amount = Math.ceil((BOUNCE_SHARE * damage) / 100);
  if (amount > 0) duel.view?.addHurtNum(striker, struck, amount, false);
  const taken = Math.min(limitByLock(striker, absorbByShield(striker, amount)), striker.getHp());
  const hpLeft = hpAfter(striker, taken);
  if (taken > 0) {
    striker._roundHpNum += taken;
    struck._hurtHpNum += taken;
    playHeroHurtIconAnim(duel, striker);
    striker.setHp(hpLeft);
    showWound(duel, striker);
  }
  if (hpLeft <= 0) deathStep(duel, struck, striker);
}

/** PvP steal, right after the bounce. */
export function effKindPvpSuckBlood(
  duel: DuelControl,
  striker: DuelHeroData,
  _struck: DuelHeroData,
  damage: number,
): void {
  if (!duel.isPvp || striker._isDie || !duel.passes(striker.property(PKey.hematophagia), 'steal')) return;
  const amount = Math.ceil((BOUNCE_SHARE * damage) / 100);
  if (amount <= 0) return;
  duel.view?.addCureNum(striker, null, amount);
  striker.setHp(striker.getHp() + amount);
  duel.updateBlood(striker);
}

// ---- revival by a buff ------------------------------------------------------------------------------------------------

export function isReviveByBuff(duel: DuelControl, unit: DuelHeroData): boolean {
  return duel.isPvp && unit.getIsSpecSkill() && duel.passes(unit._pvpReviveProbability, 'revive');
}

export function reviveByBuff(duel: DuelControl, unit: DuelHeroData): void {
  if (!duel.isPvp || !unit.getIsSpecSkill()) return;
  effKindPvPSummonByBlood(duel, unit, [3, 0, unit._pvpReviveValue]);
}
