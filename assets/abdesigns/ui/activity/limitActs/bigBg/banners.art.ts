import { picture, sheet } from '../../../../../art';
import { icon } from '../../../../../kit/draw';

/* A large icon for each activity, shown at the edge of its page. */

const SIZE = 250;
const banner = (...[name, tone]: [name: string, tone?: Parameters<typeof icon>[4]]) =>
  picture([SIZE, SIZE], icon(SIZE / 2, SIZE / 2, SIZE - 24, name, tone, { rim: 26 }), { air: 12 });

export default sheet({
  task_login: banner('calendar', 'sky'),
  task_level: banner('laurels-trophy'),
  task_recruit: banner('magic-portal', 'violet'),
  task_pray: banner('prayer', 'paper'),
  task_worship: banner('incense', 'coral'),
  task_diamonds: banner('emerald', 'sky'),
  task_heroes: banner('crown'),
  task_weapons: banner('trident', 'sky'),
  task_stones: banner('rune-stone', 'violet'),
  task_turntable: banner('star-swirl'),
  task_goddess: banner('star-medal', 'sky'),
  task_recharge: banner('shiny-purse'),
  recharge_days: banner('locked-chest', 'gold'),
  hero_gift: banner('present', 'coral'),
  customized: banner('present', 'violet'),
});
