import { button, dialog, label, popup } from '../../../kit';
import { weaponItem } from './pieces';

const item = weaponItem({ name: 'assetItem', at: [0, 66], scale: 1.3 });
const v_lbl_desc_ = label({ name: 'words', wrap: 460, at: [0, -26] });
const v_btn_goto_ = button('yellow', { name: 'goto', text: '前往获取', width: 240, at: [0, -142] });

export default popup(
  dialog({ title: '神器到期', size: [560, 420], close: true }, [item, v_lbl_desc_, v_btn_goto_]),
).with('Wp_timeoutEntityView', { v_lbl_desc_, v_btn_goto_, v_node_assetItem_: item.node });
