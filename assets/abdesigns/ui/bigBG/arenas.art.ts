import { each, sheet } from '../../../art';
import { rowPicture } from '../../../kit/draw';

const METALS = ['gold', 'silver', 'bronze'] as const;

/** The grounds of the first three places of an arena. */
export default sheet({
  ...each('jjc_di_{0}', [1, 2, 3], (place) => rowPicture(METALS[place - 1])),
});
