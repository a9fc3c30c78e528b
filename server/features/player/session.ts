import { PSC } from '../../../src/base/PSC';
import { secondsNow, serverDay, today, UTC_OFFSET } from '../../gameDay';
import { on } from '../../handlers';
import { tellArrival, tellMinute, tellNewDay } from '../../moments';
import { playerPart } from '../../Player';

declare module '../../Player' {
  interface PlayerData {
    session: {
      signHash: string;
      /** Hashes of the signs before it, the newest first. */
      formerHashes?: string[];
      /** The start of the day that the client last heard of. */
      day: number;
      /** When the client was last heard of, in seconds. */
      seen?: number;
    };
  }
}

playerPart('session', () => ({ signHash: '', day: 0 }));

/** Clients ask now and then for a new sign, and so hear of a new day. */
on(PSC.PlayerSign, (player, _req, server) => {
  player.data.session.seen = secondsNow();
  tellMinute(player, server);
  const { day } = player.data.session;
  if (day && day !== today()) {
    player.push(PSC.NewDay);
    tellNewDay(player, server);
  }
  return { sign: server.newSign(player) };
});

/** Sent by a client that has loaded. */
on(PSC.ServerPush, (player, _req, server) => {
  player.data.session.seen = secondsNow();
  tellArrival(player, server);
});

/** Sent by a client that has noticed a new day by itself. */
on(PSC.PlayerSyncData, (player, _req, server) => tellNewDay(player, server));

on(PSC.ServerTime, (player) => {
  const dailyTime = today();
  player.data.session.day = dailyTime;
  return {
    nowTime: secondsNow(),
    dailyTime,
    openDays: serverDay(),
    utcOffset: UTC_OFFSET,
    lang: 'zhCN',
    currency: 'CNY',
  };
});
