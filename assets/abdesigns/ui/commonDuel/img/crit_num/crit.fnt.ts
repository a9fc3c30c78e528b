import type { FontSource } from '../../../../../sources';

/** The font for the damage of critical hits in fights one against one. */
export default { family: 'Lilita One, Noto Sans SC', weight: 900 } satisfies FontSource;
