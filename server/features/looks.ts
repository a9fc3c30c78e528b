import { IncreSync } from '../../src/base/IncreSync';
import { PSC } from '../../src/base/PSC';
import { on } from '../handlers';
import { type Player, playerPart } from '../Player';
import { syncedRecords } from '../SyncedRecords';

declare module '../Player' {
  interface PlayerData {
    looks: { headId: number; frameId: number };
  }
}

/** What every player has from the start. */
const FIRST_HEAD = 10999;
const FIRST_FRAME = 1;

export const heads = syncedRecords(IncreSync.Head, PSC.IncrHead, 'heads', ({ headId }) => headId);
export const frames = syncedRecords(IncreSync.Frame, PSC.IncrFrame, 'frames', ({ frameId }) => frameId);

playerPart('looks', (player) => {
  heads.put(player, { headId: FIRST_HEAD, red: 0, tsp: 0 });
  frames.put(player, { frameId: FIRST_FRAME, red: 0, tsp: 0, getNum: 1 });
  return { headId: FIRST_HEAD, frameId: FIRST_FRAME };
});

export const frameGetNum = (player: Player): number =>
  frames.get(player, player.data.looks.frameId)?.getNum ?? 0;

on(PSC.ReHead, (player, { headId, frameId }) => {
  const { looks } = player.data;
  // A request names only what it changes.
  if (heads.get(player, headId)) looks.headId = headId;
  if (frames.get(player, frameId)) looks.frameId = frameId;
  return { ...looks, frameGetNum: frameGetNum(player) };
});

on(PSC.HeadClick, (player, { headId }) => {
  const head = heads.get(player, headId);
  return { head: head && heads.put(player, { ...head, red: 0 }) };
});

on(PSC.FrameClick, (player, { frameId }) => {
  const frame = frames.get(player, frameId);
  return { frame: frame && frames.put(player, { ...frame, red: 0 }) };
});
