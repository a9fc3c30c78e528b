import {
  AS_NEEDED,
  button,
  closeButton,
  COMMON,
  image,
  label,
  labelOf,
  LINE,
  listAcross,
  redDot,
  SCREENS,
  sideBySide,
} from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';

/** The window of a limited gift: its items and one price, with tabs for further gifts. */
export function giftOffer(...more: readonly AnyHandle[]) {
  const titleLb = label({ name: 'title', style: 'festive', fontSize: 40, at: [0, 250], size: [420, 60] });
  const timeLb = label({ name: 'time', style: 'caption', at: [0, 168] });
  const rewards = node({ name: 'rewards', at: [0, 76], size: [0, 116], scale: 0.94 });
  rewards.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 14, alignVertical: true });
  const vipIcon = image('ui/icon/item/money_37', { name: 'vipIcon', size: [44, 44] });
  const vipLb = label({ name: 'vip', style: 'sum', fontSize: 25 });
  const vip = sideBySide({ name: 'points', at: [0, -30], gap: 4 }, [vipIcon, vipLb]);

  const payBtn = button('yellow', { name: 'pay', width: 300, size: 'large', at: [0, -112] });
  const red = redDot({ at: [138, 40] });
  const getBtn = button('green', { name: 'get', text: 2260008, width: 300, size: 'large', at: [0, -112] });
  getBtn.add(red);
  const tabList = listAcross({
    name: 'gifts',
    size: [536, 84],
    at: [0, -216],
    gap: 7,
    edge: 1,
    centred: true,
    selects: true,
    row: 'ui/giftPush/giftTab',
  });

  const [width, height] = [624, 560];
  const place = { name: 'ground', anchor: [0.5, 1], at: [0, height / 2], size: [width, height] } as const;
  const ground = image(`${COMMON}/dialog`, place);
  const window = node({ name: 'ui', size: [width, height] }, [
    ground,
    image(`${SCREENS}/prize_light`, { at: [0, 372], size: [420, 420] }),
    image('ui/tysys/sys_push/tjlb_img_tj', { name: 'parcel', at: [0, 376], scale: 1.9 }),
    image(`${SCREENS}/ribbon`, { at: [0, 240] }),
    titleLb,
    timeLb,
    rewards,
    vip,
    payBtn,
    getBtn,
    tabList,
    ...more,
    closeButton({ at: [290, 262] }),
  ]);
  const fields = {
    ground: ground.node,
    titleLb,
    timeLb,
    vipLb,
    vipIcon: vipIcon.node,
    priceLb: labelOf(payBtn),
    payBtn: payBtn.node,
    getBtn: getBtn.node,
    rewards,
    red: red.node,
    tabList,
  };
  return { window, fields, payBtn, getBtn };
}
