import type { MaterialSource } from '../../sources';

/** For a picture that is chosen: brighter than the others. */
export default {
  effect: 'resources/shader/colour',
  values: {
    colorMat4: [1.08, 0, 0, 0, 0, 1.08, 0, 0, 0, 0, 1.08, 0, 0, 0, 0, 1],
    alphaMat4: [0.14, 0.12, 0.06, 0],
  },
} satisfies MaterialSource;
