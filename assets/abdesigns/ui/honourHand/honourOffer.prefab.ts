import { notice } from '../../../kit';
import { offer } from './offer';

/* The offer of a book's paid rewards, at the foot of the book. */

const { pieces, show } = offer({
  title: [-236, 28],
  worth: [-236, -28],
  rewards: [10, 0],
  pay: [238, 0],
  size: 80,
  width: 276,
});
export default show(notice([700, 124], { name: 'ui' }).add(...pieces));
