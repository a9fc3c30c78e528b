import { sheet } from '../../../../art';
import { headPicture, ofHeroes } from '../../../../kit/characters';

export default sheet(ofHeroes(headPicture));
