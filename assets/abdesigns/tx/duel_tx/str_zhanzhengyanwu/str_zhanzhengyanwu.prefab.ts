import { wordBanner } from '../parts/wordBanner';

const NAME = 'str_zhanzhengyanwu';

export default wordBanner('ui/duel/img/word_drill', [`${NAME}/${NAME}`, `${NAME}/${NAME}_1`]);
