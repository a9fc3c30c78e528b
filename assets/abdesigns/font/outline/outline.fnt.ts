import type { FontSource } from '../../../sources';

/** The font for numbers and names on pictures. */
export default { family: 'Lilita One, Noto Sans SC', weight: 700 } satisfies FontSource;
