import { assetItem, COMMON, image, label, SCREENS, states } from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* Cards and rows for the finds and the partners in the maze. */

const CARD = [200, 316] as const;
const ROW = [608, ROW_HEIGHT] as const;
const PRESS = { pressScale: PRESS_SCALE };

const ground = (size: readonly [number, number]) => image(`${COMMON}/row`, { name: 'ground', size });
const find = (at: readonly [number, number]) => [
  image('ui/maze/img/skillbg2', { name: 'img_BG', at, size: [104, 104] }),
  image('ui/icon/mazeEquip/maze_equip_1', { name: 'img_icon', at, size: [72, 72] }),
];

/** The card of a find, one of three to choose from. The chosen card is lit. */
export function findCard(name: string, x: number) {
  const card = node({ name: 'card', size: CARD }, [
    ground(CARD),
    ...find([0, 78]),
    label({ name: 'label_name', style: 'heading', fontSize: 26, at: [0, -2] }),
    label({ name: 'label_info', style: 'caption', wrap: 168, at: [0, -30] }),
  ]);
  const light = image(`${COMMON}/row_on`, { name: 'img_sel', size: CARD, hidden: true });
  const whole = node({ name, at: [x, 0], size: CARD }, [light, card]);
  whole.with('Button', PRESS);
  whole.with('StateView', states({ of: card.child('ground'), shown: [true, false] }));
  return whole;
}

export const findRow = () =>
  node({ size: ROW }, [
    node({ name: 'card', size: ROW }, [
      ground(ROW),
      ...find([-238, 0]),
      label({ name: 'label_name', style: 'heading', align: 'left', at: [-162, 26] }),
      label({ name: 'label_info', style: 'body', align: 'left', at: [-162, -18] }),
    ]),
  ]);

const might = (at: readonly [number, number]) =>
  image(`${SCREENS}/power`, { name: 'cm_di_01', at, size: [176, 46] }).add(
    image(`${SCREENS}/swords`, { at: [-60, 0], size: [32, 32] }),
    label({ name: 'powerLb', style: 'power', fontSize: 26, at: [18, 0], size: [110, 34] }),
  );
const bg = (size: readonly [number, number], at: readonly [number, number]) =>
  image(`${COMMON}/row`, { name: 'bg', size }).add(assetItem({ name: 'assetItem', at }));

/** The card of a partner, one of three to choose from. The chosen card has a tick. */
export function partnerCard(name: string, x: number) {
  const size = [CARD[0], 260] as const;
  const whole = node({ name, at: [x, 0], size }, [bg(size, [0, 36]), might([0, -86])]);
  whole.with('Button', PRESS);
  return whole;
}

export const partnerRow = () => node({ size: ROW }, [bg(ROW, [-238, 0]), might([-50, 0])]);
