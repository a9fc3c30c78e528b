import type { SceneNode } from '../../../../src/engine';
import { atBottom, image, label, redDot, screen, SCREENS, sides, states, touchable } from '../../../kit';
import { type Handle, node } from '../../../prefab';

/* The main menu, and the place for the screen selected in it. */

const WIDTH = 144;

const groupEnv = node({ name: 'screens', size: [720, 1280] });
groupEnv.with('Widget', { isAlignTop: true, isAlignBottom: true });

const place = (at: number, name: string, text: string, icon: string): Handle<SceneNode> => {
  const picture = `ui/maincity/img/menu_${icon}`;
  const rest = node({ name: 'rest' }, [
    image(picture, { at: [0, 13], size: [66, 66] }),
    label({ text, style: 'pageTab', at: [0, -41] }),
  ]);
  const chosen = node({ name: 'chosen', hidden: true }, [
    image(`${SCREENS}/menu_place`, { at: [0, 11] }),
    image(picture, { at: [0, 24], size: [78, 78] }),
    label({ text, style: 'menuOn', at: [0, -37] }),
  ]);
  const dot = redDot({ at: [40, 42] });
  dot.with('RedNodeComp', { redName: `menu${name}` });
  const button = touchable(
    { name: `btn${name}`, at: [(at - 2) * WIDTH, 0], size: [WIDTH, 120] },
    rest,
    chosen,
    dot,
  );
  button.with('StateView', states({ of: rest, shown: [true, false] }, { of: chosen, shown: [false, true] }));
  return button.node;
};

const btnMainCity = place(0, 'MainCity', '主城', 'city');
const btnHero = place(1, 'Hero', '英雄', 'hero');
const btnMLine = place(2, 'MLine', '征战', 'mline');
const btnArmy = place(3, 'Army', '公会', 'army');
const btnOutCity = place(4, 'OutCity', '城外', 'outcity');

const lines = [-1.5, -0.5, 0.5, 1.5].map((x) => image(`${SCREENS}/menu_line`, { at: [x * WIDTH, -8] }));
const menu = image(`${SCREENS}/menu`, { name: 'menu' }).add(
  ...lines,
  btnMainCity,
  btnHero,
  btnMLine,
  btnArmy,
  btnOutCity,
);

export default screen(sides(), groupEnv, atBottom(menu)).with('MainUI', {
  groupEnv,
  btnMainCity,
  btnHero,
  btnMLine,
  btnArmy,
  btnOutCity,
});
