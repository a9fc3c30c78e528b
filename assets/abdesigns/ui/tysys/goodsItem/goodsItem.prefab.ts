import { assetItem, button, COMMON, image, label, labelOf, redDot, slot, states } from '../../../../kit';
import { buttonTones } from '../../../../kit/colours';
import { GOODS_SIZE } from '../../../../kit/pieces/goods';
import { call } from '../../../../prefab';

const [width, height] = GOODS_SIZE;

const nameLb = label({ name: 'name', style: 'heading', fontSize: 23, at: [0, 107], size: [width - 24, 34] });
const defaultComp = assetItem({ name: 'item', at: [0, 32], scale: 0.9 });
const limitLb = label({ name: 'limit', style: 'caption', fontSize: 22, at: [0, -41] });
const saleBtn = button('blue', { name: 'buy', width: 188, size: 'small', at: [0, -102] });
const priceLb = labelOf(saleBtn);
const priceSp = slot({ name: 'money', at: [-56, 5], size: [44, 44] });
const dot = redDot({ at: [84, 30] });
saleBtn.add(priceSp, dot);
const priceState = saleBtn.with(
  'StateView',
  states(
    { of: priceSp, shown: [true, false] },
    {
      of: priceLb,
      at: [
        [20, 5],
        [0, 5],
      ],
    },
  ),
);
const freeState = saleBtn.with(
  'StateView',
  states(
    { of: saleBtn.get('Sprite'), image: [`${COMMON}/btn_blue_small`, `${COMMON}/btn_green_small`] },
    { of: priceLb, colour: [buttonTones.blue.label, buttonTones.green.label] },
  ),
);
const discountLb = label({ style: 'flag', at: [4, 0] });
const discount = image(`${COMMON}/flag`, { name: 'discount', at: [55, 144], size: [108, 34] }).add(
  discountLb,
);
const recommend = image(`${COMMON}/flag`, { name: 'recommend', at: [70, 144], size: [76, 34] }).add(
  label({ text: '推荐', style: 'flag', at: [4, 0] }),
);
const soldOut = label({ name: 'soldOut', text: 2400023, style: 'heading', at: [0, -102] });

const cell = image(`${COMMON}/row`, { size: [width, height] }).add(
  nameLb,
  defaultComp,
  limitLb,
  saleBtn,
  soldOut,
  discount,
  recommend,
);
// the order of the states must be that of `GoodsItemComp`
cell.with(
  'StateView',
  states({ of: discount, shown: [false, true, false] }, { of: recommend, shown: [false, false, true] }),
);
cell.with(
  'StateView',
  states({ of: saleBtn, shown: [true, false, true] }, { of: soldOut, shown: [false, true, false] }),
);
cell.with('StateView', states({ of: limitLb, shown: [false, true] }));
const besideName = {
  of: defaultComp,
  at: [
    [0, 44],
    [0, 32],
  ] as const,
  scale: [1, 0.9],
};
cell.with('StateView', { ...states({ of: nameLb, shown: [false, true] }, besideName), _curstate: 1 });

const item = cell.with('GoodsItemComp', {
  defaultComp,
  nameLb,
  limitLb,
  priceSp,
  priceLb,
  priceState,
  freeState,
  discountLb,
  saleBtn,
  saleBtnRed: dot.with('RedNodeComp'),
});
saleBtn.set({ clickEvents: [call(item, 'onClickBuy')] });
export default item;
