import {
  AS_NEEDED,
  assetItem,
  button,
  countDown,
  image,
  label,
  labelOf,
  LINE,
  panel,
  popup,
  SCREENS,
  sideBySide,
} from '../../../kit';
import { node } from '../../../prefab';

/** Items side by side, centred. */
const group = (name: string, y: number, scale: number) => {
  const line = node({ name, at: [0, y], size: [0, 116], scale }, [assetItem()]);
  line.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 22 });
  return line;
};

const paid = label({ name: 'paid', style: 'sum', fontSize: 30 });
const goal = label({ name: 'goal', style: 'heading' });
const time = countDown({ style: 'sum', fontSize: 24 });
const go = button('yellow', { name: 'go', width: 320, size: 'large', at: [0, -306] });

const window = panel({ title: 7104111, size: [672, 820] }, [
  image(`${SCREENS}/prize_light`, { at: [0, 150], size: [620, 420] }),
  sideBySide({ name: 'paid', at: [0, 262], gap: 8 }, [
    label({ text: '活动期间已充值', style: 'heading' }),
    paid,
    goal,
  ]),
  go,
  sideBySide({ name: 'time', at: [0, -226], gap: 8 }, [label({ text: '剩余时间:', style: 'caption' }), time]),
]);
const rewards = node({ name: 'UI' }, [group('content1', 140, 1.2), group('content2', -50, 1)]);

export default popup(window.add(rewards)).with('EveryRechargeEntityView', {
  v_lbl_monery_: paid,
  v_lbl_goal_: goal,
  v_btn_recharge_: go,
  v_lbl_rechargetext_: labelOf(go),
  v_cdc_time_: time,
});
