import { TeamType } from '../../src/base/Define';
import { PSC } from '../../src/base/PSC';
import type { Asset, PropertyPair } from '../../src/base/tables';
import { BattleResult, type BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import type { GameServer } from '../GameServer';
import { Refusal } from '../handlers';
import { onArrival } from '../moments';
import { type Defender, duel } from '../people/duel';
import { type Player, playerPart } from '../Player';
import { Refused } from '../refusals';
import { gain, type Reward } from '../items/bag';

/*
 * Fights in turns of all modes in which a player goes against somebody who waits there. The fight is decided at once; its
 * prize comes when the client has shown it:
 *
 *   const { hasWon } = fightInTurns(player, server, { style, sysId, skip }, row);
 *   if (hasWon) owePrize(player, style, row.reward);
 *
 *   on(PSC.TowerEnd, (player) => ({ adds: takePrize(player, style) }));
 */

declare module '../Player' {
  interface PlayerData {
    /** By kind of battle: what the last victory still has to bring. */
    owed: Record<number, Asset[]>;
  }
}

playerPart('owed', () => ({}));

interface Attack {
  style: BattleStyle;
  /** Whose team goes. */
  sysId: number;
  /** The player only wants to see how it ends. */
  skip: boolean;
  buffs?: number[];
  /** What each of the team gains there. */
  gains?: PropertyPair[];
}

/** Who wins, and where the report lies: the client hears of it. */
export function fightInTurns(
  player: Player,
  server: GameServer,
  { style, sysId, skip, ...more }: Attack,
  defender: Defender,
): { hasWon: boolean; baturl: string } {
  const person = server.people.find(player.id)!;
  const team = person.team(sysId, TeamType.Atk);
  const battle = duel(style, seedOf(server), { person, team, ...more }, defender);
  const baturl = server.reports.publish(battle);
  player.push(PSC.BatUrl, { baturl, skip });
  return { hasWon: battle.result.winner === BattleResult.Win, baturl };
}

const SEEDS = 1e9;
export const seedOf = (server: GameServer): number => 1 + Math.floor(server.random() * SEEDS);

/** What an earlier victory of the same kind has left comes first: nothing gets lost. */
export function owePrize(player: Player, style: BattleStyle, prize: readonly Asset[]): void {
  payPrize(player, style);
  player.data.owed[style] = [...prize];
}

/** Nothing when all has been paid. */
export function payPrize(player: Player, style: BattleStyle): Reward[] | undefined {
  const { owed } = player.data;
  const prize = owed[style];
  delete owed[style];
  return prize && gain(player, prize);
}

/** What the last victory has brought. */
export function takePrize(player: Player, style: BattleStyle): Reward[] {
  const adds = payPrize(player, style);
  if (!adds) throw new Refusal(Refused.early);
  return adds;
}

// Who has closed the page before the fight was over won it all the same.
onArrival((player) => {
  for (const style of Object.keys(player.data.owed)) payPrize(player, Number(style));
});
