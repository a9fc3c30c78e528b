import { MiniGameType } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { on, Refusal } from '../../handlers';
import { gain } from '../../items/bag';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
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

/** Pays each level once: the game begins at the first level again after each login. */
function payLevel(player: Player, level: number): void {
  const row = rowsOf(Ref.miniGame2, 'id').get(level);
  if (!row) throw new Refusal(Refused.invalid);
  const { firstTower } = player.data;
  if (level <= firstTower.paid) return;
  firstTower.paid = level;
  gain(player, row.rewards);
}

on(PSC.MiniGameDown, (player, { type, level }) => {
  if (type !== MiniGameType.tower) throw new Refusal(Refused.invalid);
  payLevel(player, level);
});
