import { DuelGridX, DuelGridY, DuelType, GridXNums, GridYNums, ViewPortWidth } from '../defs/DuelEnums';
import { SkillRawData } from '../defs/SkillRawData';
import type { DuelHeroData } from '../unit/DuelHeroData';
import type { DuelControl } from './DuelControl';

/*
 * Finds the units in reach. The searches only read the battle. The order in which they find units, and which ones they
 * find twice, decide who is struck: replays depend on it.
 */

/** The side to strike, then the x and the y intervals of a band of rectangles. */
export type LineBand = [side: DuelType, xAry: number[][], yAry: number[][]];

/** This number of targets stands for the whole side. */
export const WHOLE_SIDE = 999;
/** Stands for the ranges without limit; wider than the field. */
const UNLIMITED_RANGE = 1280;
const LINE_HEIGHT = 1280;
/** Rows above and below its own that the normal attack reaches: from each row, all others */
const ROW_REACH = DuelGridY - 1;
const NOBODY: DuelHeroData[] = [];

export function getAllHeroLiveNum(duel: DuelControl, duelType: DuelType): number {
  const groups = duelType === DuelType.atkDuel ? duel._atkDuelHeroGroup : duel._defDuelHeroGroup;
  let count = 0;
  for (const group of groups) count += group._heroAry.length;
  return count;
}

// ---- normal attack --------------------------------------------------------------------------------

/**
 * The nearest and the farthest enemy in attack range, which may be the same unit; an empty list if there is none.
 * Callers must not change the list.
 *
 * Looks for the first cell with enemies, by column from the unit outward, then by row. Distance only matters inside
 * that cell.
 */
export function getCanAtkArray(duel: DuelControl, unit: DuelHeroData, duelType: DuelType): DuelHeroData[] {
  const columns = columnsInReach(duel, unit, duelType);
  if (columns === 0) return NOBODY;
  const left = lowestBit(columns);
  const right = highestBit(columns);
  const isAtk = duelType === DuelType.atkDuel;
  const near = firstCell(duel, unit, duelType, isAtk ? left : right);
  const far = left === right ? near : firstCell(duel, unit, duelType, isAtk ? right : left);
  return [getMinEnemyObj(unit, near)!, getMaxEnemyObj(unit, far)!];
}

/** Whether `getCanAtkArray` would find anybody. */
export function canAtkAnybody(duel: DuelControl, unit: DuelHeroData, duelType: DuelType): boolean {
  return columnsInReach(duel, unit, duelType) !== 0;
}

/** The columns, as bits, in which the normal attack reaches somebody: the unit's own and those before it. */
function columnsInReach(duel: DuelControl, unit: DuelHeroData, duelType: DuelType): number {
  const reach = unit._atkColumns;
  const from = columnOf(duel, unit);
  const columns =
    duelType === DuelType.atkDuel ? columnsBetween(from, from + reach) : columnsBetween(from - reach, from);
  const rows = duel.pools.taken[otherSide(duelType)];
  let taken = 0;
  const last = Math.min(unit._gridY + ROW_REACH, DuelGridY - 1);
  for (let y = Math.max(unit._gridY - ROW_REACH, 0); y <= last; y++) taken |= rows[y];
  return columns & taken;
}

/** The bits of the field's columns from the first to the last. */
function columnsBetween(first: number, last: number): number {
  if (last < 0) return 0;
  const upToLast = (2 << Math.min(last, DuelGridX - 1)) - 1;
  return first > 0 ? upToLast & (-1 << Math.min(first, DuelGridX)) : upToLast;
}

function lowestBit(bits: number): number {
  return highestBit(bits & -bits);
}

function highestBit(bits: number): number {
  return 31 - Math.clz32(bits);
}

/** The first cell of a column with enemies, from the unit's row outward, at first the one above. */
function firstCell(duel: DuelControl, unit: DuelHeroData, duelType: DuelType, x: number): DuelHeroData[] {
  const { grids, taken } = duel.pools;
  const rows = taken[otherSide(duelType)];
  for (let away = 0; away <= ROW_REACH; away++) {
    const above = unit._gridY + away;
    if (isTaken(rows, x, above)) return grids[above][x];
    const below = unit._gridY - away;
    if (isTaken(rows, x, below)) return grids[below][x];
  }
  return NOBODY;
}

function isTaken(rows: number[], x: number, y: number): boolean {
  return y >= 0 && y < DuelGridY && ((rows[y] >> x) & 1) === 1;
}

export function getMinEnemyObj(unit: DuelHeroData, cell: DuelHeroData[]): DuelHeroData | null {
  return pickEnemy(unit, cell, 1);
}

export function getMaxEnemyObj(unit: DuelHeroData, cell: DuelHeroData[]): DuelHeroData | null {
  return pickEnemy(unit, cell, -1);
}

/** The nearest enemy of a cell with order 1, the farthest with -1. An enemy at distance 0 gives way to the next one. */
function pickEnemy(unit: DuelHeroData, cell: DuelHeroData[], order: 1 | -1): DuelHeroData | null {
  if (cell.length === 1) return cell[0]._duelType === unit._duelType ? null : cell[0];
  let kept: DuelHeroData | null = null;
  let keptDistance = 0;
  for (const enemy of cell) {
    if (enemy._duelType === unit._duelType) continue;
    const distance = distanceOf(unit, enemy);
    if (keptDistance !== 0 && order * distance >= order * keptDistance) continue;
    kept = enemy;
    keptDistance = distance;
  }
  return kept;
}

function distanceOf(unit: DuelHeroData, other: DuelHeroData): number {
  const dx = other._pos[0] - unit._pos[0];
  const dy = other._pos[1] - unit._pos[1];
  return Math.sqrt(dx * dx + dy * dy);
}

// ---- searches by cell -------------------------------------------------------------------------------

/** Appends the unit's enemies in a cell, or its mates without the unit itself, until `count` are found. */
function SetEnemyObjAry(
  unit: DuelHeroData,
  cell: DuelHeroData[],
  found: DuelHeroData[],
  count: number,
  isEnemy = true,
): void {
  for (const other of cell) {
    if (found.length >= count) return;
    const isOwnSide = other._duelType === unit._duelType;
    if (isEnemy ? !isOwnSide : isOwnSide && other._eid !== unit._eid) found.push(other);
  }
}

/** Up to `count` enemies in range of the unit's current skill, the farthest column first. */
export function getCanAtkRearArray(
  duel: DuelControl,
  unit: DuelHeroData,
  duelType: DuelType,
  count: number,
): DuelHeroData[] {
  const from = columnOf(duel, unit);
  const ahead = duelType === DuelType.atkDuel ? 1 : -1;
  const enough = Math.min(count, getAllHeroLiveNum(duel, otherSide(duelType)));
  const found: DuelHeroData[] = [];
  for (let columns = reachOf(unit._skillId); columns >= 0; columns--) {
    if (searchColumn(duel, unit, from + ahead * columns, found, count, enough, false)) break;
  }
  return found;
}

/** Up to `count` enemies in range of the skill, the nearest column first. Those in the unit's own row count twice. */
export function getSkillCanAtkArray(
  duel: DuelControl,
  unit: DuelHeroData,
  skillId: number,
  count: number,
): DuelHeroData[] {
  const from = columnOf(duel, unit);
  const ahead = unit._duelType === DuelType.atkDuel ? 1 : -1;
  const enough = Math.min(count, getAllHeroLiveNum(duel, otherSide(unit._duelType)));
  const reach = reachOf(skillId);
  const found: DuelHeroData[] = [];
  for (let columns = 0; columns <= reach; columns++) {
    if (searchColumn(duel, unit, from + ahead * columns, found, count, enough, true)) break;
  }
  return found;
}

/**
 * A unit's column. Fallen units stand outside the field, where the attackers come from: their last casts still search
 * from there.
 */
function columnOf(duel: DuelControl, { _gridX }: DuelHeroData): number {
  return _gridX < 0 && duel._fightTurn ? DuelGridX : _gridX;
}

/** Searches a column from the unit's row outward; returns true when enough are found. */
function searchColumn(
  duel: DuelControl,
  unit: DuelHeroData,
  x: number,
  found: DuelHeroData[],
  count: number,
  enough: number,
  isOwnRowTwice: boolean,
): boolean {
  if (x < 0 || x >= DuelGridX) return false;
  for (let rows = 0; rows < DuelGridY; rows++) {
    if (searchCell(duel, unit, x, unit._gridY + rows, found, count, enough, true)) return true;
    if (rows === 0 && !isOwnRowTwice) continue;
    if (searchCell(duel, unit, x, unit._gridY - rows, found, count, enough, true)) return true;
  }
  return false;
}

/** Appends the units of a cell; returns true when enough are found. */
function searchCell(
  duel: DuelControl,
  unit: DuelHeroData,
  x: number,
  y: number,
  found: DuelHeroData[],
  count: number,
  enough: number,
  isEnemy: boolean,
): boolean {
  if (x < 0 || x >= DuelGridX || y < 0 || y >= DuelGridY) return false;
  const cell = duel.pools.grids[y]?.[x];
  if (!cell || cell.length === 0) return false;
  SetEnemyObjAry(unit, cell, found, count, isEnemy);
  return found.length >= enough;
}

/** Up to `count` mates around a struck unit. Those in the next columns of its own row may count twice. */
export function getSputterCanAtkArray(
  duel: DuelControl,
  struck: DuelHeroData,
  skillId: number,
  count: number,
): DuelHeroData[] {
  const range = rangeOf(skillId);
  const steps = Math.ceil(range / GridXNums);
  const mates = getAllHeroLiveNum(duel, struck._duelType) - (struck._isDie ? 0 : 1);
  const enough = Math.min(count, mates);
  const found: DuelHeroData[] = [];
  for (let columns = 0; columns < steps && found.length < count; columns++) {
    const rows = Math.ceil(Math.sqrt(range * range - columns * columns) / GridYNums);
    searchAround(duel, struck, columns, rows, found, count, enough);
  }
  return found;
}

/** Searches both sides of a unit at a distance of `columns`, from its row outward, first to the attackers' left. */
function searchAround(
  duel: DuelControl,
  struck: DuelHeroData,
  columns: number,
  rows: number,
  found: DuelHeroData[],
  count: number,
  enough: number,
): void {
  const from = columnOf(duel, struck);
  const left = from - duel.direction * columns;
  const right = from + duel.direction * columns;
  for (let row = 0; row <= rows; row++) {
    const up = struck._gridY + row;
    const down = struck._gridY - row;
    if (searchCell(duel, struck, left, up, found, count, enough, false)) return;
    if (right !== left && searchCell(duel, struck, right, up, found, count, enough, false)) return;
    if (down !== up && searchCell(duel, struck, left, down, found, count, enough, false)) return;
    if (right !== left && searchCell(duel, struck, right, down, found, count, enough, false)) return;
  }
}

/**
 * `getSkillCanAtkArray` for the unit's current skill; for a skill that strikes the whole side, the side's live list
 * itself
 */
export function getSkillAtkArray(duel: DuelControl, unit: DuelHeroData, count: number): DuelHeroData[] {
  if (count === WHOLE_SIDE) return duel.enemyList(unit);
  return getSkillCanAtkArray(duel, unit, unit._skillId, count);
}

/** `getCanAtkRearArray`; for a skill that strikes the whole side, the side's live list itself */
export function getAtkRearSkillArray(
  duel: DuelControl,
  unit: DuelHeroData,
  _target: DuelHeroData,
  count: number,
): DuelHeroData[] {
  if (count === WHOLE_SIDE) return duel.enemyList(unit);
  return getCanAtkRearArray(duel, unit, unit._duelType, count);
}

function rangeOf(skillId: number): number {
  const range = SkillRawData.getSkillData(skillId)?.skillData.g ?? 0;
  return range === -1 || range === 9999 || range === 99999 ? UNLIMITED_RANGE : range;
}

/** The columns that a skill reaches. */
function reachOf(skillId: number): number {
  return Math.floor(rangeOf(skillId) / GridXNums);
}

function otherSide(duelType: DuelType): DuelType {
  return duelType === DuelType.atkDuel ? DuelType.defDuel : DuelType.atkDuel;
}

// ---- searches by position ---------------------------------------------------------------------------

/** The band of `width` field units from the unit through its target; `getObjByPoint` finds the units inside. */
export function getLineSkillArray(
  duel: DuelControl,
  unit: DuelHeroData,
  target: DuelHeroData,
  width: number,
): LineBand {
  const side = otherSide(unit._duelType);
  if (!(width > 0)) return [side, [], []]; // a band without width strikes nobody
  const x = duel.direction * unit._pos[0];
  const targetX = duel.direction * target._pos[0];
  const y = unit._pos[1];
  const targetY = target._pos[1];
  if (y === targetY) {
    const xs = x <= targetX ? [x, ViewPortWidth] : [0, x];
    return [side, turnAll(duel, [xs]), [[y - width / 2, y + width / 2]]];
  }
  const slope = (x - targetX) / (y - targetY);
  const isFirstSide = unit._duelType === duel.inOrder(DuelType.atkDuel, DuelType.defDuel)[0];
  const shape = isFirstSide ? atkBand(x, y, slope, width) : defBand(x, y, slope, width);
  const count = Math.ceil(shape.length / width) + 1;
  return [side, turnAll(duel, intervals(x, width, count, shape.x)), intervals(y, width, count, shape.y)];
}

/** Converts intervals of x to those of a turned fight. */
function turnAll(duel: DuelControl, intervalsOfX: number[][]): number[][] {
  return duel._fightTurn ? intervalsOfX.map(([from, to]) => [-to, -from]) : intervalsOfX;
}

/** The rectangles along one axis: the first lies behind or ahead of the unit, each next one a step further. */
interface BandAxis {
  isBehind: boolean;
  step: number;
}

interface Band {
  /** How far the band goes. */
  length: number;
  x: BandAxis;
  y: BandAxis;
}

function atkBand(x: number, y: number, slope: number, width: number): Band {
  if (slope >= 1) return band(x, true, -width, true, -(width / slope));
  if (slope >= 0) return band(y, true, -(slope * width), true, -width);
  if (slope > -1) return band(y, true, -(slope * width), false, -width);
  return band(ViewPortWidth - x, true, width, false, width / slope);
}

function defBand(x: number, y: number, slope: number, width: number): Band {
  if (slope >= 1) return band(ViewPortWidth - x, false, width, false, width / slope);
  if (slope >= 0) return band(LINE_HEIGHT - y, false, slope * width, false, width);
  if (slope > -1) return band(LINE_HEIGHT - y, false, slope * width, true, width);
  return band(x, false, -width, true, -(width / slope));
}

function band(length: number, isXBehind: boolean, stepX: number, isYBehind: boolean, stepY: number): Band {
  return { length, x: { isBehind: isXBehind, step: stepX }, y: { isBehind: isYBehind, step: stepY } };
}

function intervals(start: number, width: number, count: number, { isBehind, step }: BandAxis): number[][] {
  const found: number[][] = [];
  const from = isBehind ? start - width : start;
  const to = isBehind ? start : start + width;
  for (let j = 0; j < count; j++) found.push([from + j * step, to + j * step]);
  return found;
}

/** The side's live units inside any of the rectangles. */
export function getObjByPoint(
  duel: DuelControl,
  duelType: DuelType,
  xAry: number[][],
  yAry: number[][],
): DuelHeroData[] {
  const units = duelType === DuelType.atkDuel ? duel._atkDuelHeroAry : duel._defDuelHeroAry;
  return units.filter(({ _pos: [x, y] }) => xAry.some((xs, j) => isWithin(x, xs) && isWithin(y, yAry[j])));
}

function isWithin(value: number, [from, to]: number[]): boolean {
  return value >= from && value <= to;
}

/** Enemies in the strip of `width` to the left and right of the target, however far up or down. */
export function gethorizontalSkillArray(
  duel: DuelControl,
  unit: DuelHeroData,
  target: DuelHeroData,
  width: number,
): DuelHeroData[] {
  const x = target._pos[0];
  return duel.enemyList(unit).filter((enemy) => isWithin(enemy._pos[0], [x - width, x + width]));
}

export function getcircleSkillArray(
  duel: DuelControl,
  unit: DuelHeroData,
  target: DuelHeroData,
  radius: number,
): DuelHeroData[] {
  return duel.enemyList(unit).filter((enemy) => distanceOf(target, enemy) <= radius);
}

/** The units whose heroes attack in the given way (`AtkType`). */
export function getHeroListByProfession(units: DuelHeroData[], atkType: number): DuelHeroData[] {
  return units.filter((unit) => unit._heroSkillData.atkType === atkType);
}
