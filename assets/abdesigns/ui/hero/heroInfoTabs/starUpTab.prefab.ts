import { button, COMMON, helpButton, image, label, plaque, redDot, states } from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { CARD_SIZE } from '../../../../kit/measures';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';
import { heroCard, line } from '../growth';

/* The next star of a hero. Places count from the middle of the sheet's upper edge. */

const WIDTH = 336;
const [LEFT, RIGHT] = [-176, 176];

const gain = (name: string, icon: string, at: readonly [number, number]) => {
  const value = { style: 'sum', fontSize: 24, align: 'right' } as const;
  const now = label({ name: 'now', ...value, at: [46, 0] });
  const then = label({ name: 'then', ...value, colour: textColours.enough, at: [152, 0] });
  const ground = image(`${COMMON}/field`, { at, size: [WIDTH, 52] }).add(
    image(icon, { name: 'icon', at: [26 - WIDTH / 2, 0], size: [36, 36] }),
    label({ name: 'name', text: name, align: 'left', fontSize: 24, at: [52 - WIDTH / 2, 0] }),
    now,
    then,
  );
  return { now, then, ground };
};
const prop = (key: number) => `ui/common/img3/cm_prop${key}`;
const attack = gain('攻击', prop(2), [LEFT, -68]);
const defence = gain('防御', prop(5), [RIGHT, -68]);
const life = gain('生命', prop(3), [LEFT, -128]);
const power = gain('战力', prop(101), [RIGHT, -128]);
const nextLvTopLb = label({ style: 'sum', colour: textColours.enough, fontSize: 26 });
const lvTop = line(null, { name: 'lvTop', at: [-170, -366], height: 40, gap: 8 });
lvTop.add(label({ text: 200022, style: 'body' }), nextLvTopLb);

const dots = node({ name: 'reds', at: [72, 92] }, [
  redDot({ name: 'red1' }).with('RedNodeComp'),
  redDot({ name: 'red2' }).with('RedNodeComp'),
]);
const pit = image('ui/tysys/embattleitem/place', { name: 'pit', size: CARD_SIZE }).add(
  heroCard({ name: 'assetItem' }),
  image(`${COMMON}/plus`, { name: 'cm_btn_jia', scale: 1.6 }),
  dots,
);
pit.with('Button', { pressScale: PRESS_SCALE });
const costLayout = line(pit, { name: 'pits', at: [0, -236], height: CARD_SIZE[1], gap: 30 }).set({
  scale: 0.7,
});

const starUpBtn = button('yellow', {
  name: 'starUp',
  text: 200019,
  size: 'large',
  width: 300,
  at: [110, -366],
});
const top = label({ name: 'top', text: 200029, style: 'heading', at: [0, -200], hidden: true });

const rising = node({ name: 'rising', size: [720, 0] }, [
  attack.ground,
  defence.ground,
  life.ground,
  power.ground,
  costLayout,
  lvTop,
  starUpBtn,
  helpButton(3140011, { at: [308, -366] }),
]);
const root = node({ size: [720, 0] }, [plaque('升星', { width: 200 }), rising, top]);
const state = root.with(
  'StateView',
  states({ of: rising, shown: [true, false] }, { of: top, shown: [false, true] }),
);

export default root.with('HeroInfoStarUpTabView', {
  state,
  curAtkLb: attack.now,
  curDefLb: defence.now,
  curHpLb: life.now,
  nextAtkLb: attack.then,
  nextDefLb: defence.then,
  nextHpLb: life.then,
  nextPowerLb: power.then,
  nextLvTopLb,
  nextLvTopNodes: [lvTop.node],
  costLayout,
  starUpBtn,
});
