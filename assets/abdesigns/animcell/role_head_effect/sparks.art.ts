import { glow, disc, path, picture, sheet } from '../../../art';

const STAR = 'M14 0L17 11L28 14L17 17L14 28L11 17L0 14L11 11Z';
const spark = (colour: string) =>
  picture([28, 28], disc(14, 14, 14, glow({}, [0, colour, 0.8], [1, colour, 0])) + path(STAR, '#FFFFFF'));

/** The sparks over the heads of winners. */
export default sheet({
  gold: spark('#FFD45A'),
  sky: spark('#7FE3FF'),
  rose: spark('#FF9FC4'),
  violet: spark('#C79BFF'),
  leaf: spark('#A8F08A'),
});
