import { animation } from '../../../animation';

/** The egg rocks harder and harder, jumps, and breaks. */
export default animation(
  0.9,
  {
    eggSp: {
      angle: [
        [0, 0],
        [0.1, -9],
        [0.24, 10],
        [0.36, -14],
        [0.48, 15],
        [0.56, 0],
      ],
      scale: [
        [0.5, 1],
        [0.66, 1.28, 'quadOut'],
        [0.74, 0.2, 'quadIn'],
        [0.9, 1, 'backOut'],
      ],
    },
  },
  { events: [[0.7, 'callBackReward']] },
);
