import { picture, sheet } from '../../../../art';
import { festiveLook, lettering } from '../../../../kit/draw';
import { prizeRays } from '../../../../kit/scenery';

/** The word and the rays for a big prize. */
export default sheet({
  big_word: picture([300, 96], lettering(150, 48, '超级大奖', festiveLook), { air: 10 }),
  big_rays: picture([560, 560], prizeRays()),
});
