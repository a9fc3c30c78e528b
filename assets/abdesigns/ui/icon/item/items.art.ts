import { disc, glow, oval, picture, sheet } from '../../../../art';
import { ink } from '../../../../kit/colours';
import { coin, diamond, glyph, iconPicture } from '../../../../kit/draw';

const own = (draw: (x: number, y: number, size: number) => string) =>
  picture([72, 72], draw(36, 36, 66), { air: 2 });

/** A ball of medicine with a sign on it. */
const pellet = (sign: string, light: string, middle: string, deep: string) =>
  picture(
    [72, 72],
    disc(36, 38, 31, ink, 'opacity=".4"') +
      disc(36, 35, 31, ink) +
      disc(36, 35, 27.5, glow({ at: [0.36, 0.28], radius: 0.8 }, light, middle, deep)) +
      glyph(36, 37, 34, sign, deep) +
      glyph(36, 35, 34, sign, light) +
      oval(27, 19, 10, 5, '#fff', 'opacity=".75" transform="rotate(-24 27 19)"'),
    { air: 2 },
  );

/** Things and money by the names that their tables give them. */
export default sheet({
  money_21: own(diamond),
  money_22: own(coin),
  money_23: iconPicture('upgrade'),
  money_24: iconPicture('open-book', 'leather'),
  money_25: iconPicture('rune-stone'),
  money_26: iconPicture('laurels-trophy'),
  money_28: iconPicture('soul', 'paper'),
  money_31: iconPicture('round-star'),
  money_35: iconPicture('laurel-crown', 'leaf'),
  point_1: iconPicture('round-star'),
  point_2: iconPicture('open-book', 'mint'),
  point_3: iconPicture('medal'),
  point_4: iconPicture('puzzle', 'sky'),
  point_5: iconPicture('maze', 'copper'),
  point_6: iconPicture('firework-rocket', 'coral'),
  point_7: iconPicture('calendar', 'sky'),
  item_61: iconPicture('wheat', 'parchment'),
  item_62: iconPicture('corn'),
  item_63: iconPicture('earth-worm', 'rose'),
  money_37: iconPicture('crown'),
  money_43: iconPicture('shiny-apple', 'coral'),
  item_2: iconPicture('ticket', 'coral'),
  item_3: iconPicture('quill-ink', 'shell'),
  item_4: iconPicture('film-strip', 'ember'),
  item_9: iconPicture('stone-tablet', 'mint'),
  item_12: iconPicture('crystal-bars', 'sky'),
  item_13: iconPicture('crystal-shine', 'violet'),
  item_14: iconPicture('spell-book', 'mint'),
  item_15: iconPicture('key', 'violet'),
  item_16: iconPicture('scroll-unfurled', 'parchment'),
  item_17: iconPicture('hourglass', 'parchment'),
  item_18: iconPicture('stone-block', 'steel'),
  item_19: iconPicture('metal-bar', 'steel'),
  item_20: iconPicture('feather', 'sky'),
  item_23: iconPicture('star-swirl'),
  item_24: iconPicture('sands-of-time', 'mint'),
  item_25: iconPicture('electric', 'mint'),
  item_26: iconPicture('ticket', 'sky'),
  item_27: iconPicture('dice-six-faces-five', 'paper'),
  item_28: iconPicture('perspective-dice-six', 'coral'),
  item_29: iconPicture('token'),
  item_30: iconPicture('ticket', 'ember'),
  item_40: iconPicture('easter-egg', 'rose'),
  item_47: iconPicture('flying-flag', 'coral'),
  item_48: iconPicture('tower-flag', 'copper'),
  ticket_1: iconPicture('ticket', 'parchment'),
  ticket_2: iconPicture('ticket', 'violet'),
  ticket_3: iconPicture('ticket', 'rose'),
  ticket_4: iconPicture('shiny-apple', 'mint'),
  ticket_5: iconPicture('incense', 'coral'),
  money_29: iconPicture('two-coins', 'leaf'),
  money_30: iconPicture('two-coins', 'copper'),
  money_34: iconPicture('medal'),
  money_39: iconPicture('big-egg', 'shell'),
  dust_1: iconPicture('powder', 'sky'),
  dust_2: iconPicture('powder', 'violet'),
  egg_1: iconPicture('big-egg', 'shell'),
  egg_2: iconPicture('big-egg', 'steel'),
  egg_3: iconPicture('big-egg'),
  money_40: iconPicture('token', 'sky'),
  money_44: iconPicture('chicken'),
  zd_egg_1: iconPicture('big-egg', 'shell', 104),
  zd_egg_2: iconPicture('big-egg', 'steel', 104),
  zd_egg_3: iconPicture('big-egg', 'gold', 104),
  video: iconPicture('film-projector', 'sky'),
  pill_1: pellet('flame', '#FFD9A0', '#F2644C', '#A3262E'),
  pill_2: pellet('shield', '#D6F3FF', '#4C9FD6', '#1F4F94'),
  pill_3: pellet('three-leaves', '#E6FFB8', '#5FB84A', '#23603C'),
  pill_4: pellet('yin-yang', '#FFFBE0', '#F2A533', '#9A4A12'),
  box_1: iconPicture('swap-bag', 'leather'),
  box_2: iconPicture('shiny-purse'),
  box_3: iconPicture('notebook', 'copper'),
  box_4: iconPicture('spell-book', 'coral'),
  box_5: iconPicture('jigsaw-box', 'violet'),
  box_6: iconPicture('jigsaw-box', 'ember'),
  box_149: iconPicture('present', 'gold'),
  box_101: iconPicture('locked-chest', 'copper'),
  box_102: iconPicture('locked-chest', 'leaf'),
  box_103: iconPicture('locked-chest', 'sky'),
  box_104: iconPicture('locked-chest', 'ember'),
  box_105: iconPicture('locked-chest', 'gold'),
});
