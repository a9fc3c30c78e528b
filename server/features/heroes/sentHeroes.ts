import { PSC } from '../../../src/base/PSC';
import type { Rec, RespSent } from '../../../src/net/schema/fields';
import { on } from '../../handlers';
import { type Player, playerPart } from '../../Player';
import { heroes } from './heroes';

/*
 * Heroes as they were when they left for a mission, a search or a trial, whatever becomes of them meanwhile:
 *
 *   task.cloudId = keepSent(player, eids);
 *   ...
 *   forgetSent(player, task.cloudId);
 */

declare module '../../Player' {
  interface PlayerData {
    sentHeroes: { lastId: number; teams: Record<number, Rec<'HeroSnapshot'>[]> };
  }
}

// In data from before `sentHeroes`, such teams lie with the missions, by the mission's id.
playerPart('sentHeroes', ({ data: { missions } }) => ({
  lastId: missions?.lastId ?? 0,
  teams: { ...missions?.clouds },
}));

/** Keeps heroes as they are now. Returns the id of this copy; ids never come again. */
export function keepSent(player: Player, eids: readonly number[]): number {
  const { sentHeroes } = player.data;
  const id = ++sentHeroes.lastId;
  sentHeroes.teams[id] = eids.map((eid) => {
    const { id: heroId, lv: heroLv, star: heroStar } = heroes.get(player, eid)!;
    return { heroId, heroLv, heroStar };
  });
  return id;
}

export function forgetSent(player: Player, id: number): void {
  delete player.data.sentHeroes.teams[id];
}

on(PSC.PlayerCloud, ({ data: { sentHeroes } }, { id }): RespSent<'PlayerCloud'> => ({
  data: sentHeroes.teams[id] ?? [],
}));
