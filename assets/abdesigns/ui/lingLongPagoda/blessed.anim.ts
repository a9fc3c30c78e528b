import { animation } from '../../../animation';

/** A light goes out from the blessing that has come over the team. */
export default animation(0.8, {
  '': {
    scale: [
      [0, 0.3],
      [0.8, 1.8],
    ],
    opacity: [
      [0, 0],
      [0.15, 255],
      [0.8, 0],
    ],
  },
});
