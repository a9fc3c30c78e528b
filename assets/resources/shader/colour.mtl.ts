import type { MaterialSource } from '../../sources';

/** The material of sprites with an `HSVComp`. */
export default {
  effect: 'resources/shader/colour',
  values: { colorMat4: [1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1], alphaMat4: [0, 0, 0, 0] },
} satisfies MaterialSource;
