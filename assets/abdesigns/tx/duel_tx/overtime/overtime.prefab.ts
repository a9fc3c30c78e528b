import { wordBanner } from '../parts/wordBanner';

export default wordBanner('ui/duel/img/word_overtime', ['overtime/overtime']);
