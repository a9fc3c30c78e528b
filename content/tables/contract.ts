import { ASSET } from '../../src/base/ASSET';
import type { Content } from '../content';

/** The heroes whom players can borrow, in turn. Each is as strong as the player's hero who vouches for him. */
const GUESTS = [20, 4, 16];

export default {
  heroContract: GUESTS.map((guest, at) => ({
    act: at + 1,
    hero: [ASSET.hero, guest, 1, 50],
    decPic: `contract_words_${guest}`,
    heroPic: `contract_hero_${guest}`,
  })),
  heroContractParam: [{ configID: 1, param: 30 }],
} satisfies Content;
