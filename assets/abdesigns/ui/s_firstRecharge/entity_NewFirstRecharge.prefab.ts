import {
  assetItem,
  atBottom,
  atTop,
  button,
  closeButton,
  image,
  label,
  labelOf,
  LINE,
  list,
  notice,
  page,
  SCREENS,
  touchable,
} from '../../../kit';
import { node } from '../../../prefab';
import { panel } from './panel';

// ---------------------------------------------------------------- seven days

/** The size of a day's cell. Three cells must be visible at once, because the arrows assume it. */
const CELL = [196, 252] as const;
const cell = node({ size: CELL }, [
  assetItem({ name: 'item1', at: [0, 62], scale: 0.84 }),
  assetItem({ name: 'item2', at: [0, -42], scale: 0.84 }),
  label({ name: 'lb', style: 'name', fontSize: 22, at: [0, -108] }),
]);
const days = list({ name: 'days', at: [0, 80], size: [592, CELL[1]], gap: 2, row: cell });
days.child('view/content').get('Layout').set({ type: LINE });
days.get('ScrollView').set({ horizontal: true, vertical: false });

const arrow = (name: string, picture: string, x: number) =>
  touchable({ name, at: [x, 80] }, image(`${SCREENS}/${picture}`, { scale: 0.8 }));
const [previous, next] = [arrow('previous', 'round_previous', -318), arrow('next', 'round_next', 318)];

const recharge = button('yellow', { name: 'recharge', width: 380, size: 'large', at: [0, -136] });
const get = button('green', { name: 'get', text: 2240002, width: 380, size: 'large', at: [0, -136] });

// ---------------------------------------------------------------- the screen

const panels = node({ name: 'UI', size: [720, 1280] }, [
  panel(
    {
      place: 1,
      hero: 11,
      stars: 3,
      ground: 'ui/bigBG/yx_img_bg1',
      words: '买下这个礼包，七天奖励都归你，晚领也行',
    },
    [
      label({
        text: '充值钻石或买别的礼包不算。一直开放',
        style: 'name',
        colour: '#FFF3C4',
        align: 'left',
        at: [-336, -228],
      }),
    ],
  ),
]);
panels.with('Widget', { isAlignTop: true, isAlignBottom: true });

const offer = node({ name: 'offer', size: [720, 520] }, [
  notice([700, 280], { at: [0, 80] }),
  days,
  previous,
  next,
  recharge,
  get,
]);

export default page({ bare: true }, [panels, atBottom(offer), atTop(closeButton({ at: [306, 0] }), 14)]).with(
  'NewFirstRechargeEntityView',
  {
    v_list_rewards_: days,
    v_btn_pre_: previous,
    v_btn_next_: next,
    v_btn_recharge_: recharge,
    v_lbl_rechargetext_: labelOf(recharge),
    v_btn_get_: get,
  },
);
