import { IncreSync } from '../../src/base/IncreSync';
import type { Rec } from '../../src/net/schema/fields';
import { propertiesOf } from '../features/lineup/teams';
import type { Player } from '../Player';
import { recordsOf } from '../SyncedRecords';
import type { Fighter } from './Person';

/** Records of what makes heroes strong besides their levels and stars. */
const SOURCES = [IncreSync.EqWear, IncreSync.Stone, IncreSync.Weapon, IncreSync.Pills, IncreSync.Course];

/** A text that changes whenever something in a player's gear may have changed. */
export function gearStateOf(player: Player): string {
  const { pets, stones } = player.view;
  const states = SOURCES.map((sid) => recordsOf(sid)!.state(player));
  return states.join() + JSON.stringify([pets.levels, pets.worn, stones.teams]);
}

interface Armed {
  gear: string;
  /** Fighters by the hero's record, which is replaced when the hero changes. */
  fighters: WeakMap<Rec<'HeroBrief'>, Fighter>;
}
const known = new WeakMap<Player, Armed>();

/**
 * Heroes of a player with everything that adds to their strength. A fighter stays the same object until something of it
 * changes.
 */
export function armed(player: Player, heroes: readonly Rec<'HeroBrief'>[]): Fighter[] {
  const gear = gearStateOf(player);
  let now = known.get(player);
  if (now?.gear !== gear) known.set(player, (now = { gear, fighters: new WeakMap() }));
  const { fighters } = now;
  return heroes.map((hero) => {
    const before = fighters.get(hero);
    if (before?.lv === hero.lv && before.star === hero.star) return before;
    const fighter = { eid: hero.eid, ...propertiesOf(player, hero) };
    fighters.set(hero, fighter);
    return fighter;
  });
}
