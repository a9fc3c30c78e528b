import { COMMON, image, label } from '../../../kit';
import { node } from '../../../prefab';

/** A set of stones in the drop-down list. */
const row = node({ size: [256, 64] }, [
  image(`${COMMON}/tab`, { size: [256, 60] }),
  node({ name: 'sp_icon', at: [-94, 0], size: [48, 48] }).with('Sprite'),
  label({ name: 'lb_item', style: 'tab', at: [20, 0], size: [170, 36] }),
]);
row.with('Button');
row.with('ListItem');
export default row;
