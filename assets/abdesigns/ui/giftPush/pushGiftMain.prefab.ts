import { COMMON, image, label, popup } from '../../../kit';
import { call } from '../../../prefab';
import { giftOffer } from './offer';

const bonusLb = label({ style: 'flag', fontSize: 24, at: [4, 0] });
const bonus = image(`${COMMON}/flag`, { name: 'bonus', at: [226, 150], size: [116, 44] }).add(bonusLb);
const { window, fields, payBtn, getBtn } = giftOffer(bonus);
const view = popup(window).with('UITuiSongGiftMain', { ...fields, bonusLb, bonus: bonus.node });
payBtn.set({ clickEvents: [call(view, 'onClickPay')] });
getBtn.set({ clickEvents: [call(view, 'onClickGet')] });
export default view;
