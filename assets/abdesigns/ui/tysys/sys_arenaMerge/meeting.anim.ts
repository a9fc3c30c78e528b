import { animation } from '../../../../animation';

/** Both players of a match rush in from their sides, then face each other. */
export default animation(2.2, {
  own: {
    x: [
      [0, -620],
      [0.22, -110, 'quadOut'],
      [2.2, -110],
    ],
  },
  rival: {
    x: [
      [0, 620],
      [0.22, 110, 'quadOut'],
      [2.2, 110],
    ],
  },
  versus: {
    scale: [
      [0, 2.4],
      [0.22, 2.4],
      [0.4, 1.3, 'backOut'],
      [2.2, 1.3],
    ],
    opacity: [
      [0, 0],
      [0.22, 0],
      [0.3, 255],
      [2.2, 255],
    ],
  },
});
