import { ASSET } from '../src/base/ASSET';
import type { Asset } from '../src/base/tables';
import pet from './tables/pets';

const piecesOf = (quality: number) => pet.BeastsLoftEquip.filter((piece) => piece.quality === quality);
const each = (quality: number, weight: number): { weight: number; asset: Asset }[] =>
  piecesOf(quality).map(({ id }, _at, all) => ({
    weight: weight / all.length,
    asset: [ASSET.beastEquip, id, 1],
  }));

/** How often an offering brings food, and equipment of the first and of the second pet, in percent. */
export const offeringShares = { food: 60, fox: 30, dragon: 10 };

/** What an offering to the pets can bring, with weights. On average it is worth forty points. */
export const offerings = [
  { weight: offeringShares.food, asset: [ASSET.petPiont, 20] as Asset },
  ...each(3, offeringShares.fox),
  ...each(4, offeringShares.dragon),
];
