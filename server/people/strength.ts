import type { HeroCountry } from '../../src/base/Define';
import { IncreSync } from '../../src/base/IncreSync';
import type { Player } from '../Player';
import { recordsOf } from '../SyncedRecords';
import { countryOf } from './Person';
import { PlayerPerson } from './PlayerPerson';

/** What a player's strongest heroes are worth together: of all, and of each people that he has. */
export interface Strength {
  readonly power: number;
  readonly byCountry: ReadonlyMap<HeroCountry, number>;
}

/** What makes heroes strong. */
const SOURCES = [
  ...[IncreSync.Hero, IncreSync.EqWear, IncreSync.Stone],
  ...[IncreSync.Weapon, IncreSync.Pills, IncreSync.Course],
];

/** Something else whenever anything of it may have changed. */
function stateOf(player: Player): string {
  const { role, pets, stones } = player.view;
  const counts = SOURCES.map((sid) => recordsOf(sid)!.state(player));
  return JSON.stringify([counts, role.level, pets.levels, pets.worn, stones.teams]);
}

const known = new WeakMap<Player, { state: string; strength: Strength }>();

/** Reckoned anew only after a change: the same object tells that there was none. */
export function strengthOf(player: Player): Strength {
  const state = stateOf(player);
  const before = known.get(player);
  if (before?.state === state) return before.strength;
  const person = new PlayerPerson(player);
  const countries = new Set(person.fighters.map(({ id }) => countryOf(id)));
  const strength = {
    power: person.power,
    byCountry: new Map([...countries].map((country) => [country, person.powerOf(country)])),
  };
  known.set(player, { state, strength });
  return strength;
}
