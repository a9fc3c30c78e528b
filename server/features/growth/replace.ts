import { ATYPE } from '../../../src/base/ATYPE';
import { ASSET } from '../../../src/base/ASSET';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import type { Rec } from '../../../src/net/schema/fields';
import { on, refuse } from '../../handlers';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { rowsOf } from '../../tables';
import { onActivityOver, requireActivity, runsActivity } from '../activities/activities';
import { pay } from '../../items/bag';
import { giveUp, isFree } from './growth';
import { heroes } from '../heroes/heroes';
import { giveWeaponsUp, weapons } from '../weapons/weapons';

type Hero = Rec<'HeroRecord'>;

/** What a player has done in one activity. */
interface Visit {
  infos: Rec<'ReplaceRecord'>[];
  /** 1 until the player has looked at the activity. */
  redpoint: number;
}

declare module '../../Player' {
  interface PlayerData {
    /** For each activity. */
    replacements: Record<number, Visit>;
  }
}

playerPart('replacements', () => ({}));

runsActivity(ATYPE.heroDisplace);

const visitOf = ({ data: { replacements } }: Player, aid: number): Visit =>
  (replacements[aid] ??= { infos: [], redpoint: 1 });

on(PSC.HeroReplaceInfo, (player, { aid }) => {
  requireActivity(player, ATYPE.heroDisplace, aid);
  return { aid, ...visitOf(player, aid) };
});

on(PSC.HeroReplaceRedpoint, (player, { aid }) => {
  requireActivity(player, ATYPE.heroDisplace, aid);
  return { aid, redpoint: (visitOf(player, aid).redpoint = 0) };
});

onActivityOver(ATYPE.heroDisplace, ({ data: { replacements } }, { aid }) => void delete replacements[aid]);

/** The named heroes come first in `eids`, then those of a country; each replacement is done once. */
on(PSC.HeroReplace, (player, { aid, id, eids, wpIds }) => {
  const activity = requireActivity(player, ATYPE.heroDisplace, aid);
  const row = rowsOf(Ref.heroReplacement).get(id);
  if (row?.act !== Number(activity.config)) return refuse();
  const visit = visitOf(player, aid);
  if (visit.infos.some((info) => info.id === id)) refuse(Refused.usedUp);

  const [, family, named = 0, namedStar] = row.heroSP ?? [];
  const [country, star, others = 0] = row.heroRace ?? [];
  const [, kind, count = 0, grade] = row.ArtifactSP ?? [];
  const going = eids.map((eid): Hero => heroes.get(player, eid) ?? refuse());
  const isNamed = (hero: Hero): boolean => hero.id === family && hero.star === namedStar;
  const isOther = (hero: Hero): boolean =>
    rowsOf(Ref.Hero).get(hero.id)?.country === country && hero.star === star;
  const isFair =
    going.length === named + others &&
    new Set(eids).size === eids.length &&
    going.every((hero, i) => isFree(player, hero) && (i < named ? isNamed(hero) : isOther(hero))) &&
    wpIds.length === count &&
    new Set(wpIds).size === wpIds.length &&
    wpIds.every((wpId) => {
      const weapon = weapons.get(player, wpId);
      return weapon && weapon.eid === 0 && weapon.id === kind && weapon.gr === grade;
    });
  if (!isFair) refuse();

  pay(player, [[ASSET.diamond, row.diamond ?? 0]]);
  const back = giveWeaponsUp(player, wpIds);
  const adds = giveUp(player, eids, [...row.aimReward, ...back]);
  const info = { id, heros: going.map((hero) => ({ heroId: hero.id, star: hero.star })) };
  visit.infos.push(info);
  return { aid, info, adds };
});
