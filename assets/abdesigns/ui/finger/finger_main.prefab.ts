import { AS_NEEDED, COLUMN, label, panel, popup, sideBySide } from '../../../kit';
import { node } from '../../../prefab';

const loItem = node({ name: 'gears', anchor: [0.5, 1], at: [0, 250], size: [608, 0] });
loItem.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, spacingY: 12 });
const lbFreeDec = label({ text: '免费领取还需', style: 'caption' });
const lbFreeTime = label({ style: 'sum', fontSize: 24 });
const wait = sideBySide({ name: 'wait', at: [0, -332], gap: 10 }, [lbFreeDec, lbFreeTime]);

const limit = label({ text: 7135130, style: 'caption', at: [0, -294] });

export default popup(panel({ title: 7104033, size: [672, 760] }, [loItem, limit, wait])).with('FingerUI', {
  loItem,
  lbFreeDec,
  lbFreeTime,
});
