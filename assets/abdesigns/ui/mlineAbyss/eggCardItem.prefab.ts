import { COMMON, image, label, redDot } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { clip, node } from '../../../prefab';
import { shards } from './shards';

/** The card of a kind of eggs. */
const card = image('ui/mlineAbyss/zd_img/zd_bg1', { name: 'eggCardItem' });
const press = image(`${COMMON}/btn_yellow_small`, { name: 'btn', at: [0, -150], size: [168, 66] }).add(
  label({
    name: 'Label',
    style: 'heading',
    fontSize: 25,
    colour: textColours.onYellow,
    at: [0, 4],
    size: [150, 36],
  }),
);
const dot = redDot({ at: [90, 184] });
dot.with('RedNodeComp');
const words = node({ name: 'descLb', at: [0, -84] }).with('RichText', {
  fontSize: 20,
  maxWidth: 164,
  horizontalAlign: 1,
});
card.add(
  image('ui/icon/egg_icon/zd_egg_1', { name: 'eggSp', at: [0, 76] }),
  image('ui/mlineAbyss/zd_img/zd_word_1', { name: 'nameSp', at: [0, -22] }),
  label({ name: 'numLb', style: 'number', fontSize: 32, align: 'right', at: [86, 14] }),
  words,
  press,
  dot,
  image('ui/mlineAbyss/zd_img/zd_flash', { name: 'flash', at: [0, 76], hidden: true }),
  ...shards.map((_, at) =>
    image(`ui/mlineAbyss/zd_img/zd_shard${(at % 3) + 1}`, { name: `shard${at}`, at: [0, 76], hidden: true }),
  ),
);
card.with('Button', { pressScale: 0.97 });
const ani = card.with('ClipPlayer', { clips: [clip('ui/mlineAbyss/eggAni')] });
card.with('EggCardItem', { ani });
export default card;
