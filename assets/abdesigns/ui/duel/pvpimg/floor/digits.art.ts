import { each, picture, sheet } from '../../../../../art';
import { festiveLook, lettering } from '../../../../../kit/draw';

/** The digits for the number of the pagoda's floor. */
export default sheet(
  each('{0}', [0, 1, 2, 3, 4, 5, 6, 7, 8, 9], (digit) =>
    picture([38, 56], lettering(19, 28, String(digit), { ...festiveLook, size: 46 }), { air: 8 }),
  ),
);
