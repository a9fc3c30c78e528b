import { image } from '../../../kit';
import { node } from '../../../prefab';

/**
 * A piece that flies in a bubble. Code adds the picture of the piece to "hero", and hides "bg" when the piece
 * turns.
 */
export default node({ size: [100, 100] }, [
  image('ui/sanxiao/img/bubble', { name: 'bg' }),
  node({ name: 'hero' }),
]);
