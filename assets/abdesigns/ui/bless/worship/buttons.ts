import { atBottom, COMMON, image, label, SCREENS, slot, states } from '../../../../kit';
import { buttonTones } from '../../../../kit/colours';
import { buttonHeights } from '../../../../kit/measures';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';

/** Distance of the draws' buttons from the lower edge of their page. The rewards cover this place. */
export const DRAWS_BOTTOM = 180;

function face(tone: 'blue' | 'yellow', width: number, x: number, name: string) {
  const title = label({
    name: 'Label',
    style: { size: 36, colour: buttonTones[tone].label, font: 'number' },
    at: [0, 5],
    size: [width - 40, 48],
  });
  const ground = image(`${COMMON}/btn_${tone}_large`, {
    name,
    at: [x, 0],
    size: [width, buttonHeights.large],
  });
  ground.add(title);
  return { ground, title, btn: ground.with('Button', { pressScale: PRESS_SCALE }) };
}

function price(x: number) {
  const icon = slot({ name: 'img', at: [-30, 0], size: [44, 44] });
  const sum = label({ name: 'num', style: 'amount', align: 'left' });
  return {
    icon,
    sum,
    whole: image(`${SCREENS}/chip`, { name: 'cost', at: [x, 82], size: [124, 42] }).add(icon, sum),
  };
}

/**
 * The buttons for one and for ten draws with their prices: the fields of `UIWorshipButtons`, and the node with the
 * buttons.
 */
export function worshipButtons(tenText: string, bottom: number) {
  const [one, ten] = [face('blue', 258, -176, 'one'), face('yellow', 328, 146, 'ten')];
  const [first, second] = [price(-176), price(146)];
  const time = label({ name: 'time', style: 'entry', fontSize: 22, at: [-176, 122] });
  ten.title.set({ text: tenText });
  const actions = atBottom(
    node({ name: 'actions', size: [720, 96] }, [one.ground, ten.ground, first.whole, second.whole, time]),
    bottom,
  );
  const state = actions.with(
    'StateView',
    states(
      { of: first.whole, shown: [false, true] },
      { of: one.ground, image: [`${COMMON}/btn_green_large`, `${COMMON}/btn_blue_large`] },
      { of: one.title, colour: [buttonTones.green.label, buttonTones.blue.label] },
    ),
  );
  const fields = {
    btn1: one.btn,
    btn2: ten.btn,
    resIcon1: first.icon,
    resIcon2: second.icon,
    resNum1: first.sum,
    resNum2: second.sum,
    btnText1: one.title,
    time,
    state,
  };
  return { actions, fields, one, ten };
}
