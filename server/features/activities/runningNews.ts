import { highlights } from '../../../content/calendar';
import { runningNews } from '../../../content/notices';
import { doors, nameOfActivity } from '../../../content/text/activities';
import type { ATYPE } from '../../../src/base/ATYPE';
import { DAY_S, HOUR_S } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import type { GameServer } from '../../GameServer';
import { everyMinute, onArrival } from '../../moments';
import type { Player } from '../../Player';
import { hasReached } from '../../systems';
import { type Activity, runningOf } from './activities';

/*
 * Texts that run over every screen when a great event begins, and on its last day.
 */

// Some events come twice in four weeks.
const great = [...new Set(highlights.flatMap(({ atype, twin }) => [atype, ...(twin ? [twin.atype] : [])]))];

/** Seconds between two showings of a text. */
const PAUSE = 3 * HOUR_S;

function newsOf({ aid, atype, startTime, endTime }: Activity) {
  const name = nameOfActivity(atype);
  const text = { chans: [], tsp3: PAUSE };
  return [
    { ...text, marqId: 2 * aid, content: runningNews.begins(name), tsp1: startTime, tsp2: startTime + DAY_S },
    { ...text, marqId: 2 * aid + 1, content: runningNews.ends(name), tsp1: endTime - DAY_S, tsp2: endTime },
  ];
}

/** The events of which a player's client knows since it has loaded; missing before that. */
const told = new WeakMap<Player, Set<number>>();

function tell(player: Player, { people }: GameServer): void {
  // Like the inhabitants, the server only speaks where it is lively.
  const known = told.get(player);
  if (!people.isLively || !known) return;
  const news = runningOf(player, great).filter(
    ({ aid, atype }) => !known.has(aid) && hasReached(player, doors[atype as ATYPE]!),
  );
  if (news.length === 0) return;
  for (const { aid } of news) known.add(aid);
  player.push(PSC.addMarq, { marqs: news.flatMap(newsOf) });
}

onArrival((player, server) => {
  told.set(player, new Set());
  tell(player, server);
});
everyMinute(tell);
