import type { ATYPE } from '../../src/base/ATYPE';
import { ActEType } from '../../src/base/Define';
import { PSC } from '../../src/base/PSC';
import type { Rec } from '../../src/net/schema/fields';
import { DAY, dayStart, secondsNow, today } from '../gameDay';
import { on } from '../handlers';
import { onArrival } from '../onArrival';
import { type Player, playerPart } from '../Player';
import { whenDue } from '../whenDue';

export type Activity = Rec<'ActivityRecord'>;

declare module '../Player' {
  interface PlayerData {
    /** Those that run for the player now. */
    activities: Activity[];
  }
}

playerPart('activities', () => []);

/** An activity that comes by itself, counted in the days of a player's account. */
interface Season {
  atype: ATYPE;
  /** What its kind needs to know. */
  config: string;
  /** The first day, from 0, and how many days it lasts. */
  from: number;
  days: number;
  /** After so many days it begins again. */
  every: number;
}
const seasons: Season[] = [];
export const onSeason = (season: Season): void => void seasons.push(season);

type Farewell = (player: Player, activity: Activity) => void;
const farewells = new Map<ATYPE, Farewell>();
/** For kinds that have something to bring to an end. */
export const onActivityOver = (atype: ATYPE, farewell: Farewell): void => void farewells.set(atype, farewell);

/** Ids of the same kind never come again. */
const idOf = (atype: ATYPE, startTime: number): number => Math.floor(startTime / DAY) * 1000 + atype;

/** Begins an activity that ends by itself; one of its kind that began on the same day gives way to it. */
export function startActivity(
  player: Player,
  atype: ATYPE,
  config: string,
  startTime: number,
  endTime: number,
): void {
  const aid = idOf(atype, startTime);
  const activity = { aid, atype, act: 1, etype: ActEType.LoopAct, config, cross: 0, startTime, endTime };
  player.data.activities = [...player.data.activities.filter((one) => one.aid !== aid), activity];
  player.push(PSC.ActivityOpen, { ainfo: activity });
}

/** The activity of an id, if it still runs. */
export const activityOf = ({ data }: Player, atype: ATYPE, aid: number): Activity | undefined =>
  data.activities.find((one) => one.aid === aid && one.atype === atype && one.endTime > secondsNow());

/** Those of a type that run for the player now. */
export const runningOf = ({ data }: Player, atype: ATYPE): Activity[] =>
  data.activities.filter((one) => one.atype === atype && one.endTime > secondsNow());

function follow(player: Player): void {
  const now = secondsNow();
  for (const activity of player.data.activities.filter(({ endTime }) => endTime <= now)) {
    player.data.activities = player.data.activities.filter((one) => one !== activity);
    farewells.get(activity.atype)?.(player, activity);
    player.push(PSC.ActivityClose, { aid: activity.aid, atype: activity.atype });
  }
  const birth = dayStart(player.createdAt * 1000);
  for (const { atype, config, from, days, every } of seasons) {
    const day = (today() - birth) / DAY - from;
    const first = today() - (day % every) * DAY;
    const isThere = player.data.activities.some(({ aid }) => aid === idOf(atype, first));
    if (day >= 0 && day % every < days && !isThere)
      startActivity(player, atype, config, first, first + days * DAY);
  }
}

whenDue(follow);

onArrival((player) => {
  for (const ainfo of player.data.activities) player.push(PSC.ActivityOpen, { ainfo });
});

on(PSC.NewActivityList, ({ data }) => ({ alist: data.activities, timedIcon: 1 }));
