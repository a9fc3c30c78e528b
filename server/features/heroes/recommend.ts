import { IncreSync } from '../../../src/base/IncreSync';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { on, refuse } from '../../handlers';
import { type Player, playerPart } from '../../Player';
import { recordsOf } from '../../SyncedRecords';
import { listOf } from '../../tables';
import { gain } from '../../items/bag';
import { heroes } from './heroes';

declare module '../../Player' {
  interface PlayerData {
    /** Recommended teams whose reward is claimed. */
    recommended: number[];
  }
}

playerPart('recommended', () => []);

/** The most stars that the player ever had on a hero of this family. The library also remembers heroes who are gone. */
function bestStar(player: Player, family: number): number {
  const inLibrary = recordsOf(IncreSync.HeroMaps)?.get(player, family) as { star?: number } | undefined;
  const owned = heroes.all(player).flatMap(({ id, star }) => (id === family ? [star] : []));
  return Math.max(0, inLibrary?.star ?? 0, ...owned);
}

on(PSC.HeroRecommendInfo, ({ data: { recommended } }) => ({ ids: recommended }));

on(PSC.HeroRecommendReward, (player, { id }) => {
  const row = listOf(Ref.HeroRecommend).find(({ ID }) => ID === id);
  const isEarned = row?.showHero.every(([family, star]) => bestStar(player, family) >= star);
  const { recommended } = player.data;
  if (!row || !isEarned || recommended.includes(id)) refuse();
  recommended.push(id);
  return { id, adds: gain(player, row.reward) };
});
