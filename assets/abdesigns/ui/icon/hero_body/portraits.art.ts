import { sheet } from '../../../../art';
import { cardPicture, ofFamilies, ofHeroes } from '../../../../kit/characters';

/** Portraits for cards. The fight asks for them by the longer name. */
export default sheet({ ...ofHeroes(cardPicture), ...ofFamilies('hero_image_{0}', cardPicture) });
