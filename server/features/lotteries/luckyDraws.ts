import { HOUR_S } from '../../../src/base/durations';
import type { Rec } from '../../../src/net/schema/fields';
import { secondsNow } from '../../gameDay';
import type { GameServer } from '../../GameServer';
import { everyMinute } from '../../moments';
import { happenings } from '../../people/happenings';
import type { Player } from '../../Player';
import { worldPart } from '../../World';
import type { Activity } from '../activities/activities';

/*
 * Who has drawn what in an event: players and inhabitants in one list.
 */

type Notice = Rec<'DrawNotice'>;
type Told = Notice & { at: number };

declare module '../../World' {
  interface WorldData {
    /** For each activity, the last draws of players, oldest first. */
    luckyDraws: Record<number, Told[]>;
  }
}

worldPart('luckyDraws', () => ({}));

/** Most draws in a list. */
export const MOST_NOTICES = 50;
const LOOKED_BACK = 12 * HOUR_S;
/** Draws of inhabitants an hour of which players hear. */
const AN_HOUR = 4;

interface Lottery {
  running(player: Player): readonly Activity[];
  /** Id of the prize that belongs to a random number from 0 up to 1. */
  prizeAt(activity: Activity, chance: number): number;
  push(player: Player, aid: number, notice: Notice): void;
}

/** What inhabitants have drawn between two moments. */
export const drawsOfOthers = (
  { people }: GameServer,
  { aid, startTime }: Activity,
  prizeAt: (chance: number) => number,
  [after, until]: readonly [after: number, until: number],
): Told[] =>
  happenings(people.town, `draw ${aid}`, [Math.max(after, startTime), until], AN_HOUR).map(
    ({ id, at, luck }) => ({ pid: id, at, id: prizeAt(luck) }),
  );

/** Shows players what others have drawn in an event. */
export function lottery({ running, prizeAt, push }: Lottery) {
  const others = (server: GameServer, activity: Activity, moments: readonly [number, number]): Told[] =>
    drawsOfOthers(server, activity, (chance) => prizeAt(activity, chance), moments);

  const last = new WeakMap<Player, number>();
  everyMinute((player, server) => {
    const now = secondsNow();
    const before = last.get(player) ?? now;
    last.set(player, now);
    if (!server.people.isLively || before >= now) return;
    // A player who was away for days hears of no more draws than one who comes for the first time.
    const after = Math.max(before, now - LOOKED_BACK);
    for (const activity of running(player))
      for (const { pid, id } of others(server, activity, [after, now]))
        push(player, activity.aid, { pid, id });
  });

  return {
    /** The latest draws of everybody, oldest first. */
    noticesOf(server: GameServer, activity: Activity): Notice[] {
      const now = secondsNow();
      const told = [
        ...others(server, activity, [now - LOOKED_BACK, now]),
        ...(server.world.data.luckyDraws[activity.aid] ?? []),
      ];
      return told
        .sort((a, b) => a.at - b.at)
        .slice(-MOST_NOTICES)
        .map(({ pid, id }) => ({ pid, id }));
    },
    /**
     * Adds a player's draws, of which the last must be the best: all other players hear of it at once, he himself when he
     * has seen it.
     */
    tell(player: Player, server: GameServer, { aid }: Activity, won: readonly { id: number }[]): void {
      const { luckyDraws } = server.world.data;
      const at = secondsNow();
      const drawn = won.map(({ id }) => ({ pid: player.id, id }));
      const told = [...(luckyDraws[aid] ?? []), ...drawn.map((notice) => ({ ...notice, at }))];
      luckyDraws[aid] = told.slice(-MOST_NOTICES);
      for (const one of server.people.players) if (one.id !== player.id) push(one, aid, drawn.at(-1)!);
    },
    forget({ world }: GameServer, { aid }: Activity): void {
      delete world.data.luckyDraws[aid];
    },
  };
}
