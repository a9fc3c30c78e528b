import type { HeroCountry } from '../../src/base/Define';
import { heroes } from '../features/heroes/heroes';
import type { Player } from '../Player';
import { gearStateOf } from './armed';
import { countryOf } from './Person';
import { PlayerPerson } from './PlayerPerson';

/** Power of a player's strongest heroes together: of all heroes, and of each country. */
export interface Strength {
  readonly power: number;
  readonly byCountry: ReadonlyMap<HeroCountry, number>;
}

/** A text that changes whenever something that makes heroes strong may have changed. */
const stateOf = (player: Player): string =>
  `${heroes.state(player)} ${player.view.role.level} ${gearStateOf(player)}`;

const known = new WeakMap<Player, { state: string; strength: Strength }>();

/** Computes a player's strength only after a change; until then it returns the same object. */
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
