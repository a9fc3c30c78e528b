import { TeamType } from '../../src/base/Define';
import { PSC } from '../../src/base/PSC';
import type { Asset, PropertyPair } from '../../src/base/tables';
import { BattleResult, type BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import { seedOf } from '../draws';
import type { GameServer } from '../GameServer';
import { refuse } from '../handlers';
import { onArrival } from '../moments';
import { type Defender, duel } from '../people/duel';
import { type Player, playerPart } from '../Player';
import { Refused } from '../refusals';
import { gain, type Reward } from '../items/bag';

/*
 * Fights in turns, for all modes in which a player attacks an opponent who waits there. The server decides the fight at
 * once; the prize comes when the client has shown it:
 *
 *   const { hasWon } = fightInTurns(player, server, { style, sysId, skip }, row);
 *   if (hasWon) owePrize(player, style, row.reward);
 *
 *   on(PSC.TowerEnd, (player) => ({ adds: takePrize(player, style) }));
 */

declare module '../Player' {
  interface PlayerData {
    /** For each kind of battle, the prize of the last victory that the player has not received yet. */
    owed: Record<number, Asset[]>;
  }
}

playerPart('owed', () => ({}));

interface Attack {
  style: BattleStyle;
  /** The system whose saved team fights. */
  sysId: number;
  /** Whether the client skips the fight and only shows its result. */
  skip: boolean;
  buffs?: number[];
  /** Properties that the mode adds to each hero of the team. */
  gains?: PropertyPair[];
}

/**
 * Fights with the player's team and tells the client where the report is. Returns the result and the path, which a record
 * may only name after `reports.keep`.
 */
export function fightInTurns(
  player: Player,
  server: GameServer,
  { style, sysId, skip, ...more }: Attack,
  defender: Defender,
): { hasWon: boolean; baturl: string } {
  const person = server.people.find(player.id)!;
  const team = person.team(sysId, TeamType.Atk);
  const battle = duel(style, seedOf(server), { person, team, ...more }, defender);
  const baturl = server.reports.publishFor(player, battle);
  player.push(PSC.BatUrl, { baturl, skip });
  return { hasWon: battle.result.winner === BattleResult.Win, baturl };
}

/**
 * Keeps a victory's prize until the client has shown the fight. An unpaid prize of the same kind is paid first, so that
 * nothing gets lost.
 */
export function owePrize(player: Player, style: BattleStyle, prize: readonly Asset[]): void {
  payPrize(player, style);
  player.data.owed[style] = [...prize];
}

/** Pays the owed prize of a kind of battle; undefined if nothing is owed. */
export function payPrize(player: Player, style: BattleStyle): Reward[] | undefined {
  const { owed } = player.data;
  const prize = owed[style];
  delete owed[style];
  return prize && gain(player, prize);
}

/** Like `payPrize`, but refuses the request if nothing is owed. */
export function takePrize(player: Player, style: BattleStyle): Reward[] {
  const adds = payPrize(player, style);
  if (!adds) refuse(Refused.early);
  return adds;
}

// A player who closed the page before the fight was over has won it all the same.
onArrival((player) => {
  for (const style of Object.keys(player.data.owed)) payPrize(player, Number(style));
});
