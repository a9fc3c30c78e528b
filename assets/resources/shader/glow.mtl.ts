import type { MaterialSource } from '../../sources';

/** Brightens a picture that is selected. */
export default {
  effect: 'resources/shader/colour',
  values: {
    colorMat4: [1.08, 0, 0, 0, 0, 1.08, 0, 0, 0, 0, 1.08, 0, 0, 0, 0, 1],
    alphaMat4: [0.14, 0.12, 0.06, 0],
  },
} satisfies MaterialSource;
