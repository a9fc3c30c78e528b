import { label, popup } from '../../../kit';
import { call } from '../../../prefab';
import { giftOffer } from '../giftPush/offer';

const hint = label({ name: 'hint', text: 2400034, style: 'caption', at: [0, -30] });
const rules = label({ text: '每天开放一个，没有期限，战败时可以再来', style: 'caption', at: [0, 168] });
const { window, fields, payBtn } = giftOffer(hint, rules);
const view = popup(window).with('UIBattleGiftMain', { ...fields, hint: hint.node });
payBtn.set({ clickEvents: [call(view, 'onClickPay')] });
export default view;
