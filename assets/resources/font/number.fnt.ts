import type { FontSource } from '../../sources';

/** The font for numbers and for the text of buttons. */
export default { family: 'Lilita One, Noto Sans SC', weight: 900 } satisfies FontSource;
