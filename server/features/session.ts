import { PSC } from '../../src/net/defs/PSC';
import { on } from '../handlers';
import { playerPart } from '../Player';

declare module '../Player' {
  interface PlayerData {
    session: { signHash: string };
  }
}

playerPart('session', () => ({ signHash: '' }));

/** The game day starts at midnight of the game's own time zone. */
const UTC_OFFSET = 28800;
const DAY = 86400;

const dayStart = (seconds: number) => Math.floor((seconds + UTC_OFFSET) / DAY) * DAY - UTC_OFFSET;
const seconds = (milliseconds: number) => Math.floor(milliseconds / 1000);

on(PSC.PlayerSign, (player, _req, server) => ({ sign: server.newSign(player) }));

on(PSC.ServerTime, (player, _req, server) => {
  const nowTime = seconds(server.now());
  const openDays = Math.floor((dayStart(nowTime) - dayStart(player.createdAt)) / DAY) + 1;
  return {
    nowTime,
    dailyTime: dayStart(nowTime),
    openDays,
    utcOffset: UTC_OFFSET,
    lang: 'zhCN',
    currency: 'CNY',
  };
});
