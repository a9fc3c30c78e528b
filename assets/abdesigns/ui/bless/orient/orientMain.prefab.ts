import { assetItem, atBottom, button, COMMON, image, label, labelOf, SCREENS, states } from '../../../../kit';
import { ITEM_SIZE } from '../../../../kit/measures';
import { touchable } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';
import { purse } from '../purse';
import { words } from '../words';
import { ticketCost } from '../../recruit/drawButton';
import { DRAWS_BOTTOM } from '../worship/buttons';

const PITCH = 168;

/** A place for a prize: a plus while the player has not chosen one, an arrow to change the choice. */
function prizeSlot(i: number) {
  const [x, y] = [(i % 3) - 1, 1 - Math.floor(i / 3)];
  const ground = image(`${SCREENS}/card_light`, { name: 'light', size: [190, 190] });
  const item = assetItem({ name: 'item' });
  const btnAdd = touchable(
    { name: 'add', size: [ITEM_SIZE, ITEM_SIZE] },
    image('ui/common/img3/fx_di_04', { name: 'place' }),
    image(`${COMMON}/plus`, { name: 'plus', scale: 1.4 }),
  );
  const btnChange = touchable(
    { name: 'change', at: [48, -48] },
    image(`${SCREENS}/round_next`, { scale: 0.46 }),
  );
  const whole = node({ name: `prize${i + 1}`, at: [x * PITCH, y * PITCH], size: [ITEM_SIZE, ITEM_SIZE] }, [
    ground,
    item,
    btnAdd,
    btnChange,
  ]);
  const state = whole.with(
    'StateView',
    states(
      { of: ground, shown: [false, true, false] },
      { of: item, shown: [false, true, true] },
      { of: btnAdd, shown: [true, false, false] },
      { of: btnChange, shown: [false, true, false] },
    ),
  );
  return whole.with('UIOrientRewardItem', { state, item, btnAdd, btnChange });
}

const slotRoot = node(
  { name: 'prizes', at: [0, 150] },
  Array.from({ length: 9 }, (_, i) => prizeSlot(i)),
);
const btnOne = button('blue', { name: 'one', width: 258, size: 'large', at: [-176, 0] });
const btnTen = button('yellow', { name: 'ten', width: 328, size: 'large', at: [146, 0] });
const oneCost = ticketCost([-176, 86]);
const tenCost = ticketCost([146, 86]);
const countLb = label({ name: 'count', style: 'light', at: [0, -74] });
const actions = atBottom(
  node({ name: 'actions', size: [720, 96] }, [btnOne, btnTen, oneCost, tenCost, countLb]),
  DRAWS_BOTTOM,
);
const btnRate = button('blue', { name: 'rate', text: '概率', size: 'small', width: 120, at: [274, 430] });

const root = node({ size: [720, 1280] }, [
  words('点加号选奖励，不选就随机给一种', [-40, 430]),
  slotRoot,
  btnRate,
  actions,
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
purse(root, { proId: 1, subId: 20 });
export default root.with('OrientMainUI', {
  slotRoot,
  countLb,
  btnOne,
  btnTen,
  oneLb: labelOf(btnOne),
  tenLb: labelOf(btnTen),
  oneCost,
  tenCost,
  btnRate,
});
