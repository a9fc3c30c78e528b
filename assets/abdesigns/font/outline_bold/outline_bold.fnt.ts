import type { FontSource } from '../../../sources';

/** A bolder `outline`, for the most important texts. */
export default { family: 'Lilita One, Noto Sans SC', weight: 900 } satisfies FontSource;
