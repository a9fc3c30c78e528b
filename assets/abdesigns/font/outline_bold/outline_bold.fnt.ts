import type { FontSource } from '../../../sources';

/** As `outline`, for what must be seen first. */
export default { family: 'Lilita One, Noto Sans SC', weight: 900 } satisfies FontSource;
