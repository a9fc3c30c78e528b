import { image, states } from '../../../../kit';
import { node } from '../../../../prefab';

const roof = image('ui/matchTower/img/roof_own', { name: 'roof' });
const owner = roof.with(
  'StateView',
  states({ of: roof, image: ['own', 'enemy'].map((side) => `ui/matchTower/img/roof_${side}`) }),
);
export default node({ size: [380, 88] }, [roof]).with('UIMathchTowerPart', { owner });
