import { image } from '../../../kit';
import { node } from '../../../prefab';

/**
 * The arena stands in the middle of the screen; below it is room for the cards. The fight chooses the picture, which is
 * wider than the screen, so that nothing shows beside it when it shakes.
 */
export default node({}, [
  image('ui/duel/img/plain', { size: [760, 1700], tint: '#2F5F45' }),
  node({ name: 'ground', at: [0, -60], size: [720, 1280], scale: 1.04 }).with('Sprite'),
]);
