import { button, field, image, label, screen } from '../../../kit';
import { night } from '../../../kit/colours';
import { node } from '../../../prefab';

/* A tool for developers that builds boards: the board in the lower part, its controls above. */

type Place = readonly [x: number, y: number];
const press = (text: string, at: Place, tone: 'blue' | 'green' | 'danger' | 'yellow' = 'blue', width = 128) =>
  button(tone, { text, at, width, size: 'small', scale: 0.78 });
const words = (text: string, at: Place) => label({ text, style: 'light', fontSize: 21, align: 'left', at });

const SMALL = 0.72;
const small = (name: string, at: Place, width: number, placeholder = '') => {
  const one = field({ name, width, placeholder, at });
  one.node.set({ scale: SMALL });
  return one;
};

const btnGenShaPan = press('生成', [-60, 0], 'yellow');
const btnReset = press('检查', [48, 0]);
const btnEditor = press('切换', [156, 0]);
const btnRandom = press('种子', [264, 0]);
const sizes = node({ name: 'Node' }, [
  small('xEditBox', [-306, 0], 124, '宽'),
  small('yEditBox', [-206, 0], 124, '高'),
]);
const first = node({ name: 'Node', at: [0, 560] }, [sizes, btnGenShaPan, btnReset, btnEditor, btnRandom]);

const [laberRandom1, laberRandom2, laberRandom3, laberRandom4, laberRandom5] = [0, 1, 2, 3, 4].map((i) =>
  small(`seed${i + 1}`, [-290 + i * 116, 498], 154),
) as [Seed, Seed, Seed, Seed, Seed];
type Seed = ReturnType<typeof small>;
const laberStep = small('steps', [296, 498], 116, '步数');

const family = (i: number) => {
  const x = -236 + i * 236;
  return {
    id: small(`heroId${i + 1}`, [x - 60, 434], 120, '英雄'),
    picture: node({ name: `heroSp${i + 1}`, at: [x + 14, 434], size: [64, 64] }).with('Sprite'),
    quality: small(`EditBox${i + 1}`, [x - 60, 0], 120, '品质'),
    head: node({ name: `Sprite${i + 1}`, at: [x + 14, 0], size: [48, 48] }).with('Sprite'),
    add: press('放置', [x + 78, 0], 'green', 110),
  };
};
const [one, two, three] = [family(0), family(1), family(2)];
const second = node(
  { name: 'Node2', at: [0, 374] },
  [one, two, three].flatMap(({ quality, head, add }) => [quality, head, add]),
);

const btnDelHero = press('删英雄', [-286, 316], 'danger', 140);
const btnDelGrid = press('删格子', [-170, 316], 'danger', 140);
const btnAddGrid = press('加格子', [-54, 316], 'green', 140);
const labelGridId = words('', [12, 330]);
const laberEditor = words('', [12, 302]);

const ground = image('resources/common/img3/cm_di_white', {
  name: 'ground',
  size: [4000, 2400],
  tint: night.ground,
});
export default screen(ground, node({ name: 'sxNode', size: [720, 1280] }), first, second).with(
  'Simulator/DemoUISimulator',
  {
    btnGenShaPan,
    btnDelHero,
    btnDelGrid,
    btnAddGrid,
    btnAddHero1: one.add,
    btnAddHero2: two.add,
    btnAddHero3: three.add,
    btnReset,
    btnEditor,
    btnRandom,
    labelGridId,
    laberEditor,
    laberRandom1,
    laberRandom2,
    laberRandom3,
    laberRandom4,
    laberRandom5,
    heroId1: one.id,
    heroId2: two.id,
    heroId3: three.id,
    laberStep,
    heroSp1: one.picture,
    heroSp2: two.picture,
    heroSp3: three.picture,
  },
);
