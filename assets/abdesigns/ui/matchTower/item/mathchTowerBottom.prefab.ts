import { image, states } from '../../../../kit';
import { FOOT } from '../../../../kit/games/tower';
import { node } from '../../../../prefab';

const foot = image('ui/matchTower/img/foot_own', { name: 'foot', at: [0, 1] });
const owner = foot.with(
  'StateView',
  states({ of: foot, image: ['own', 'enemy'].map((side) => `ui/matchTower/img/foot_${side}`) }),
);
export default node({ size: [380, FOOT] }, [foot]).with('UIMathchTowerPart', { owner });
