import { image } from '../../../kit';
import { node } from '../../../prefab';

/** The finger stays at the tip of the arrow while the arrow grows. */
const finger = node({ name: 'finger' }, [image('ui/sanxiao/img/finger', { at: [24, -28], scale: 0.86 })]);
const tip = node({ name: 'tip', size: [0, 0] }, [finger]).with('Widget', { isAlignRight: true });
const arrow = image('ui/sanxiao/img/arrow', { name: 'arrow', size: [96, 56], anchor: [0, 0.5] }).add(tip);
const parent = node({ name: 'parent' }, [arrow]);

export default node({ size: [0, 0] }, [parent]).with('UIXiaoFinger', {
  jtNode: arrow.node,
  fingerNode: finger,
  parentNode: parent,
});
