import type { HeroCountry } from '../../src/base/Define';
import { heroes } from '../features/heroes/heroes';
import type { Player } from '../Player';
import { gearStateOf } from './armed';
import { countryOf } from './Person';
import { PlayerPerson } from './PlayerPerson';

/** What a player's strongest heroes are worth together: of all, and of each people that he has. */
export interface Strength {
  readonly power: number;
  readonly byCountry: ReadonlyMap<HeroCountry, number>;
}

/** Something else whenever anything that makes heroes strong may have changed. */
const stateOf = (player: Player): string =>
  `${heroes.state(player)} ${player.view.role.level} ${gearStateOf(player)}`;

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
