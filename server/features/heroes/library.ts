import { memberOf } from '../../../content/cast';
import { ASSET } from '../../../src/base/ASSET';
import { HeroQuality } from '../../../src/base/Define';
import { IncreSync } from '../../../src/base/IncreSync';
import { PSC } from '../../../src/base/PSC';
import type { Asset } from '../../../src/base/tables';
import type { Rec } from '../../../src/net/schema/fields';
import { on, refuse } from '../../handlers';
import type { Player } from '../../Player';
import { Refused } from '../../refusals';
import { syncedRecords } from '../../SyncedRecords';
import { gain, receives, type Reward } from '../../items/bag';
import { addHero, onHeroChanged, onHeroJoined, starOf } from './heroes';

/** Every family that a player ever had, with the most stars. */
export const library = syncedRecords(IncreSync.HeroMaps, PSC.IncrHeroMaps, 'maps', ({ id }) => id);

const DIAMONDS = 10;

const tell = (player: Player, entry: Omit<Rec<'HeroMapRecord'>, 'v'>): void =>
  player.push(PSC.pushHeroMaps, { maps: [library.put(player, entry)] });

/** Shows a new hero's entrance. */
const enter = (player: Player, { id, star }: { id: number; star: number }): void =>
  player.push(PSC.showHero, { id, star });

const isLegend = (id: number): boolean => memberOf(id).quality === HeroQuality.Legend;

/** The first legendary hero of a family makes an entrance. */
receives(ASSET.hero, (player, { subId, num, param }) => {
  for (let i = 0; i < num; i++) {
    const isNew = !library.get(player, subId);
    const hero = addHero(player, subId, param || starOf(subId));
    if (isNew && isLegend(subId)) enter(player, hero);
  }
});

/**
 * Gives a reward that the player has been promised for long. If it is the first hero of a family, the client shows his
 * entrance, even if he isn't legendary.
 */
export function gainAwaited(player: Player, reward: Asset): Reward[] {
  const [kind, id = 0] = reward;
  const isNew = kind === ASSET.hero && !library.get(player, id);
  const adds = gain(player, [reward]);
  if (isNew && !isLegend(id)) enter(player, library.get(player, id)!);
  return adds;
}

function remember(player: Player, { id, star }: { id: number; star: number }): void {
  const known = library.get(player, id);
  if (known && known.star >= star) return;
  tell(player, { id, claim: known?.claim ?? 0, star });
}

onHeroJoined(remember);
onHeroChanged(remember);

/** Gives the reward for the first look at a hero. */
on(PSC.claimHeroMapReward, (player, { id }) => {
  const entry = library.get(player, id);
  if (!entry) refuse();
  if (entry.claim) refuse(Refused.claimed);
  tell(player, { ...entry, claim: 1 });
  return { id, rewards: gain(player, [[ASSET.diamond, DIAMONDS]]) };
});
