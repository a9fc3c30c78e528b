import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { PseudoRandom } from '../../battle/engine/defs/PseudoRandom';
import { getLineCells } from './clearing';
import { getWeaponRow } from './tables';
import {
  CLOSE,
  drag,
  feed,
  KNOWN_ORGANS,
  KNOWN_STUNTS,
  KNOWN_WEAPONS,
  makeInput,
  shoot,
  swap,
} from './testing';
import { XControl } from './XControl';
import type { BraveTowerTagData, MoveRecord, SettingRecord, XiaoInput } from './XDefine';
import { isNormalFraise, isNormalHero } from './XToolSearchGrid';
import { getViewLegalConditionType } from './XToolWeapon';

/* Random boards and moves, each made from a seed alone. */

const TYPES = [
  BattleStyle.defalut,
  BattleStyle.abyss,
  BattleStyle.witBattle,
  BattleStyle.ruinExplorers,
  BattleStyle.arenaMerge,
  BattleStyle.braveTower,
];

class Dice {
  private stream: PseudoRandom;
  constructor(seed: number) {
    this.stream = new PseudoRandom(seed);
  }
  /** A random number from 0 to sides − 1. */
  roll(sides: number): number {
    return this.stream.next() % sides;
  }
  pick<T>(choices: readonly T[]): T {
    return choices[this.roll(choices.length)];
  }
  list<T>(count: number, make: (index: number) => T): T[] {
    return Array.from({ length: count }, (_, index) => make(index));
  }
}

/** A random board input for this seed: any battle type, with holes, stones, locks, organs, weapons and skills. */
export function makeRandomInput(seed: number): XiaoInput {
  const dice = new Dice(seed);
  const side = dice.pick([3, 5, 6, 7, 7, 7, 8, 9]);
  const duelType = TYPES[seed % TYPES.length];
  return makeInput({
    side,
    duelType,
    step: 1 + dice.roll(15),
    upFamilyId: [7, 12, 3],
    seed: dice.list(5, () => dice.roll(10000)),
    mapSetting: dice.list(dice.roll(1 + (side * side) / 3), () => makeSetting(dice, side * side)),
    drop: dice.list(side, () => dice.list(dice.roll(3), () => dice.roll(4))),
    weaponSkillData: dice.list(3, () => {
      return dice.roll(3) === 0 ? null : { skillId: dice.pick(KNOWN_WEAPONS), num: dice.roll(4), max: 3 };
    }),
    xskillData:
      duelType === BattleStyle.witBattle ? dice.list(dice.roll(5), () => dice.pick(KNOWN_STUNTS)) : [],
    braveTowerData:
      duelType === BattleStyle.braveTower ? [7, 12, 3].map((id, pos) => makeTag(dice, id, pos)) : [],
  });
}

function makeSetting(dice: Dice, cells: number): SettingRecord {
  const cell = () => 1 + dice.roll(cells);
  const organ = dice.pick(KNOWN_ORGANS);
  return {
    gridId: dice.pick([cell(), [cell(), cell()]]),
    gridType: dice.pick([0, 0, 0, 0, 1, 2, -1, -2, -3]),
    replaceHeroId: dice.pick<number | number[]>([-1, organ, organ, [organ, 12], [], [3], 7003]),
    attr: organ === 208 ? [1, 7004] : dice.pick<number | number[]>([1 + dice.roll(3), [2]]),
    params: null,
  };
}

function makeTag(dice: Dice, heroId: number, pos: number): BraveTowerTagData {
  const counters = { runWaitNum: 0, runDie: 0, action: false };
  return {
    pos,
    heroId,
    runFreezeNum: dice.roll(2),
    freezeNum: 2,
    waitNum: 1 + dice.roll(4),
    eid: pos,
    ...counters,
  };
}

/** Plays random moves that a screen would allow, often the hinted one, and then the closing record. */
export function playRandomly(board: XControl, seed: number, afterRecord: () => void = () => {}): void {
  const dice = new Dice(seed + 1);
  const apply = (record: MoveRecord) => {
    board.runLogicData([record]);
    afterRecord();
  };
  while (board.step > 0) apply(makeMove(board, dice));
  apply(CLOSE);
}

function makeMove(board: XControl, dice: Dice): MoveRecord {
  const makers = [makeFeeding, makeShot, makeHinted, makeHinted, makeDrag];
  return dice.pick(makers)(board, dice) ?? makeSwap(board, dice);
}

function makeFeeding(board: XControl, dice: Dice): MoveRecord | null {
  const organs = [...board.heroMap.keys()].filter((gridId) => isNormalFraise(board, gridId));
  if (organs.length === 0) return null;
  const organ = dice.pick(organs);
  const heroes = movableHeroes(board).filter((gridId) => board.checkInitiativeTool(gridId, organ));
  return heroes.length > 0 ? feed(dice.pick(heroes), organ) : null;
}

function makeShot(board: XControl, dice: Dice): MoveRecord | null {
  const slot = dice.roll(3);
  const weapon = board._rawData.weaponSkillData[slot];
  if (!weapon || weapon.num === 0) return null;
  const row = getWeaponRow(weapon.skillId)!;
  const targets = getViewLegalConditionType(board, row.WeaponConditionType, row.WeaponContentType);
  return targets.length > 0 ? shoot(dice.pick(targets), weapon.skillId, slot) : null;
}

function makeHinted(board: XControl): MoveRecord | null {
  const move = board.autoFindHeroData();
  return move.length === 2 ? swap(move[0], move[1]) : null;
}

function makeDrag(board: XControl, dice: Dice): MoveRecord | null {
  const heroes = movableHeroes(board);
  return heroes.length > 0 ? drag(dice.pick(heroes)) : null;
}

/** Cells of the heroes that a screen lets the player touch. */
const movableHeroes = (board: XControl): number[] =>
  [...board.heroMap.keys()].filter((gridId) => isNormalHero(board, gridId));

function makeSwap(board: XControl, dice: Dice): MoveRecord {
  const cells = movableHeroes(board);
  return swap(dice.pick(cells), dice.pick(cells));
}

/** What is wrong with a board at rest; null when it is sound. */
export function findBoardFault(board: XControl): string | null {
  if (board.heroMap.size !== board.gridMap.size) return 'cells without a piece, or pieces without a cell';
  for (const [gridId, hero] of board.heroMap) {
    if (hero.gridId !== gridId) return `piece of cell ${gridId} believes in ${hero.gridId}`;
    const isKnown = hero.IsMerge
      ? hero.quality >= 1 && hero.quality <= 5
      : KNOWN_ORGANS.includes(hero.heroId);
    if (!isKnown || !Number.isInteger(hero.lv))
      return `piece ${hero.heroId} of level ${hero.lv} on cell ${gridId}`;
  }
  return getLineCells(board).length > 0 ? 'lines left' : null;
}
