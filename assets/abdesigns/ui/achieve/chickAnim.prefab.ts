import { image } from '../../../kit';
import { clip, node } from '../../../prefab';

const heart = (name: string, x: number, size: number) =>
  image('ui/achieve/img/heart', { name, at: [x, 0], size: [size, size], opacity: 0 });

const effect = node({ size: [200, 200] }, [
  heart('left', -70, 48),
  heart('middle', 0, 66),
  heart('right', 70, 48),
]);
effect.with('ClipPlayer', { clips: [clip('ui/achieve/fed')] });
export default effect;
