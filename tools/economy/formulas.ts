import type { PassId } from '../../src/base/tables';
import { campaign, CHAPTERS_A_TIER, type Curve, idle, level, role } from './numbers';

/*
 * What follows from the numbers: the content's tables and the players of the model share it.
 */

export const power = (growth: number, times: number) => growth ** times;

/** What a value of a list of steps is in between: it grows by the same share at every step. */
export function between(list: Curve, step: number): number {
  const after = list.findIndex(([from]) => from > step);
  if (after < 0) return list.at(-1)![1];
  const [[from, low], [to, high]] = [list[after - 1], list[after]];
  return low * (high / low) ** ((step - from) / (to - from));
}

/** What enemies are worth together, in common heroes a place on the board. Behind the last pass it rises on. */
export function strengthAt(step: number): number {
  const [last] = campaign.strength.at(-1)!;
  return between(campaign.strength, step) * power(campaign.beyond, Math.max(0, step - last));
}

export const passOf = (step: number): PassId =>
  (Math.floor(step / campaign.passes) + 1) * 100 + (step % campaign.passes) + 1;
export const stepOf = (pass: PassId) => (Math.floor(pass / 100) - 1) * campaign.passes + (pass % 100) - 1;

/** Coins, and as much hero experience, an hour after a pass. */
export const idleHour = (step: number) => Math.round(idle.first * power(idle.growth, step)) * 360;
/** Two digits are enough for a price. */
export function short(value: number): number {
  if (value <= 0) return 0;
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(value)) - 1);
  return Math.round(value / unit) * unit;
}
export const passExp = (step: number) => role.pass[0] + role.pass[1] * step;
/** The player's level that a pass asks for. */
export const roleLimit = (step: number) => Math.floor(between(role.limit, step));
export const roleCost = (lv: number) => short(role.cost * lv * lv);
export const levelCost = (lv: number) => short(level.first * power(level.growth, lv - 1));

/** The tier of the equipment that drops after so many passes. */
export const dropTier = (step: number) => Math.ceil(Math.max(1, step) / campaign.passes / CHAPTERS_A_TIER);

/** How much more a unit weighs in a fight than one of the grade below: health times 2.8, damage times 1.4. */
export const EACH_GRADE = 1.98;
/** From this grade on a unit gathers power for its best skill. */
const MASTER = 4;
const MASTER_COUNTS = 1.5;
/** How much a unit weighs in a fight, in units of its hero's first grade. */
export const gradeWeight = (grade: number): number =>
  EACH_GRADE ** (grade - 1) * (grade >= MASTER ? MASTER_COUNTS : 1);
