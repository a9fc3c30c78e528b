import { animation } from '../../../../animation';

/**
 * The word for a series of kills. It drops harder for longer series. Before it fades, it calls `beforeFade`, so that a
 * banner can stay.
 */
export const comboClip = (kills: number) =>
  animation(
    1,
    {
      Node: {
        scale: [
          [0, 1.5 + kills * 0.1],
          [0.12, 0.9, 'quadIn'],
          [0.22, 1, 'quadOut'],
        ],
        opacity: [
          [0, 0],
          [0.06, 255],
          [0.75, 255],
          [1, 0],
        ],
      },
    },
    { events: [[0.5, 'beforeFade']] },
  );
