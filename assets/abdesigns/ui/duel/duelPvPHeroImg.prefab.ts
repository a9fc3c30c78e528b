import { node } from '../../../prefab';

/** A fighter who waits: his feet stand on his place. */
export default node({}, [
  node({ name: 'Sprite', anchor: [0.5, 0], size: [120, 200] }).with('Sprite'),
  node({ name: 'Node' }),
]);
