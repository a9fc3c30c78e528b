import { node } from '../../../prefab';

/** A hero who waits for the next fight. The node's position is at the hero's feet. */
export default node({}, [
  node({ name: 'Sprite', anchor: [0.5, 0], size: [120, 200] }).with('Sprite'),
  node({ name: 'Node' }),
]);
