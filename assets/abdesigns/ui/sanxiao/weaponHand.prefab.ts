import { image, LINE } from '../../../kit';
import { node } from '../../../prefab';

/** The line from a weapon to the finger, filled with as many arrowheads as fit. */
const arrow = image('ui/sanxiao/img/aim', { size: [58, 40] });
const content = node({ name: 'content', anchor: [0, 0.5], size: [0, 40] });
content.with('Layout', { type: LINE });
const view = node({ name: 'view', anchor: [0, 0.5], size: [5, 40] }, [content]);
view.with('Mask');
view.with('Widget', { isAlignLeft: true, isAlignRight: true });
const strip = node({ name: 'strip', anchor: [0, 0.5], size: [5, 40] }, [view]);
strip.with('ScrollView', { content, horizontal: true, vertical: false });
const list = strip.with('List', { tmpNode: arrow.node, virtual: false });

export default node({ size: [0, 0] }, [strip]).with('WeaponTool/UIXiaoWeaponHand', {
  nodeParent: strip,
  list,
});
