import type { FontSource } from '../../sources';

/** Titles, names of pages, festive words. */
export default { family: 'Lilita One, ZCOOL KuaiLe, Noto Sans SC', weight: 900 } satisfies FontSource;
