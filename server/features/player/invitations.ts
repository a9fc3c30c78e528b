import { Deed } from '../../../src/base/Deed';
import { advance } from '../../deeds';
import type { GameServer } from '../../GameServer';
import { type Player, playerPart } from '../../Player';

declare module '../../Player' {
  interface PlayerData {
    /** The player whose shared link has brought this one, 0 for nobody. */
    inviter: number;
  }
}

playerPart('inviter', () => 0);

/** Counts a guest's deed for the player who has invited him, even while that one is away. */
export function creditInviter({ id, view }: Player, deed: Deed, { players, report }: GameServer): void {
  if (!view.inviter) return;
  try {
    const inviter = players.get(view.inviter);
    if (!inviter) return;
    advance(inviter, deed);
    players.save(inviter);
  } catch (error) {
    // The guest must be able to play on.
    report(`What player ${id} did was not counted for player ${view.inviter}`, error);
  }
}

/** Notes whose link a new player has followed. */
export function welcome(guest: Player, sharer: number, server: GameServer): void {
  if (guest.data.inviter || sharer === guest.id) return;
  guest.data.inviter = sharer;
  creditInviter(guest, Deed.invite, server);
}
