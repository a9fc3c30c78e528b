import type { FontSource } from '../../sources';

/** The font for titles, names of pages and festive texts. */
export default { family: 'Lilita One, ZCOOL KuaiLe, Noto Sans SC', weight: 900 } satisfies FontSource;
