import { animation } from '../../../animation';

/** The road leads on: the old map sinks, the next one follows from above. */
export default animation(1.2, {
  Node: {
    y: [
      [0, 0],
      [0.15, 0],
      [1.2, -1280, 'quadInOut'],
    ],
  },
});
