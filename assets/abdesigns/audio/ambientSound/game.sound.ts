import type { SoundsSource } from '../../../sources';

export default { chimes: 'chimes' } satisfies SoundsSource;
