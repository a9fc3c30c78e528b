import type { MaterialSource } from '../../sources';

/** The material of pictures with a `BlendComp`. */
export default { effect: 'resources/shader/blend' } satisfies MaterialSource;
