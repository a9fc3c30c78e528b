import { ASSET } from '../../src/base/ASSET';
import { IncreSync } from '../../src/base/IncreSync';
import { PSC } from '../../src/base/PSC';
import type { Rec } from '../../src/net/schema/fields';
import { on, Refusal } from '../handlers';
import type { Player } from '../Player';
import { Refused } from '../refusals';
import { syncedRecords } from '../SyncedRecords';
import { gain } from './bag';
import { onHeroChanged, onHeroJoined } from './heroes';

/** Every family that a player ever had, with the most stars. */
export const library = syncedRecords(IncreSync.HeroMaps, PSC.IncrHeroMaps, 'maps', ({ id }) => id);

const DIAMONDS = 10;

const tell = (player: Player, entry: Omit<Rec<'HeroMapRecord'>, 'v'>): void =>
  player.push(PSC.pushHeroMaps, { maps: [library.put(player, entry)] });

function remember(player: Player, { id, star }: { id: number; star: number }): void {
  const known = library.get(player, id);
  if (known && known.star >= star) return;
  tell(player, { id, claim: known?.claim ?? 0, star });
}

onHeroJoined(remember);
onHeroChanged(remember);

/** The first look at a hero. */
on(PSC.claimHeroMapReward, (player, { id }) => {
  const entry = library.get(player, id);
  if (!entry) throw new Refusal(Refused.invalid);
  if (entry.claim) throw new Refusal(Refused.claimed);
  tell(player, { ...entry, claim: 1 });
  return { id, rewards: gain(player, [[ASSET.diamond, DIAMONDS]]) };
});
