import type { MaterialSource } from '../../sources';

export default { effect: 'resources/shader/kawase' } satisfies MaterialSource;
