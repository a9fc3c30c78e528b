import { picture, sheet } from '../../../../art';
import { coin, diamond, iconPicture } from '../../../../kit/draw';

const own = (draw: (x: number, y: number, size: number) => string) =>
  picture([72, 72], draw(36, 36, 66), { air: 2 });

/** Things and money by the names that their tables give them. */
export default sheet({
  money_21: own(diamond),
  money_22: own(coin),
  money_23: iconPicture('upgrade'),
  money_24: iconPicture('open-book', 'leather'),
  money_25: iconPicture('rune-stone'),
  money_26: iconPicture('laurels-trophy'),
  money_27: iconPicture('crystal-growth', 'mint'),
  money_28: iconPicture('soul', 'paper'),
  money_31: iconPicture('round-star'),
  money_37: iconPicture('crown'),
  money_43: iconPicture('shiny-apple', 'coral'),
  item_1: iconPicture('ticket', 'parchment'),
  item_2: iconPicture('ticket', 'violet'),
  item_3: iconPicture('quill-ink', 'shell'),
  item_4: iconPicture('film-strip', 'ember'),
  item_9: iconPicture('stone-tablet', 'mint'),
  box_1: iconPicture('swap-bag', 'leather'),
  box_2: iconPicture('shiny-purse'),
  box_3: iconPicture('notebook', 'copper'),
  box_4: iconPicture('spell-book', 'coral'),
});
