import type { FontSource } from '../../sources';

/** Titles, names of pages, festive words. */
export default { family: 'Lilita One, ZCOOL KuaiLe, Noto Sans SC' } satisfies FontSource;
