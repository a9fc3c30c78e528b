import { image } from '../../../kit';
import { node } from '../../../prefab';

/** The game puts a piece's picture into "hero"; "bg" is left out when it turns. */
export default node({ size: [100, 100] }, [
  image('ui/sanxiao/img/bubble', { name: 'bg' }),
  node({ name: 'hero' }),
]);
