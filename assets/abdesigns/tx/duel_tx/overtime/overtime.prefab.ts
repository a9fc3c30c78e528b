import { wordBanner } from '../parts/wordBanner';

/** The banner for overtime. It stands 150 higher than others, because the next banner can appear before it is gone. */
export default wordBanner('ui/duel/img/word_overtime', ['overtime/overtime'], 150);
