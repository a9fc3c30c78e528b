import { button, COMMON, image, label, redDot, states } from '../../../../kit';
import { node } from '../../../../prefab';
import { tick } from '../../task/taskRow';
import { slotLine } from './slotLine';

/* A gift whose items the player chooses. */

const SIZE = [688, 176] as const;
const AT = [246, -22] as const;

const ground = image(`${COMMON}/row`, { name: 'bg', size: SIZE });
const descLb = label({ name: 'descLb', style: 'heading', align: 'left', at: [-320, 56] });
const look = (tone: string) => `${COMMON}/btn_${tone}_small`;
const btnPrice = button('blue', { name: 'btnPrice', text: '免费', width: 160, size: 'small', at: AT });
const dot = redDot({ at: [74, 30] });
dot.with('RedNodeComp');
btnPrice.add(dot);
const reset = button('blue', {
  name: 'reset_btn',
  text: '重选',
  width: 110,
  size: 'small',
  at: [104, -22],
  scale: 0.8,
});
const taken = tick({ at: AT });
const points = node({ name: 'vip_exp_p', at: [220, 56] }, [
  image('ui/common/img3/cm_vip_01', { name: 'icon', size: [32, 32] }),
  label({ name: 'num', style: 'sum', fontSize: 22, align: 'left', at: [22, 0] }),
]);

const row = node({ size: SIZE }, [
  ground,
  descLb,
  slotLine('content', [-320, -22]),
  btnPrice,
  reset,
  taken,
  points,
]);
row.with('StateView', states({ of: btnPrice, shown: [true, false] }, { of: taken, shown: [false, true] }));
row.with('StateView', states({ of: btnPrice.get('Sprite'), image: [look('green'), look('blue')] }));
export default row;
