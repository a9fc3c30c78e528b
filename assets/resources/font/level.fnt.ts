import type { FontSource } from '../../sources';

/** The font for levels on small pieces: its letter l is a sign for the level. */
export default {
  family: 'Lilita One, Noto Sans SC',
  weight: 900,
  signs: { l: 'Lv' },
} satisfies FontSource;
