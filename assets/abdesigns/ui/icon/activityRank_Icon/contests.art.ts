import { picture, sheet } from '../../../../art';
import { icon } from '../../../../kit/draw';

/* A large icon for each contest. */

const SIZE = 330;
const banner = (...[name, tone]: [name: string, tone?: Parameters<typeof icon>[4]]) =>
  picture([SIZE, SIZE], icon(SIZE / 2, SIZE / 2, SIZE - 30, name, tone, { rim: 30 }), { air: 14 });

export default sheet({
  rank_campaign: banner('flying-flag', 'coral'),
  rank_power: banner('crossed-swords', 'sky'),
  rank_recruit: banner('magic-portal', 'violet'),
  rank_weapons: banner('trident', 'sky'),
  rank_stones: banner('rune-stone', 'violet'),
  rank_pray: banner('prayer', 'paper'),
  rank_worship: banner('incense', 'coral'),
});
