import { label, popup } from '../../../kit';
import { call } from '../../../prefab';
import { giftOffer } from '../giftPush/offer';

const hint = label({ name: 'hint', text: 2400034, style: 'caption', at: [0, 168] });
const { window, fields, payBtn } = giftOffer(hint);
const view = popup(window).with('UIBattleGiftMain', { ...fields, hint: hint.node });
payBtn.set({ clickEvents: [call(view, 'onClickPay')] });
export default view;
