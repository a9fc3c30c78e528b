import {
  AS_NEEDED,
  assetItem,
  atBottom,
  between,
  button,
  COMMON,
  countDown,
  image,
  label,
  labelOf,
  LINE,
  list,
  redDot,
  SCREENS,
  sheet,
  sideBySide,
} from '../../../kit';
import { node } from '../../../prefab';
import { offerRow } from './offerRow';

const packages = list({
  size: [688, 620],
  gap: 8,
  edge: 6,
  row: offerRow({ items: 'layout', points: 'left' }),
});

// ---------------------------------------------------------------- the bonus for all

const items = node({ name: 'layout', anchor: [0, 0.5], at: [-330, 0], size: [0, 116], scale: 0.8 }, [
  assetItem(),
]);
items.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 10 });
const bonus = button('green', { name: 'bonus', text: 2260008, width: 168, at: [220, 0] });
const dot = redDot({ at: [78, 36] });
items.set({ at: [-524, 0] });
bonus.add(items, dot);
const progress = label({ name: 'progress', style: 'sum', fontSize: 26 });
const bonusRow = image(`${COMMON}/row_on`, { name: 'bonusRow', at: [0, -82], size: [676, 132] }).add(
  sideBySide({ name: 'words', at: [0, 0], gap: 4 }, [
    label({ text: '拿齐三份可领', style: 'caption' }),
    progress,
  ]),
  bonus,
);

const time = countDown({ style: 'sum', fontSize: 24 });
const all = button('yellow', { name: 'all', width: 380, size: 'large' });

/** The treasure in the middle of the space that the packages leave free. With more packages they would cover it. */
const treasure = node({ name: 'treasure', at: [0, -312], size: [300, 160] }, [
  image(`${SCREENS}/paper_rays`, { size: [300, 300] }),
  image(`${SCREENS}/chest`),
]);

const root = node({ size: [720, 1280] }, [
  sheet({ top: 112 }, [
    bonusRow,
    sideBySide({ name: 'time', at: [0, -174], gap: 10 }, [
      label({ text: '免费的当天不领就没了，今日剩余', style: 'caption' }),
      time,
    ]),
  ]).add(treasure, between(packages, 202, 128), atBottom(all, 16)),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('EveryRechargeListEntityView', {
  v_list_list_: packages,
  v_lbl_progress_: progress,
  v_cdc_countDownLb_: time,
  v_btn_all_recharge_: all,
  v_lbl_all_recharge_: labelOf(all),
  v_btn_get_: bonus,
  v_node_redPoint_: dot.node,
});
