import { ASSET } from '../src/base/ASSET';
import type { Asset } from '../src/base/tables';
import pet from './tables/pets';

const piecesOf = (quality: number) => pet.BeastsLoftEquip.filter((piece) => piece.quality === quality);
const each = (quality: number, weight: number): { weight: number; asset: Asset }[] =>
  piecesOf(quality).map(({ id }, _at, all) => ({
    weight: weight / all.length,
    asset: [ASSET.beastEquip, id, 1],
  }));

/** What an offering to the pets can bring, with weights. On average it is worth forty points. */
export const offerings = [
  { weight: 60, asset: [ASSET.petPiont, 20] as Asset },
  ...each(3, 30),
  ...each(4, 10),
];
