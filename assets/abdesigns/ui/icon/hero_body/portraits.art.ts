import { sheet } from '../../../../art';
import { cardPicture, ofFamilies, ofHeroes } from '../../../../kit/characters';

/** Heroes' portraits for cards. The fight loads them by the longer name. */
export default sheet({ ...ofHeroes(cardPicture), ...ofFamilies('hero_image_{0}', cardPicture) });
