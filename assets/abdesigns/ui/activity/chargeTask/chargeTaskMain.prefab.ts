import { atTop, between, image, label, list, notice, sheet } from '../../../../kit';
import { node } from '../../../../prefab';
import { SHEET_TOP } from '../limitActs/actHead';

const ACTS = 'ui/activity/limitActs';
const curChargeLb = label({ name: 'paid', style: 'light', align: 'left', at: [-195, 22] });
const countdownLb = label({ name: 'time', style: 'amount', align: 'left', at: [-195, -26] });
const head = node({ name: 'head', size: [720, 260] }, [
  image(`${ACTS}/bigBg/task_recharge`, { anchor: [0.5, 0], at: [210, -126] }),
  image(`${ACTS}/img/task_recharge`, { anchor: [0, 0.5], at: [-338, 84] }),
  notice([430, 136], { at: [-126, -42] }).add(curChargeLb, countdownLb),
]);
const rows = list({ size: [720, 700], edge: 16, row: 'ui/activity/chargeTask/chargeTaskMainItem' });

const root = node({ size: [720, 1280] }, [
  sheet({ top: SHEET_TOP }).add(between(rows, 14, 0)),
  atTop(head, 84),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ChargeTaskMainView', { curChargeLb, countdownLb, list: rows });
