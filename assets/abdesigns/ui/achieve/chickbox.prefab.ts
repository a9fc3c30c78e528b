import { image, readyLight, redDot, SCREENS } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const egg = image('ui/icon/item/zd_egg_1', { name: 'egg', size: [104, 104] });
egg.with('Button', { pressScale: PRESS_SCALE });

export default node({ size: [196, 120] }, [
  readyLight(egg, 150, { name: 'cmRed' }),
  egg,
  redDot({ at: [40, 40] }),
  image(`${SCREENS}/got`, { name: 'gou', at: [4, -6] }),
]);
