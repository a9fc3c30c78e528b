import { HeroCountry, HeroQuality } from '../src/base/Define';

/** A hero's way of fighting. It determines his stats, their growth, and his place in the formation. */
export type Role = 'tank' | 'warrior' | 'assassin' | 'archer' | 'mage' | 'healer';

export interface CastMember {
  family: number;
  country: HeroCountry;
  role: Role;
  quality: HeroQuality;
  /** The colour of the hero's first star rank: 1 white to 6 red. */
  look: number;
}

const { Orc, Hum, Alien, God, Devil } = HeroCountry;
const { Normal, Elite, Legend } = HeroQuality;

const member = (family: number, country: HeroCountry, role: Role, quality: HeroQuality, look: number) => ({
  family,
  country,
  role,
  quality,
  look,
});

/** The heroes that a player can collect. */
export const heroes: CastMember[] = [
  member(1, Hum, 'warrior', Normal, 2), // boy with a sword
  member(2, Hum, 'archer', Elite, 3), // girl with a bow
  member(3, Hum, 'tank', Elite, 4), // guard with spear and shield
  member(4, Hum, 'warrior', Legend, 5), // golden hair, great sword
  member(5, Alien, 'healer', Normal, 2), // squid girl with a star wand
  member(6, Alien, 'tank', Elite, 3), // one eye, hammer
  member(7, Alien, 'mage', Elite, 4), // crystal hair, staff
  member(8, Alien, 'warrior', Legend, 5), // trident
  member(9, Orc, 'warrior', Normal, 1), // goblin with a club
  member(10, Orc, 'mage', Elite, 3), // skull shaman
  member(11, Orc, 'assassin', Elite, 4), // white fox with a sword
  member(12, Orc, 'tank', Legend, 5), // bull with an axe
  member(13, God, 'archer', Normal, 2), // cherub with a bow
  member(14, God, 'healer', Elite, 3), // halo and staff
  member(15, God, 'tank', Elite, 4), // winged helmet, spear and shield
  member(16, God, 'mage', Legend, 6), // crown and thunder hammer
  member(17, Devil, 'assassin', Normal, 2), // imp with a trident
  member(18, Devil, 'mage', Elite, 3), // witch
  member(19, Devil, 'assassin', Elite, 4), // scythe
  member(20, Devil, 'warrior', Legend, 6), // flame hair, great sword
];

/** The heroes who can wear weapons. */
export const legends = heroes.filter(({ quality }) => quality === Legend);

/** Enemies that players cannot own. */
export const monsters: CastMember[] = [
  member(21, Alien, 'tank', Normal, 1), // slime
  member(22, Devil, 'warrior', Normal, 2), // skeleton soldier
];

export const everybody = [...heroes, ...monsters];

export const memberOf = (family: number) => everybody.find((one) => one.family === family)!;
