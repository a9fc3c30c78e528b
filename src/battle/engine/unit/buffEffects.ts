/*
 * Turns a buff's table row into changes of its unit's fields, and back. `applyBuff` and `undoBuff`
 * branch on the row's `effKind1` and mirror each other; kinds without a case of their own go to
 * `setFlag`, which ignores those it does not know. State lives in the unit, so some effects
 * overlap: control and blocked skills are settled by looking through the buffs that are still
 * active. An ending buff must therefore be out of the unit's list, or suspended, before `undoBuff`
 * runs, or it would count as its own successor.
 */
import { PKey } from '../../../base/PKey';
import { DuelDataMgr } from '../defs/DuelDataMgr';
import { ActionName, BuffEffKind, BuffType, EffProperty } from '../defs/DuelEnums';
import type { BuffRow } from '../defs/rows';
import type { BuffData } from './BuffData';
import type { DuelHeroData } from './DuelHeroData';

/* What each kind of buff does to its unit when it begins and when it ends. Kinds that act over time do nothing here. */

/** First values of a control buff: full control, or basic attacks only. */
const FULL_CONTROL = 100;
const FULL_CONTROL_2 = 102;
const NORMAL_ATTACK_ONLY = 101;
/** A skill slot that a buff blocks. */
const BLOCKED = -2;

/**
 * For these kinds `undoBuff` takes back the share of one copy, so calls of `applyBuff` and
 * `undoBuff` must balance. An extra undo leaves the sum or count too low until the buff is applied
 * again.
 */
const SUMMED_KINDS: ReadonlySet<BuffEffKind> = new Set([
  BuffEffKind.property,
  BuffEffKind.pvpProperty,
  BuffEffKind.pvpSoulNumber,
  BuffEffKind.pvpResistCritDamage,
  BuffEffKind.pvpBlood,
  BuffEffKind.pvpFire,
  BuffEffKind.pvpSuckBloodNumber,
]);

/**
 * Looks at the values and not at the kind, and needs both: 100 and 102 is full control, 100 alone
 * is not.
 */
export function isFullControl(row: BuffRow): boolean {
  const values = row.effValue1;
  return values[0] === FULL_CONTROL && values[1] === FULL_CONTROL_2;
}

function isNormalAttackOnly(row: BuffRow): boolean {
  return row.effValue1[0] === NORMAL_ATTACK_ONLY;
}

export function isHelpful(type: BuffType): boolean {
  return (
    type === BuffType.normalBuff ||
    type === BuffType.atkBuff ||
    type === BuffType.defBuff ||
    type === BuffType.otherBuff
  );
}

/**
 * Any type that is neither neutral nor one of the four helpful ones is harmful, so a newly added
 * type counts as harmful until `isHelpful` lists it.
 */
export function isHarmful(type: BuffType): boolean {
  return type !== BuffType.neutral && !isHelpful(type);
}

/** Whether a kind changes a sum of the unit; the others switch a state on and off. */
export function isSummed(kind: BuffEffKind): boolean {
  return SUMMED_KINDS.has(kind);
}

/** Lets a buff's effect begin; false when the unit refuses it. */
export function applyBuff(unit: DuelHeroData, row: BuffRow, giver: DuelHeroData | null): boolean {
  const values = row.effValue1;
  switch (row.effKind1) {
    case BuffEffKind.property:
    case BuffEffKind.pvpProperty:
      unit.propertyChange(values, true);
      break;
    case BuffEffKind.control:
      if (isFullControl(row)) {
        // Immunity skips the seizure but not the buff: the result is still true, since false is
        // kept for the four afflictions below.
        if (!unit._controlLimmunity) seize(unit);
      } else if (isNormalAttackOnly(row)) unit._NormalAtk = true;
      break;
    case BuffEffKind.pvpControl:
      if (!unit.isInPvPcontrolLimmunity(BuffEffKind.pvpControl)) seize(unit);
      break;
    case BuffEffKind.curecoefficient:
    case BuffEffKind.pvpCurecoefficient:
      // Table values are ten-thousandths: 5000 gives a factor of 0.5. The factor is replaced, not
      // multiplied with the one before, and `undoBuff` puts back the neutral 1.
      unit._cureCoefficient = values[0] / 10000;
      break;
    case BuffEffKind.controlcoefficient:
    case BuffEffKind.pvpControlcoefficient:
      unit._controlCoefficient = values[0] / 10000;
      break;
    case BuffEffKind.pvpControlimmunity:
      unit._pvpcontrolLimmunity.push(...values);
      break;
    case BuffEffKind.skilladd:
    case BuffEffKind.pvpSkilladd:
      unit._skillAdd = values[0] / 10000;
      break;
    case BuffEffKind.swordresister:
    case BuffEffKind.pvpSwordresister:
      unit._swordCoefficient = values[0] / 10000;
      break;
    case BuffEffKind.bowresister:
    case BuffEffKind.pvpBowresister:
      unit._bowCoefficient = values[0] / 10000;
      break;
    case BuffEffKind.pvpDodgeBySk:
      // The value is the second entry of the row; -1 stands for no such buff, as `undoBuff` sets
      // it.
      unit._dodgeBySk = values[1];
      break;
    case BuffEffKind.pvpSoulNumber:
      unit._pvpSoulNumber++;
      // The count and the list of buff ids change together here and in `undoBuff`.
      unit._pvpSoulAry.push(row.buffId);
      break;
    case BuffEffKind.pvpVampireBuff:
      // A buff without a giver leaves an earlier one in place.
      if (giver) unit._vampireBuffObj = giver;
      break;
    case BuffEffKind.pvpImmunityDebuff:
      // Copied, so that a change to the unit's list cannot reach the table row, which other units
      // share.
      unit._pvpImmunityDebuff = values.slice();
      break;
    case BuffEffKind.pvpResistCritDamage:
      unit._pvpResistCritDamage += critResistance(unit, values);
      break;
    case BuffEffKind.pvpIgnoreBuffBySelfBuff:
      unit._ignoreBuffAryBy4023 = values.slice();
      break;
    case BuffEffKind.pvpPursue:
      unit._pvpPursueProbability = values[0];
      unit._pvpPursueValue = values[1];
      break;
    case BuffEffKind.pvpSummonBuff:
      unit._pvpReviveProbability = values[0];
      unit._pvpReviveValue = values[1];
      break;
    case BuffEffKind.pvpLockHpShield:
      // A share of the maximum health plus a fixed amount: with 2000 health and values 50 and 1000
      // in second and third place, 2000 * 1000 / 10000 + 50 = 250. Without a shield the field is
      // -1.
      unit._pvpLockHpShield = (unit.getMaxHp() * values[2]) / 10000 + values[1];
      break;
    case BuffEffKind.pvpBlood:
    case BuffEffKind.pvpFire:
    case BuffEffKind.pvpForceSkill:
    case BuffEffKind.pvpStopPower:
      // immunity to bleeding covers all four
      if (unit.isInPvPcontrolLimmunity(BuffEffKind.pvpBlood)) return false;
      afflict(unit, row);
      break;
    case BuffEffKind.pvpSuckBloodNumber:
      unit._pvpSuckBloodNumber++;
      break;
    default:
      // A kind that `setFlag` does not know changes nothing here, yet the buff is accepted.
      setFlag(unit, row.effKind1, true);
  }
  return true;
}

/** Lets a buff's effect end. The buff itself has left the unit's list or is suspended. */
export function undoBuff(unit: DuelHeroData, row: BuffRow): void {
  const values = row.effValue1;
  switch (row.effKind1) {
    case BuffEffKind.property:
    case BuffEffKind.pvpProperty:
      return unit.propertyChange(values, false);
    case BuffEffKind.control:
    case BuffEffKind.pvpControl:
      // Other buffs may still hold the unit, so control is not simply switched off.
      return release(unit, row);
    case BuffEffKind.curecoefficient:
    case BuffEffKind.pvpCurecoefficient:
      unit._cureCoefficient = 1;
      return;
    case BuffEffKind.controlcoefficient:
    case BuffEffKind.pvpControlcoefficient:
      unit._controlCoefficient = 1;
      return;
    case BuffEffKind.pvpControlimmunity:
      return endImmunity(unit._pvpcontrolLimmunity, values);
    case BuffEffKind.skilladd:
    case BuffEffKind.pvpSkilladd:
      unit._skillAdd = 1;
      return;
    case BuffEffKind.swordresister:
    case BuffEffKind.pvpSwordresister:
      unit._swordCoefficient = 1;
      return;
    case BuffEffKind.bowresister:
    case BuffEffKind.pvpBowresister:
      unit._bowCoefficient = 1;
      return;
    case BuffEffKind.pvpDodgeBySk:
      unit._dodgeBySk = -1;
      return;
    case BuffEffKind.pvpSoulNumber: {
      unit._pvpSoulNumber--;
      const index = unit._pvpSoulAry.indexOf(row.buffId);
      // Removes one entry, so further copies of the same buff keep theirs. Without the check, an
      // index of -1 would make `splice` remove the last entry, which belongs to another buff.
      if (index > -1) unit._pvpSoulAry.splice(index, 1);
      return;
    }
    case BuffEffKind.pvpImmunityDebuff:
      unit._pvpImmunityDebuff = [];
      return;
    case BuffEffKind.pvpResistCritDamage:
      unit._pvpResistCritDamage -= critResistance(unit, values);
      return;
    case BuffEffKind.pvpIgnoreBuffBySelfBuff:
      unit._ignoreBuffAryBy4023 = [];
      return;
    case BuffEffKind.pvpPursue:
      unit._pvpPursueProbability = 0;
      unit._pvpPursueValue = 0;
      return;
    case BuffEffKind.pvpSummonBuff:
      unit._pvpReviveProbability = 0;
      unit._pvpReviveValue = 0;
      return;
    case BuffEffKind.pvpLockHpShield:
      unit._pvpLockHpShield = -1;
      return;
    case BuffEffKind.pvpBlood:
      unit._pvpBloodNum--;
      // Each stack of bleeding stops cures, so they are allowed again when the count returns to 0
      // and not before.
      if (unit._pvpBloodNum === 0) unit._isStopCure = false;
      return;
    case BuffEffKind.pvpFire:
      unit._pvpFireNum--;
      return;
    case BuffEffKind.pvpForceSkill:
      return freeSkills(unit);
    case BuffEffKind.pvpStopPower:
      unit._pvpStopPower = false;
      return;
    case BuffEffKind.pvpSuckBloodNumber:
      unit._pvpSuckBloodNumber--;
      return;
    default:
      setFlag(unit, row.effKind1, false);
  }
}

/** The kinds that only switch something on and off. */
function setFlag(unit: DuelHeroData, kind: BuffEffKind, isOn: boolean): void {
  switch (kind) {
    case BuffEffKind.beishui:
    case BuffEffKind.pvpBeishui:
      unit._isBeishui = isOn;
      return;
    case BuffEffKind.fankui:
    case BuffEffKind.pvpFankui:
      unit._isFanKui = isOn;
      return;
    // These kinds share their field with bleeding, which sets it in `afflict`.
    case BuffEffKind.stopcure:
    case BuffEffKind.pvpStopcure:
    case BuffEffKind.pvpStopcure2:
      unit._isStopCure = isOn;
      return;
    case BuffEffKind.wudi:
    case BuffEffKind.pvpWudi:
      unit._isWuDi = isOn;
      return;
    // Plain immunity to control is a single switch. Its PvP counterpart is the list of kinds that
    // `applyBuff` fills.
    case BuffEffKind.controlimmunity:
      unit._controlLimmunity = isOn;
      return;
    case BuffEffKind.hurtPercentageImmunity:
    case BuffEffKind.pvpHurtPercentageImmunity:
      unit._hurtPercentageImmunity = isOn;
      return;
    case BuffEffKind.stopSummon:
    case BuffEffKind.pvpStopSummon:
      unit._stopSummon = isOn;
      return;
    case BuffEffKind.pvpStopUseArtskill:
      unit._pvpStopUseArtskill = isOn;
  }
}

/**
 * Reached after the check for immunity in `applyBuff`, and just for the four kinds handled here.
 */
function afflict(unit: DuelHeroData, row: BuffRow): void {
  switch (row.effKind1) {
    case BuffEffKind.pvpBlood:
      // Who caused the bleeding comes from the unit's own note, not from the giver passed to
      // `applyBuff`; the note must be set before the buff is given. A later stack replaces the
      // earlier culprit.
      unit._pvpBloodObj = unit.getHurtBuffObj();
      unit._pvpBloodNum++;
      // The count can be 0 here, because `undoBuff` does not stop at 0: a stack undone twice goes
      // from 1 to 0 to -1, and applying it again gives 0. Cures must then stay allowed.
      if (unit._pvpBloodNum > 0) unit._isStopCure = true;
      return;
    case BuffEffKind.pvpFire:
      unit._pvpFireObj = unit.getHurtBuffObj();
      unit._pvpFireNum++;
      return;
    case BuffEffKind.pvpForceSkill:
      return blockSkills(unit, row.effValue1[0]);
    case BuffEffKind.pvpStopPower:
      unit._pvpStopPower = true;
  }
}

function seize(unit: DuelHeroData): void {
  unit._isControl = true;
  unit.playSkelAnim(0, ActionName.stand, true);
}

/** Frees the unit unless another buff holds it. Only the plain control kind counts as another. */
function release(unit: DuelHeroData, row: BuffRow): void {
  // The PvP kind is tested besides the values because it seizes a unit whatever its values are,
  // and must free it in the same way.
  if (isFullControl(row) || row.effKind1 === BuffEffKind.pvpControl) {
    if (hasControlBuff(unit, isFullControl)) return;
    unit._isControl = false;
    unit._isPlayStand = true;
    unit.playSkelAnim(0, ActionName.run, true);
    // the lesser control may have ended while the full one kept it active
    if (!hasControlBuff(unit, isNormalAttackOnly)) unit._NormalAtk = false;
  } else if (isNormalAttackOnly(row)) {
    // While full control lasts, the restriction to basic attacks stays on even though its own buff
    // has ended; the release of the full control then clears it.
    if (!hasControlBuff(unit, (other) => other.effValue1[0] === FULL_CONTROL)) unit._NormalAtk = false;
  }
}

function hasControlBuff(unit: DuelHeroData, test: (row: BuffRow) => boolean): boolean {
  return activeBuffs(unit, BuffEffKind.control).some((buff) => test(buff._heroBuffData));
}

/** The unit's buffs of a kind that are not suspended. */
function activeBuffs(unit: DuelHeroData, kind: BuffEffKind): BuffData[] {
  return unit._heroBuffArray.filter(
    (buff) => buff._heroBuffData.effKind1 === kind && !unit._ignoreBuffAry.includes(buff._buffId),
  );
}

/** An equal entry right behind a removed one stays: replays depend on it. */
function endImmunity(kinds: number[], values: number[]): void {
  // With the kinds 7, 7, 9 and the single value 7, the first 7 is removed, the second moves to
  // index 0 and the loop goes on at index 1, leaving 7, 9. Each value makes a pass of its own, so
  // the values 7, 7 remove both.
  for (const value of values) {
    for (let i = 0; i < kinds.length; i++) if (kinds[i] === value) kinds.splice(i, 1);
  }
}

function critResistance(unit: DuelHeroData, values: number[]): number {
  // A row for another property contributes nothing, both when it is added and when it is
  // subtracted.
  if (values[0] !== EffProperty.realInjuried) return 0;
  // With a damage of 2000 and values 30 and 500 in second and third place: 2000 / 10000 * 500 + 30
  // = 130.
  return (unit.property(PKey.damage) / 10000) * values[2] + values[1];
}

function blockSkills(unit: DuelHeroData, sk: number): void {
  // Only the first block saves the list, so the saved one is free of blocked slots however many
  // buffs follow.
  if (unit._pvpForceSkill.length === 0) unit._pvpForceSkill = unit._skillIdAry;
  // `map` builds a new array and thereby leaves the saved one untouched. An id without a skill
  // row, such as an empty slot of -1, stays as it is.
  unit._skillIdAry = unit._skillIdAry.map((id) => (DuelDataMgr.SkillRef?.get(id)?.sk === sk ? BLOCKED : id));
}

/** Restores the unit's skills, except those that another buff blocks. */
function freeSkills(unit: DuelHeroData): void {
  if (unit._pvpForceSkill.length === 0) return;
  unit._skillIdAry = unit._pvpForceSkill;
  // Emptied before the loop so that the first buff that still blocks saves the full list again. If
  // none is left, the empty list marks the unit as unblocked.
  unit._pvpForceSkill = [];
  for (const { _heroBuffData: row } of activeBuffs(unit, BuffEffKind.pvpForceSkill)) {
    blockSkills(unit, row.effValue1[0]);
  }
}
