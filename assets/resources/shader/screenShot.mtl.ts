import type { MaterialSource } from '../../sources';

export default { effect: 'resources/shader/screenShot' } satisfies MaterialSource;
