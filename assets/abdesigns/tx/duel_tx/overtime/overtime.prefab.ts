import { wordBanner } from '../parts/wordBanner';

/** The next word comes before this one has gone. */
export default wordBanner('ui/duel/img/word_overtime', ['overtime/overtime'], 150);
