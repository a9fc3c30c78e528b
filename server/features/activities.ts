import { ownShows, runningOn, sharedShows } from '../../content/calendar';
import type { ATYPE } from '../../src/base/ATYPE';
import { ActEType } from '../../src/base/Define';
import { PSC } from '../../src/base/PSC';
import type { Rec } from '../../src/net/schema/fields';
import { DAY, dayStart, secondsNow, serverDay, today } from '../gameDay';
import { on } from '../handlers';
import { onArrival, whenDue } from '../moments';
import { type Player, playerPart } from '../Player';

export type Activity = Rec<'ActivityRecord'>;

declare module '../Player' {
  interface PlayerData {
    /** Those that run for the player now. */
    activities: Activity[];
  }
}

playerPart('activities', () => []);

const kinds = new Set<ATYPE>();
/** For kinds that stand: the calendar says when they run. */
export const runsActivity = (atype: ATYPE): void => void kinds.add(atype);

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
  more: Partial<Pick<Activity, 'act' | 'etype' | 'cross'>> = {},
): void {
  const aid = idOf(atype, startTime);
  const usual = { act: 1, etype: ActEType.LoopAct, cross: 0 };
  const activity = { aid, atype, ...usual, ...more, config, startTime, endTime };
  player.data.activities = [...player.data.activities.filter((one) => one.aid !== aid), activity];
  announce(player, activity);
}

/** One of the limited hall comes whole; for what others hold the client asks. */
function announce(player: Player, activity: Activity): void {
  if (activity.etype === ActEType.LoopAct) player.push(PSC.ActivityOpen, { ainfo: activity });
  else player.push(PSC.NewActivityOpen, { ainfo: withoutConfig(activity) });
}

/** The client asks for it. */
const withoutConfig = (activity: Activity): Activity => ({ ...activity, config: '' });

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
  const ownDay = (today() - dayStart(player.createdAt * 1000)) / DAY + 1;
  const running = [...runningOn(ownShows, ownDay), ...runningOn(sharedShows, serverDay())];
  for (const one of running.filter(({ atype }) => kinds.has(atype))) {
    const { atype, config, days, act, etype, cross } = one;
    const start = today() - one.since * DAY;
    const end = start + (days[1] - days[0] + 1) * DAY;
    const isThere = player.data.activities.some(({ aid }) => aid === idOf(atype, start));
    if (!isThere) startActivity(player, atype, config, start, end, { act, etype, cross });
  }
}

whenDue(follow);

onArrival((player) => {
  for (const one of player.data.activities) announce(player, one);
});

on(PSC.NewActivityList, ({ data }) => ({ alist: data.activities.map(withoutConfig), timedIcon: 1 }));

on(PSC.NewActivityConfig, ({ data }, { aids, caids }) => ({
  configs: data.activities
    .filter(({ aid }) => aids.includes(aid) || caids.includes(aid))
    .map(({ aid, config }) => ({ aid, cfg: config })),
}));
