import type { FontSource } from '../../sources';

/** Numbers and the words on buttons. */
export default { family: 'Lilita One, Noto Sans SC', weight: 900 } satisfies FontSource;
