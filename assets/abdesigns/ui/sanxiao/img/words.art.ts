import { disc, each, fade, picture, sheet } from '../../../../art';
import { aimPicture, bubblePicture, fingerPicture, lettering, moveArrowPicture } from '../../../../kit/draw';

const STEPS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const look = {
  size: 190,
  colours: ['#FFFFFF', '#FFE0A0', '#FF8A5C'],
  edge: '#7C1D2A',
  edgeWidth: 26,
  depth: { colour: '#4A1020', by: 9 },
};

export default sheet({
  /** The numbers of the last moves, which are announced one by one. */
  ...each('hc_word_{0}', STEPS, (steps) =>
    picture([220, 200], lettering(110, 100, String(steps), look), { air: 12 }),
  ),
  /** The word after the number of merges in a chain. */
  combo: picture(
    [132, 76],
    lettering(66, 38, '连消', { ...look, size: 60, edgeWidth: 13, depth: undefined }),
    { air: 8 },
  ),
  /** The dots that show which page of the help is open. */
  dot: picture([20, 20], disc(10, 10, 9, '#D8BC8C') + disc(10, 10, 7, '#F1DFBC')),
  dot_on: picture(
    [20, 20],
    disc(10, 10, 10, '#7A3A12') + disc(10, 10, 7.5, fade('#FFF0A6', '#FFC93C', '#EE9A26')),
  ),
  aim: aimPicture(),
  bubble: bubblePicture(),
  arrow: moveArrowPicture(),
  finger: fingerPicture(),
});
