import { each } from '../../../../art';
import { chickHead, chicks } from '../../../../kit/characters/chick';

export default each('chick_{0}', Object.keys(chicks).map(Number), chickHead);
