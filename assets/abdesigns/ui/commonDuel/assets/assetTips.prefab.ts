import { AS_NEEDED, COLUMN, image, itemHead, label, notice, popup, SCREENS } from '../../../../kit';
import { node } from '../../../../prefab';

/* The explanation of an item, beside the tapped item. Its height depends on the text. */

const WIDTH = 560;

const assetNode = itemHead({ bare: true, width: WIDTH - 20 });
const contentDec = label({ style: 'light', wrap: WIDTH - 72, align: 'left', anchor: [0.5, 1] });
const plate = notice([WIDTH, 240]);
plate.node.set({ name: 'plate' });
plate.add(assetNode, contentDec);
plate.with('Layout', {
  type: COLUMN,
  resizeMode: AS_NEEDED,
  alignHorizontal: true,
  paddingTop: 12,
  paddingBottom: 30,
});
const arrow = image(`${SCREENS}/bubble_arrow`, { name: 'arrow', hidden: true });
const bubble = node({ name: 'ui' }, [plate, arrow]);

export default popup(bubble).with('AssetTipsComp', {
  assetNode,
  contentDec,
  bubble,
  plate: plate.node,
  arrow: arrow.node,
});
