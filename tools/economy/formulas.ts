import { HOUR_S } from '../../src/base/durations';
import type { PassId } from '../../src/base/tables';
import { IDLE_STEP } from '../../src/features/campaign/rules/idleTime';
import { campaign, CHAPTERS_A_TIER, type Curve, idle, level, role } from './numbers';

/* Formulas based on the numbers of the economy. The content's tables and the simulated players share them. */

export const power = (growth: number, times: number) => growth ** times;

/** The value at a step between two steps of a curve. It grows by the same percentage with each step. */
export function between(list: Curve, step: number): number {
  const after = list.findIndex(([from]) => from > step);
  if (after < 0) return list.at(-1)![1];
  const [[from, low], [to, high]] = [list[after - 1], list[after]];
  return low * (high / low) ** ((step - from) / (to - from));
}

/**
 * The strength of all enemies of a pass together, in common heroes per place on the board. It continues to rise after
 * the last pass.
 */
export function strengthAt(step: number): number {
  const [last] = campaign.strength.at(-1)!;
  return between(campaign.strength, step) * power(campaign.beyond, Math.max(0, step - last));
}

/** The level of the enemies at this step. An average player's heroes have the same level when he gets there. */
export const enemyLevel = (step: number): number =>
  Math.round(Math.min(...campaign.enemyLevels.map(([first, aPass]) => first + aPass * step)));

export const passOf = (step: number): PassId =>
  (Math.floor(step / campaign.passes) + 1) * 100 + (step % campaign.passes) + 1;
export const stepOf = (pass: PassId) => (Math.floor(pass / 100) - 1) * campaign.passes + (pass % 100) - 1;

/** The step of the campaign's last pass. */
export const LAST_STEP = campaign.chapters * campaign.passes - 1;

/** How often idle heroes earn something in an hour. */
export const PERIODS_AN_HOUR = HOUR_S / IDLE_STEP;
/** The coins, and the same amount of hero experience, from an hour of idle time after this pass. */
export const idleHour = (step: number) => Math.round(idle.first * power(idle.growth, step)) * PERIODS_AN_HOUR;
/** Rounds to two significant digits, for prices. */
export function short(value: number): number {
  if (value <= 0) return 0;
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(value)) - 1);
  return Math.round(value / unit) * unit;
}
export const passExp = (step: number) => role.pass[0] + role.pass[1] * step;
/** The player level that a pass requires. */
export const roleLimit = (step: number) => Math.floor(between(role.limit, step));
export const roleCost = (lv: number) => short(role.cost * lv * lv);
export const levelCost = (lv: number) => short(level.first * power(level.growth, lv - 1));

/** The tier of the equipment that players find after this many passes. */
export const dropTier = (step: number) => Math.ceil(Math.max(1, step) / campaign.passes / CHAPTERS_A_TIER);

/** The factor by which a unit is stronger than one of the grade below: health times 2.8, damage times 1.4. */
export const EACH_GRADE = 1.98;
/** From this grade on, a unit collects power for its best skill, which makes it stronger by the factor below. */
const MASTER = 4;
const MASTER_COUNTS = 1.5;
/** The strength of a unit in a fight, in units of the first grade of the same hero. */
export const gradeWeight = (grade: number): number =>
  EACH_GRADE ** (grade - 1) * (grade >= MASTER ? MASTER_COUNTS : 1);
