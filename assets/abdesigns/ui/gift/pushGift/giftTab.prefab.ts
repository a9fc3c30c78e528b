import { image, label } from '../../../../kit';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';

const SIZE = [204, 88] as const;

const bg = image('ui/gift/pushGift/imgTeQuan/hdlb_tab_01', { name: 'ground', size: SIZE });
const nameLb = label({ name: 'name', style: 'sign', fontSize: 26, at: [26, 2], size: [96, 40] });
const mark = image('ui/tysys/sys_push/tab_light', { name: 'chosen', size: SIZE });
const tab = node({ size: SIZE }, [bg, nameLb, mark]);
tab.with('Button', { pressScale: PRESS_SCALE });
tab.with('ListItem');
export default tab.with('UIPushBtnItem', { bg, nameLb, mark: mark.node });
