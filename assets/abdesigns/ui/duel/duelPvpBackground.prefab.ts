import { image } from '../../../kit';
import { node } from '../../../prefab';

/**
 * The arena in the middle of the screen, with room for the cards below. Code sets its picture, which is wider than
 * the screen, so that no gap appears when it shakes.
 */
export default node({}, [
  image('ui/duel/img/plain', { size: [760, 1700], tint: '#2F5F45' }),
  node({ name: 'ground', at: [0, -60], size: [720, 1280], scale: 1.04 }).with('Sprite'),
]);
