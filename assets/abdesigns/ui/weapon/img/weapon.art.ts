import { picture, sheet } from '../../../../art';
import { boxesIn, faint, iconPicture } from '../../../../kit/draw';
import { backdrop, stage } from '../../../../kit/scenery';

const plate = () => {
  const [width, height] = [64, 64];
  const inset = boxesIn(width, height);
  return picture([width, height], inset(0, 18, '#2B1938') + inset(3, 15, '#4A3A63', faint(0.7)), {
    slice: 20,
  });
};

export default sheet({
  forge: backdrop(stage(['#FFD9A0', '#D9705A', '#5A2350'])),
  level: iconPicture('upgrade', 'leaf'),
  grade: iconPicture('rank-3', 'gold'),
  wash: iconPicture('droplet-splash', 'sky'),
  reset: iconPicture('cycle', 'coral'),
  /** The dark ground for texts in the colours of qualities. */
  plate: plate(),
});
