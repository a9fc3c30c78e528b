import { AS_NEEDED, assetItem, button, dialog, label, LINE, popup } from '../../../kit';
import { node } from '../../../prefab';

/* The free dice of the day. */

const layout = node({ name: 'gifts', at: [0, 34], size: [480, 130] }, [assetItem()]);
layout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 40, alignVertical: true });
const confirm = button('yellow', { name: 'close', text: '收下', width: 220, at: [0, -124] });
const window = dialog({ title: '今日骰子', size: [560, 420] }, [
  label({ text: '每天都有新骰子，没用完的会保留', style: 'body', at: [0, 130] }),
  layout,
  confirm,
]);
export default popup(window).with('ChickenRunDailyRewardView', { layout });
