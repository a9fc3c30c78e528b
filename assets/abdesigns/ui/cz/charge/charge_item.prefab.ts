import { AS_NEEDED, button, COMMON, image, label, labelOf, LINE, SCREENS, states } from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { call, color, node } from '../../../../prefab';

const SIZE = [672, 148] as const;

const iconSp = node({ name: 'icon', at: [-262, 4], size: [104, 104] }).with('Sprite');
const nameLb = label({ name: 'name', style: 'heading', align: 'left', at: [-194, 42] });
const desLb = node({ name: 'words', anchor: [0, 0.5], at: [-194, 4] }).with('RichText', {
  fontSize: 22,
  maxWidth: 330,
  color: color(textColours.body),
});

const addition = node({ name: 'add', size: [176, 40] }, [
  image(`${COMMON}/diamond`, { name: 'vip_icon', at: [-70, 0], size: [34, 34] }),
  label({ name: 'vip_lb', style: 'sum', fontSize: 22, align: 'left', at: [-48, 0] }),
]);
const addLayout = node({ name: 'adds', anchor: [0, 0.5], at: [-196, -40], size: [0, 40] }, [addition]);
addLayout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 6 });

const first = image(`${COMMON}/flag`, { name: 'first', at: [270, 62], size: [116, 36] }).add(
  label({ text: '首次特价', style: 'flag', at: [4, 0] }),
  label({ text: 7135124, style: 'caption', fontSize: 20, at: [-184, -58] }),
);
const buy = button('blue', { name: 'buy', width: 164, at: [240, -4] });

/** The area of the card that turns it over when tapped. */
const info = node({ name: 'info', at: [-84, 0], size: [480, SIZE[1]] });
const sign = image(`${SCREENS}/round_help`, { name: 'sign', at: [126, 46], scale: 0.5 });

const infoDesLb = label({
  name: 'infoWords',
  style: 'body',
  fontSize: 22,
  wrap: 326,
  align: 'left',
  at: [-163, 40],
});
const infoNode = image(`${COMMON}/field`, {
  name: 'pinfo',
  at: [-28, -22],
  size: [350, 96],
  hidden: true,
}).add(infoDesLb);

const row = image(`${COMMON}/row`, { size: SIZE });
row.add(iconSp, nameLb, desLb, addLayout, sign, buy, first, info, infoNode);
row.with(
  'StateView',
  states({ of: row, image: [`${COMMON}/row`, `${COMMON}/row_on`] }, { of: first, shown: [false, true] }),
);
row.with('ChargeItemRender');
const item = row.with('ChargeItem', {
  infoNode: infoNode.node,
  cardState: info.with('StateView', states({ of: sign, shown: [true, false] })),
  nameLb,
  desLb,
  iconSp,
  addLayout,
  priceLb: labelOf(buy),
  infoDesLb,
});
buy.set({ clickEvents: [call(item, 'onClickBuy')] });
info.with('Button', { clickEvents: [call(item, 'onClickInfo')] });
export default item;
