import { disc, glow, picture, sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

export default sheet({
  mine: iconPicture('hut', 'leather'),
  log: iconPicture('scroll-unfurled', 'parchment'),
  team: iconPicture('checked-shield', 'sky'),
  other: iconPicture('clockwise-rotation', 'gold'),
  random: iconPicture('dice-six-faces-five', 'rose', 34),
  light: picture(
    [200, 200],
    disc(100, 100, 98, glow({}, [0, '#FFFFFF', 0.9], [0.4, '#FFF0A0', 0.5], [1, '#FFC93C', 0])),
  ),
});
