import { node, sound } from '../../../../prefab';
import { brawl } from '../parts/brawl';
import { wordBanner } from '../parts/wordBanner';

const NAME = 'str_zhanzhengyanwu';
const banner = wordBanner('ui/duel/img/word_drill', [`${NAME}/${NAME}`, `${NAME}/${NAME}_1`]);
banner.with('AudioComp', { clip: sound('audio/skilleffecet/crit') });
banner.with('Widget', { isAlignTop: true, isAlignBottom: true, isAlignLeft: true, isAlignRight: true });

/** The dust cloud over the battlefield, which lies above the board at a fixed height over the screen's lower edge. */
const field = node({ name: 'field', scale: 1.45 }, [brawl()]);
field.with('Widget', { isAlignBottom: true, bottom: 976 });

export default banner.node.add(field);
