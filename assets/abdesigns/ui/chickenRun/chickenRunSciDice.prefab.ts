import { dialog, image, label, popup, touchable } from '../../../kit';
import { call } from '../../../prefab';

/* The player chooses the number that the die will show. */

const SIDES = [1, 2, 3, 4, 5, 6];
const GAP = 164;
const dice = SIDES.map((side, i) =>
  touchable(
    { name: `side${side}`, at: [((i % 3) - 1) * GAP, i < 3 ? 74 : -86], size: [140, 140] },
    image(`ui/chickenRun/img/dice/xjkp_b_dice_num_${side}`),
  ),
);
const window = dialog({ title: '走几步？', size: [560, 420], close: true }, [
  ...dice,
  label({ text: '点一下，小鸡就走几步', style: 'caption', at: [0, -172] }),
]);
const view = popup(window).with('ChickenRunSciDiceView');
dice.forEach((die, i) => die.set({ clickEvents: [call(view, 'onClickPoint', `${SIDES[i]}`)] }));
export default view;
