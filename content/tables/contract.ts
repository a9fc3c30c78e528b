import { ASSET } from '../../src/base/ASSET';
import type { Content } from '../content';

/** The hero whom players can borrow for a week. He is as strong as the player's hero who vouches for him. */
const GUEST = 20;

export default {
  heroContract: [
    { act: 1, hero: [ASSET.hero, GUEST, 1, 50], decPic: 'contract_words', heroPic: 'contract_hero' },
  ],
  heroContractParam: [{ configID: 1, param: 30 }],
} satisfies Content;
