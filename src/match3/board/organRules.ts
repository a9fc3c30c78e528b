import {
  autoHeroView,
  getFraiseLogic_102,
  getFraiseLogic_106,
  getFraiseLogic_201,
  getFraiseLogic_302,
  getFraiseLogic_303,
  getFraiseLogic_417,
  getFraiseLogic_421,
  removeHeroInGridId,
  sendCopyHeroArrayToDueView,
  setHeroInGridBlack,
  specifiesGradeUpToTGrade,
  updateFraiseId,
  upsetGridHeroView,
  weaponSkillAttribute1,
} from './organEffects';
import {
  disposeNearGridId,
  disposHeroGridId,
  getAllNormalHeroGridId,
  getFraiseLogicNum303,
  getFraiseLogicTargat_106,
  getOtherInitHero,
  getRandomGridId,
  getRandomIndex,
  getRandomNearGridId,
  getRowNormalHeroGridId,
  specifiesGradeToGridIdS,
} from './organTargets';
import type { XControl } from './XControl';
import { ToolEventEffectType } from './XDefine';
import type { ToolEffect } from './XDefine';
import type { XHero } from './XHero';

/** The buff of a hero that organs 105 and 405 send to battle. */
const SENT_HERO_BUFF = 9;
/** Where organs that act along lines look for targets: 1 in their row, 2 in their column, 3 in both. */
const LINE_KIND = new Map([
  [213, 1],
  [214, 2],
  [215, 3],
  [407, 1],
  [408, 2],
  [409, 3],
  [410, 1],
  [411, 2],
  [412, 3],
  [417, 1],
  [418, 2],
  [419, 3],
]);

/** One organ's turn in a stage. */
export interface OrganTurn {
  board: XControl;
  organ: XHero;
  gridId: number;
  toolId: number;
  parameter: readonly number[];
  /** Cells on which organs of this stage have already acted, so that no hero is hit twice. */
  taken: number[];
  preferredOut: readonly number[];
}

// ---------------------------------------------------------------- targets

export function take(turn: OrganTurn, gridIds: number[]): number[] {
  turn.taken.push(...gridIds);
  return gridIds;
}

/** Picks one random candidate. Takes a random number even without candidates. */
function takeOne(turn: OrganTurn, candidates: readonly number[]): number[] {
  const index = getRandomIndex(turn.board, candidates.length);
  return candidates.length > 0 ? take(turn, [candidates[index]]) : [];
}

function findNear({ board, gridId, taken }: OrganTurn): number[] {
  return disposeNearGridId(board, gridId, taken);
}

function findInLines({ board, gridId, toolId, taken }: OrganTurn): number[] {
  return getRowNormalHeroGridId(board, gridId, LINE_KIND.get(toolId)!, taken);
}

function findAll({ board, taken }: OrganTurn): number[] {
  return getAllNormalHeroGridId(board, taken);
}

// ---------------------------------------------------------------- catalogue of the combo stage

export type ComboRule =
  | {
      /** Index of the organ's price, in combo, among its parameters. */
      priceAt: number;
      find: (turn: OrganTurn) => number[];
      act: (turn: OrganTurn, targets: readonly number[]) => ToolEffect[];
    }
  /** An organ without targets: paying its price only spends one of its uses. */
  | { priceAt: number; find?: undefined };

const upgradeLines: ComboRule = {
  priceAt: 2,
  find: findInLines,
  act: ({ board, parameter }, targets) => specifiesGradeUpToTGrade(board, targets, parameter),
};

/** What organs do in exchange for the combo that they have gathered. */
export const COMBO_RULES = new Map<number, ComboRule>([
  [213, upgradeLines],
  [214, upgradeLines],
  [215, upgradeLines],
  [
    216,
    {
      priceAt: 1,
      find: findAll,
      act: ({ board, parameter }, targets) => getFraiseLogic_201(board, targets, [parameter[0], 0]),
    },
  ],
  [
    218,
    { priceAt: 0, find: findNear, act: ({ board }, targets) => sendCopyHeroArrayToDueView(board, targets) },
  ],
  [
    219,
    {
      priceAt: 0,
      find: ({ board, taken }) => specifiesGradeToGridIdS(board, 1, taken),
      act: ({ board }, targets) => weaponSkillAttribute1(board, targets),
    },
  ],
  [410, { priceAt: 0 }],
  [411, { priceAt: 0 }],
  [412, { priceAt: 0 }],
  [414, { priceAt: 1 }],
  [417, { priceAt: 0 }],
  [418, { priceAt: 0 }],
  [419, { priceAt: 0 }],
  [420, { priceAt: 0 }],
]);

// ---------------------------------------------------------------- catalogue of the organ stage

export interface OrganRule {
  /** Whether acting costs the organ a use, even if it hits nothing. */
  isExpend: boolean;
  act: (turn: OrganTurn) => ToolEffect[];
}

/** What the organs do after a move. */
export const ORGAN_RULES = new Map<number, OrganRule>();

function addRule(toolIds: number[], isExpend: boolean, act: OrganRule['act']): void {
  for (const toolId of toolIds) ORGAN_RULES.set(toolId, { isExpend, act });
}

addRule([201, 202, 203, 212], true, (turn) =>
  getFraiseLogic_201(turn.board, take(turn, findNear(turn)), turn.parameter),
);
addRule([421], true, (turn) => getFraiseLogic_421(turn.board, take(turn, findNear(turn)), turn.parameter));
addRule([224], true, (turn) =>
  getFraiseLogic_201(turn.board, take(turn, disposHeroGridId(turn.board, turn.taken)), turn.parameter),
);
addRule([225], true, (turn) =>
  getFraiseLogic_201(turn.board, takeOne(turn, disposHeroGridId(turn.board, turn.taken)), turn.parameter),
);
addRule([305], true, (turn) =>
  removeHeroInGridId(turn.board, takeOne(turn, disposHeroGridId(turn.board, turn.taken))),
);
addRule([102], true, (turn) => getFraiseLogic_102(turn.board, take(turn, findNear(turn))));
addRule([407, 408, 409], true, (turn) => removeHeroInGridId(turn.board, take(turn, findInLines(turn))));
addRule([302], true, (turn) => getFraiseLogic_302(turn.gridId, turn.parameter[0]));
addRule([303], true, (turn) =>
  getFraiseLogic_303(turn.board, take(turn, getFraiseLogicNum303(turn.board)), turn.gridId, turn.parameter),
);

addRule([101, 401], false, removeOneNear);
addRule([103, 403], false, changePlaces);
addRule([223], false, liftAndChangePlaces);
addRule([104, 404], false, darkenAndChangePlaces);
addRule([105, 405], false, (turn) => sendDiagonalHero(turn, SENT_HERO_BUFF));
addRule([106, 406], false, (turn) => sendDiagonalHero(turn));
addRule([410, 411, 412], false, (turn) => setHeroInGridBlack(turn.board, take(turn, findInLines(turn))));
addRule([413], false, shuffleAll);
addRule([414], false, ({ gridId, parameter }) => [
  { gridId, effectType: ToolEventEffectType.sendDuelSkill, effectArguments: [parameter[0]] },
]);
addRule([415], false, changeFamily);
addRule([416], false, (turn) => getFraiseLogic_201(turn.board, take(turn, findNear(turn)), [0, -1]));
addRule([417, 418, 419], false, (turn) => getFraiseLogic_417(turn.board, take(turn, findInLines(turn))));
addRule([420], false, (turn) => removeHeroInGridId(turn.board, take(turn, findAll(turn))));

function removeOneNear(turn: OrganTurn): ToolEffect[] {
  const nears = findNear(turn);
  return nears.length > 0 ? removeHeroInGridId(turn.board, takeOne(turn, nears)) : [];
}

function changePlaces(turn: OrganTurn): ToolEffect[] {
  const target = getRandomGridId(turn.board, turn.taken);
  if (target === null) return [];
  take(turn, [target]);
  return autoHeroView(turn.board, turn.gridId, target, false);
}

function liftAndChangePlaces(turn: OrganTurn): ToolEffect[] {
  const target = getRandomGridId(turn.board, turn.taken);
  if (target === null) return [];
  take(turn, [target]);
  const lifted = getFraiseLogic_201(turn.board, [target], [turn.parameter[0], 0]);
  return [...lifted, ...autoHeroView(turn.board, turn.gridId, target, false)];
}

function darkenAndChangePlaces(turn: OrganTurn): ToolEffect[] {
  const target = getRandomNearGridId(turn.board, turn.gridId, turn.taken, turn.preferredOut);
  if (target === null) return [];
  take(turn, [target]);
  setHeroInGridBlack(turn.board, [target]);
  // Only the move is reported: the screen darkens the piece while moving it
  return autoHeroView(turn.board, turn.gridId, target, true);
}

function sendDiagonalHero(turn: OrganTurn, buffId?: number): ToolEffect[] {
  const target = getFraiseLogicTargat_106(turn.board, turn.gridId, turn.taken);
  return target < 0 ? [] : getFraiseLogic_106(turn.board, take(turn, [target])[0], buffId);
}

function shuffleAll(turn: OrganTurn): ToolEffect[] {
  const targets = take(turn, findAll(turn));
  return targets.length > 0 ? upsetGridHeroView(turn.board, targets) : [];
}

function changeFamily(turn: OrganTurn): ToolEffect[] {
  const { board } = turn;
  const nears = take(turn, findNear(turn));
  if (nears.length === 0) return [];
  const target = nears[getRandomIndex(board, nears.length)];
  const initHeroId = getOtherInitHero(board, target)[getRandomIndex(board, 2)];
  // With fewer than two other families in the line-up, the piece may stay as it is
  if (initHeroId === undefined) return [];
  const { quality, lv } = board.heroMap.get(target)!;
  return updateFraiseId(board, target, initHeroId + quality - 1, lv);
}
