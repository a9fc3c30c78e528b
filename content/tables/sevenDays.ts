import { ASSET } from '../../src/base/ASSET';
import { Deed } from '../../src/base/Deed';
import { DAY_S } from '../../src/base/durations';
import type { Asset, Task7dRow } from '../../src/base/tables';
import type { Content } from '../content';
import { BOX, coins, diamonds, hero, legendTickets, normalTickets, TICKET } from './items';

/* Rewards for beginners: one for each of the first logins, and tasks for seven days. */

/** A weapon that the player gives back after some days. */
const lentWeapon = (family: number, days: number): Asset => [ASSET.weapon, family, 1, days * DAY_S];

/**
 * The rewards of the logins. The screen shows the heroes of the second and the seventh day from the start. The third
 * week repeats for ever.
 */
const logins: Asset[][] = [
  [diamonds(100), normalTickets(1)],
  [hero(8, 30)],
  [diamonds(40), normalTickets(2)],
  [hero(12, 30)],
  [diamonds(40), normalTickets(2)],
  [diamonds(40), [ASSET.box, BOX.eightHoursOfCoins, 1]],
  [hero(16, 30), normalTickets(2)],
  [diamonds(80), normalTickets(1)],
  // From this day on, weapons are open, and the first legend has enough stars to wear this one.
  [lentWeapon(12, 3), [ASSET.box, BOX.eightHoursOfExperience, 1]],
  [diamonds(40), normalTickets(1)],
  [diamonds(40), [ASSET.box, BOX.eightHoursOfCoins, 1]],
  [diamonds(40), normalTickets(1)],
  [diamonds(40), [ASSET.box, BOX.eightHoursOfExperience, 1]],
  [hero(4, 30), legendTickets(2)],
  [diamonds(40), normalTickets(1)],
  [diamonds(40), [ASSET.box, BOX.eightHoursOfCoins, 1]],
  [diamonds(40), normalTickets(1)],
  [diamonds(40), [ASSET.zhs, TICKET.heart, 2]],
  [diamonds(40), normalTickets(1)],
  [diamonds(40), [ASSET.box, BOX.eightHoursOfExperience, 1]],
  [[ASSET.hpic, 4, 20], legendTickets(1)],
];

const pass = (id: number): number[] => [Deed.pass, id, id];

interface Day {
  targets: number[][];
  offer: [offered: Asset, price: Asset];
}

/** The tasks of each day. The last one takes the longest and gives the ticket. */
const days: Day[] = [
  {
    targets: [pass(203), [Deed.collectIdle, 3], [Deed.recruit, 5], [Deed.heroLevel, 15, 3]],
    offer: [normalTickets(5), diamonds(250)],
  },
  {
    targets: [pass(305), [Deed.raiseHero, 60], [Deed.recruit, 15], [Deed.heroLevel, 25, 3]],
    offer: [[ASSET.box, BOX.eightHoursOfCoins, 2], diamonds(80)],
  },
  {
    targets: [pass(309), [Deed.fight, 40], [Deed.smashEggs, 10], [Deed.stars, 30, 2]],
    offer: [legendTickets(2), diamonds(300)],
  },
  {
    targets: [pass(405), [Deed.recruit, 30], [Deed.dailyTask, 20], [Deed.heroLevel, 35, 3]],
    offer: [[ASSET.box, BOX.eightHoursOfExperience, 2], diamonds(120)],
  },
  {
    targets: [pass(409), [Deed.collectIdle, 12], [Deed.fight, 80], [Deed.stars, 40, 1]],
    offer: [legendTickets(3), diamonds(450)],
  },
  {
    targets: [pass(505), [Deed.recruit, 50], [Deed.sendOut, 8000], [Deed.heroLevel, 45, 3]],
    offer: [[ASSET.zhs, TICKET.blessing, 3], diamonds(200)],
  },
  {
    targets: [pass(509), [Deed.dailyTask, 40], [Deed.playerLevel, 25], [Deed.stars, 40, 2]],
    offer: [legendTickets(5), diamonds(700)],
  },
];

/**
 * Tasks that have changed, by id. Players who had begun their seven days before keep the former ones. Ten days after the
 * change, these can be deleted.
 */
const changed: Readonly<Record<number, number[]>> = {
  202: [Deed.arena, 3],
  303: [Deed.pagoda, 10],
  402: [Deed.dailyCopy, 6],
  503: [Deed.mission, 8],
  603: [Deed.maze, 3],
};
/** Added to the id of a former task, this gives the id of the one that takes its place. */
const CHANGED = 10;
/** For the server. */
export const isFormer = (id: number): boolean => id in changed;

const rowsOf = ({ targets, offer }: Day, at: number): Task7dRow[] =>
  targets.flatMap((target, i) => {
    const row: Task7dRow = {
      id: (at + 1) * 100 + i + 1,
      day: at + 1,
      target,
      reward: [i === targets.length - 1 ? normalTickets(1) : diamonds(5), coins(3000 * (at + 1))],
      ...(i === 0 && { shop: offer }),
    };
    const now = changed[row.id];
    return now ? [row, { ...row, id: row.id + CHANGED, target: now }] : row;
  });

export default {
  SevenReward: logins.map((reward) => ({ reward })),
  Task7d: days.flatMap(rowsOf),
  Task7dScore: [
    { id: 40, reward: [diamonds(20)] },
    { id: 100, reward: [diamonds(30)] },
    { id: 160, reward: [legendTickets(1)] },
    { id: 220, reward: [diamonds(50)] },
    { id: 280, reward: [legendTickets(3)] },
  ],
} satisfies Content;
