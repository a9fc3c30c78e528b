import { ASSET } from '../../src/base/ASSET';
import type { Asset } from '../../src/base/tables';
import { ALLOWANCE } from '../../src/features/arenas/merged/rules/matches';
import type { Content } from '../content';
import { layoutId, piecesOn } from './board';
import { BOX, diamonds, ITEM, legendTickets, TICKET } from './items';
import { FRAMES } from './look';

/*
 * The merged arena: two players with one board each, in seasons of one week. Skill counts more than strong heroes.
 * Rewards are diamonds and weapons for the board.
 */

/** The moves in each round of a match. The pieces stay on the board for the next round. */
const MOVES = [5, 4, 3];
const SCENERY = 3;
export const MATCHES_A_DAY = 10;

const helper = (id: number, amount: number): Asset => [ASSET.xWeapon, id, amount];

/**
 * The score for each grade and its reward once a season. A player who wins nine of ten matches reaches the last grade.
 */
const GRADES: [score: number, ...reward: Asset[]][] = [
  [0],
  [60, diamonds(20)],
  [150, diamonds(30), helper(3, 2)],
  [300, diamonds(40), helper(1, 2)],
  [450, diamonds(50), [ASSET.zhs, TICKET.normal, 1]],
  [600, diamonds(60), helper(2, 2)],
  [750, diamonds(80), [ASSET.zhs, TICKET.legend, 1]],
  [900, diamonds(100), [ASSET.zhs, TICKET.legend, 2]],
];

const PLACES: [first: number, last: number, money: number, legends: number][] = [
  [1, 1, 500, 4],
  [2, 2, 400, 3],
  [3, 3, 300, 3],
  [4, 10, 200, 1],
  [11, 100, 100, 0],
  [101, 20_000, 60, 0],
];

/** For the server: the change of score after a victory and after a defeat. */
export const mergeScores = { won: 20, lost: -8 };

/** The reward for honouring the champion on the day between two seasons. */
export const worshipReward: Asset[] = [diamonds(10)];

export default {
  mergeArenaLevel: GRADES.map(([score, ...reward], at) => ({ id: at + 1, target: at + 1, score, reward })),
  mergeArenaDaily: [
    { id: 1, target: 1, reward: [diamonds(15), helper(6, 1)] },
    { id: 2, target: 2, reward: [diamonds(15), [ASSET.box, BOX.twoHoursOfExperience, 1]] },
    { id: 3, target: 3, reward: [diamonds(20), [ASSET.item, ITEM.adTicket, 1]] },
  ],
  mergeArenaSeason: PLACES.map(([first, last, money, legends]) => ({
    target: [first, last] as [number, number],
    reward: [
      diamonds(money),
      ...(legends ? [legendTickets(legends)] : []),
      ...(last <= 100 ? [FRAMES.merged] : []),
    ],
  })),
  mergeArenaMap: (['butterfly', 'shell', 'waves', 'hourglass', 'heart'] as const).map((board, at) => ({
    levelID: at + 1,
    h2: layoutId(board),
    i2: piecesOn(board),
    ae: MOVES,
    r: SCENERY,
  })),
  mergeArenaConfig: [{ Id: ALLOWANCE, parm: MATCHES_A_DAY }],
} satisfies Content;
