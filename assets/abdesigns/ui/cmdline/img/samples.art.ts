import { box, picture, sheet } from '../../../../art';
import { coral, gold, ink, leaf, paper, sky, teal } from '../../../../kit/colours';
import { iconPicture } from '../../../../kit/draw';
import { darkPage } from '../../../../kit/scenery';

/** The colours of the game, one row for each group. */
const PALETTE = [[ink], ...[teal, gold, paper, coral, leaf, sky].map((shades) => Object.values(shades))];
const palette = PALETTE.flatMap((row, y) =>
  row.map(
    (colour, x) => box(x * 52, y * 31, 51, 28, 8, ink) + box(x * 52 + 2, y * 31 + 2, 47, 24, 6, colour),
  ),
);

/** Pictures for the page that shows the kit. */
export default sheet({
  page: picture([1440, 1280], darkPage() + `<g transform="translate(720 0)">${darkPage()}</g>`),
  palette: picture([260, 216], palette.join('')),
  dagger: iconPicture('plain-dagger', 'leather'),
  boot: iconPicture('leather-boot', 'leather'),
  potion: iconPicture('standing-potion', 'rose'),
  key: iconPicture('key'),
  wand: iconPicture('crystal-wand', 'sky'),
  dome: iconPicture('crystal-shrine', 'mint'),
  crown: iconPicture('crown'),
  gem: iconPicture('fire-gem', 'ember'),
  heart: iconPicture('heart-wings', 'rose'),
  rune: iconPicture('rune-stone'),
  level: iconPicture('upgrade'),
  star: iconPicture('round-star', 'coral'),
  armour: iconPicture('abdominal-armor', 'sky'),
  stone: iconPicture('rune-stone', 'violet'),
});
