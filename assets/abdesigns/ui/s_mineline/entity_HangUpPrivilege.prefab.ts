import { AS_NEEDED, assetItem, button, dialog, label, labelOf, LINE, popup } from '../../../kit';
import { node } from '../../../prefab';

/** The offer of the card that lets boards play automatically. */
const rewards = node({ name: 'rewards', at: [0, -18] }, [assetItem()]);
rewards.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 18 });
const buy = button('yellow', { name: 'buy', text: '¥30', width: 240, at: [0, -136] });
const day = label({ name: 'time', style: 'sum', at: [0, 0] });
const data = node({ name: 'left', at: [0, -136], hidden: true }, [day]);

const window = dialog({ title: 7109500, size: [560, 460], close: true }, [
  label({ text: 7109501, style: 'body', wrap: 460, at: [0, 168] }),
  label({ text: '立即获得', style: 'caption', at: [0, 66] }),
  rewards,
  buy,
  data,
]);
export default popup(window).with('HangUpPrivilegeEntityView', {
  v_node_topasset_: rewards,
  v_btn_buy_: buy,
  v_lbl_price_: labelOf(buy),
  v_node_data_: data,
  v_lbl_day_: day,
});
