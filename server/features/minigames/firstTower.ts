import { MiniGameType } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { on, refuse } from '../../handlers';
import { gain } from '../../items/bag';
import { playerPart } from '../../Player';
import { rowsOf } from '../../tables';

/* The tower game that new players can play before the main game. The client alone decides who wins. */

declare module '../../Player' {
  interface PlayerData {
    firstTower: {
      /** The highest level whose reward was paid. */
      paid: number;
    };
  }
}

playerPart('firstTower', () => ({ paid: 0 }));

on(PSC.MiniGameDown, (player, { type, level }, { firstGame }) => {
  const levels = rowsOf(Ref.miniGame2, 'id');
  if (type !== MiniGameType.tower || type !== firstGame || !levels.has(level)) refuse();
  const { firstTower } = player.data;
  // Each level pays once, as the game begins at the first one again after each login. The levels before this one are
  // won, too, even if their reports were lost.
  const won = [...levels.values()].filter(({ id }) => id > firstTower.paid && id <= level);
  firstTower.paid = Math.max(firstTower.paid, level);
  for (const { rewards } of won) gain(player, rewards);
});
