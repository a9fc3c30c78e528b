import { removeHeroInGridId } from './organEffects';
import { updateXSkillMove } from './stages';
import { getStuntRow } from './tables';
import type { XControl } from './XControl';
import { GridRoundTyep, RandomType, RunSkillEventType, XSKillTYPE, XSKillUSEOBJTYPE } from './XDefine';
import type { SkillEvent, SkillWork } from './XDefine';
import type { XHero } from './XHero';
import { getPosGridIds, isNormalHero } from './XToolSearchGrid';

/** Returned by `updateXSkillMove` for a mark that left the board at the top. */
const LEFT_BOARD = -2;

/** A mark to put on the piece of a cell; a climbing mark has a third entry. */
export type SkillPlacement = [gridId: number, skillId: number, climbing?: 0];

/** The buffs that a board skill gives. */
export function getSkillBuffer(skillId: number): number[] {
  return getStuntRow(skillId)?.buffer ?? [];
}

// ---------------------------------------------------------------- set-up

/** Chooses the pieces that start with a mark and stores the skills that act later. Shortens `candidates`. */
export function getInitSkillData(board: XControl, candidates: number[]): SkillPlacement[] {
  return board.xskillData.flatMap((skillId) => initSkill(board, candidates, skillId));
}

function initSkill(board: XControl, candidates: number[], skillId: number): SkillPlacement[] {
  const row = getStuntRow(skillId);
  const parameter: number[] = row?.parameter ?? [];
  switch (row?.type) {
    case XSKillTYPE.one:
      return initClimbingMark(board, candidates, skillId, parameter[0] ?? 0);
    case XSKillTYPE.two: {
      const [waitNum, genNum, useNum] = parameter;
      const custom = { waitNum, genNum, useNum, runWaitNum: 0, runUseNum: useNum };
      addActiveSkill(board, skillId, XSKillUSEOBJTYPE.none, { type: XSKillTYPE.two, custom });
      return [];
    }
    case XSKillTYPE.three: {
      const custom = { show: parameter[0], clearNum: 0 };
      addActiveSkill(board, skillId, XSKillUSEOBJTYPE.all, { type: XSKillTYPE.three, custom });
      const gridIds = drawGridIds(board, candidates, parameter[0]);
      return gridIds.map((gridId) => [gridId, skillId]);
    }
    default:
      return [];
  }
}

/** Places a climbing mark. A mark due only after `step` moves takes a random number now, too. */
function initClimbingMark(
  board: XControl,
  candidates: number[],
  skillId: number,
  step: number,
): SkillPlacement[] {
  const gridId = getRandomGridId(board, candidates, true);
  if (step === 0) return gridId === undefined ? [] : [[gridId, skillId, 0]];
  addActiveSkill(board, skillId, XSKillUSEOBJTYPE.ememy, { type: XSKillTYPE.one, custom: { step } });
  return [];
}

function addActiveSkill(
  board: XControl,
  skillId: number,
  useObjType: XSKillUSEOBJTYPE,
  work: SkillWork,
): void {
  board.logicData.runXskillArray.push({ ...work, skillId, bufferId: getSkillBuffer(skillId), useObjType });
}

// ---------------------------------------------------------------- random cells

/** Picks a random cell and shortens the list. An empty list gives undefined, but still takes a random number. */
export function getRandomGridId(board: XControl, gridIds: number[], bottom = false): number | undefined {
  const draw = board.getRandomSeed(RandomType.xSkill);
  if (!bottom) return gridIds.splice(draw % gridIds.length, 1)[0];
  const bottoms = getRandomBottomGridId(board, gridIds);
  if (bottoms.length === 0) return undefined;
  const [column, gridId] = bottoms[draw % bottoms.length];
  // Removes the entry at the column's number, not the picked cell: recorded boards rely on it
  gridIds.splice(column, 1);
  return gridId;
}

/** The lowest listed cell of each column: [column, cell]. */
export function getRandomBottomGridId(board: XControl, gridIds: readonly number[]): [number, number][] {
  const bottoms = new Map<number, number>();
  for (const gridId of gridIds) {
    const column = Math.floor(gridId / board.heightNum);
    bottoms.set(column, Math.max(gridId, bottoms.get(column) ?? -1));
  }
  return [...bottoms].sort((a, b) => a[0] - b[0]);
}

/** The hero pieces that can take a mark, in the order of the pieces. */
export function getEnableRandomGridIdArray(board: XControl): number[] {
  const found: number[] = [];
  for (const [gridId, hero] of board.heroMap) {
    if (hero.skillId <= 0 && isNormalHero(board, gridId)) found.push(gridId);
  }
  return found;
}

/** Picks random cells for new marks; fewer than `count` when too few pieces can take one. */
export function getRandomGenXSkillData(board: XControl, count: number): number[] {
  return drawGridIds(board, getEnableRandomGridIdArray(board), count);
}

function drawGridIds(board: XControl, candidates: number[], count: number): number[] {
  const drawn: number[] = [];
  for (let i = 0; i < count; i++) {
    const gridId = getRandomGridId(board, candidates);
    if (gridId !== undefined) drawn.push(gridId);
  }
  return drawn;
}

// ---------------------------------------------------------------- the stage after a move

/** Lets the board skills act once. */
export function runXSKillData(board: XControl): SkillEvent[] {
  return [
    ...runXSkillTypeOne(board),
    ...genXSkillTypeOne(board),
    ...runXSkillTypeTwo(board),
    ...runXSkillTypeThree(board),
  ];
}

/** Every climbing mark goes up to the next free hero piece, or leaves the board. */
export function runXSkillTypeOne(board: XControl): SkillEvent[] {
  const events: SkillEvent[] = [];
  const marked = getMarked(board, XSKillTYPE.one).sort((a, b) => a.gridId - b.gridId);
  for (const { gridId, skillId } of marked) {
    const target = updateXSkillMove(board, gridId);
    if (target >= 0) events.push({ type: RunSkillEventType.moveAnim, data: [gridId, target, skillId] });
    if (target === LEFT_BOARD) events.push({ type: RunSkillEventType.moveAnim, data: [gridId, skillId] });
  }
  return events;
}

/** Places the climbing mark that is due with this move. */
export function genXSkillTypeOne(board: XControl): SkillEvent[] {
  const active = board.logicData.runXskillArray;
  const index = active.findIndex(
    ({ type, custom }) => type === XSKillTYPE.one && custom.step === board.getRunStep(),
  );
  if (index < 0) return [];
  const [{ skillId }] = active.splice(index, 1);
  const gridId = getRandomGridId(board, getEnableRandomGridIdArray(board), true);
  return gridId === undefined ? [] : [markHeroes(board, skillId, [gridId])];
}

/** Timed marks explode, then new ones appear. */
export function runXSkillTypeTwo(board: XControl): SkillEvent[] {
  const hit = new Set<number>();
  for (const hero of board.heroMap.values()) {
    if (hero.isUseSkill()) for (const gridId of runSkillTwoData(board, hero.gridId)) hit.add(gridId);
  }
  const events: SkillEvent[] = [
    { type: RunSkillEventType.removeHero, data: removeHeroInGridId(board, [...hit]) },
  ];
  for (const { type, skillId, custom } of board.logicData.runXskillArray) {
    if (type !== XSKillTYPE.two) continue;
    custom.runWaitNum++;
    if (custom.runWaitNum % custom.waitNum !== 0) continue;
    events.push(markHeroes(board, skillId, getRandomGenXSkillData(board, custom.genNum)));
  }
  return events;
}

/** Gives the buffs when no mark to clear is left, and again at every later call. */
export function runXSkillTypeThree(board: XControl, forOwnSide = true): SkillEvent[] {
  const active = board.logicData.runXskillArray.findLast(({ type }) => type === XSKillTYPE.three);
  if (!active || getMarked(board, XSKillTYPE.three).length > 0) return [];
  const { bufferId } = active;
  const { duelMyBuffer, duelEmeyBuffer } = board.logicData;
  (forOwnSide ? duelMyBuffer : duelEmeyBuffer).push(...bufferId);
  return [{ type: RunSkillEventType.genBuffer, data: { dic: XSKillUSEOBJTYPE.my, bufferId } }];
}

/** Cells of the hero pieces that an explosion on this cell removes, this cell included. */
export function runSkillTwoData(board: XControl, gridId: number): number[] {
  return getPosGridIds(board, gridId, GridRoundTyep.nineGrid).filter((id) => isNormalHero(board, id));
}

function getMarked(board: XControl, type: XSKillTYPE): { gridId: number; skillId: number }[] {
  return [...board.heroMap.values()]
    .filter((hero: XHero) => hero.skillType === type)
    .map(({ gridId, skillId }) => ({ gridId, skillId }));
}

/** Gives the piece on a cell a board skill. */
function updateXSkillGen(board: XControl, gridId: number, skillId: number): void {
  board.heroMap.get(gridId)?.updateSkillId(skillId);
}

function markHeroes(board: XControl, skillId: number, gridIds: number[]): SkillEvent {
  for (const gridId of gridIds) updateXSkillGen(board, gridId, skillId);
  return { type: RunSkillEventType.genSkill, data: [skillId, gridIds] };
}
