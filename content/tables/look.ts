import { ASSET } from '../../src/base/ASSET';
import { heroes } from '../cast';
import type { Content } from '../content';

/** How players show themselves: with the head of a hero they have met, and a frame around it. */

const FIRST_HEAD = 10999;
const HEADS = 11000;
const FIRST_FRAME = 1;

const TEXTS = 7107000;
const HERO_NAMES = 202000;
const EVERY_STAR = 10;

/** A head that comes with a hero. */
const headOf = (headId: number, hero: number, rank: number) => ({
  headId,
  rank,
  picId: String(hero),
  getDesc: [ASSET.hero, hero, 1, EVERY_STAR],
  name: HERO_NAMES + hero,
  des: TEXTS + 1,
  way: [],
});

export default {
  RoleHead: [
    { ...headOf(FIRST_HEAD, heroes[0]!.family, 0), des: TEXTS },
    ...heroes.slice(1).map(({ family }, at) => headOf(HEADS + family, family, at + 1)),
  ],
  RoleFrame: [
    {
      frameId: FIRST_FRAME,
      rank: 1,
      picId: 'frame_1',
      name: TEXTS + 10,
      des: TEXTS,
      quality: 1,
      time: 0,
      way: [],
    },
  ],
} satisfies Content;
