import type { MaterialSource } from '../../sources';

/** For pictures with a `BlendComp`. */
export default { effect: 'resources/shader/blend' } satisfies MaterialSource;
