import { image } from '../../../kit';
import { battleground } from '../../../kit/fight';
import { node } from '../../../prefab';

/** The arena stands in the middle of the screen; below it is room for the cards. */
export default node({}, [
  image('ui/duel/img/plain', { size: [760, 1700], tint: '#2F5F45' }),
  battleground(3),
]);
