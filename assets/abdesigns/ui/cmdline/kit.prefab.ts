import {
  avatar,
  badge,
  bar,
  button,
  card,
  checkBox,
  chip,
  closeButton,
  COMMON,
  cost,
  dialog,
  helpButton,
  image,
  item,
  label,
  lock,
  pageTab,
  panel,
  redDot,
  roundButton,
  row,
  slider,
  slot,
  tabs,
  tip,
} from '../../../kit';
import { qualityColours } from '../../../kit/colours';
import { type AnyHandle, frame, material, node } from '../../../prefab';

/*
 * All pieces of the kit on one page, 1440 x 1280. Places count from its upper left corner.
 */

const ART = 'ui/cmdline/img';

/** Places the middle of a piece. */
function put(x: number, y: number, piece: AnyHandle): AnyHandle {
  piece.source.fields.at = [x - 720, 640 - y];
  return piece;
}
const caption = (x: number, y: number, text: string) =>
  put(x, y, label({ text, colour: '#CFF3EA', fontSize: 20, align: 'left' }));

const window = panel({ title: 7104007, size: [672, 574] }, [
  tabs(['全部', '装备', '灵石', '碎片'], { at: [0, 151] }),
  row({
    at: [0, 39],
    item: item({ quality: 5, icon: `${ART}/potion`, count: '12' }),
    heading: label({
      text: '高级经验药剂',
      style: 'heading',
      colour: qualityColours(5).name[0],
      align: 'left',
    }),
    line: '英雄获得 5000 经验',
    action: button('yellow', { text: '使用', width: 140 }),
  }),
  row({
    at: [0, -99],
    selected: true,
    item: item({ quality: 4, icon: `${ART}/rune`, count: '3' }),
    heading: label({ text: '紫晶灵石', style: 'heading', colour: qualityColours(4).name[0], align: 'left' }),
    line: bar('experience', { width: 286, progress: 0.62, text: '62/100' }),
    action: button('blue', { text: '查看', width: 140 }),
  }),
  checkBox('跳过动画', { selected: true, at: [-226, -213] }),
  checkBox('自动使用', { at: [-50, -213] }),
  slider({ progress: 0.6, at: [174, -213] }),
]);

const TONES = [
  ['yellow', '挑战'],
  ['green', '领取'],
  ['blue', '布阵'],
  ['danger', '退出'],
] as const;
type Tone = (typeof TONES)[number][0];

const normal = (tone: Tone, text: string) => button(tone, { text, width: 212 });
const disabled = (tone: Tone, text: string) => normal(tone, text).set({ interactable: false });
function pressed(tone: Tone, text: string) {
  const [face, down] = [normal(tone, text), frame(`${COMMON}/btn_${tone}_medium_down`)];
  face.set({ normal: down }).get('Sprite').set({ frame: down });
  face.child('Label').set({ at: [0, -1.5] });
  return face;
}
const buttons = TONES.flatMap(([tone, text], i) =>
  [normal, pressed, disabled].map((look, state) => put(854 + state * 224, 86 + i * 102, look(tone, text))),
);

const ITEMS = [
  ['dagger', '1', 0],
  ['boot', '6', 1],
  ['potion', '31', 0],
  ['key', '5', 2],
  ['wand', '2', 3],
  ['dome', '1', 4],
  ['crown', '3', 5],
  ['gem', '9', 5],
  ['heart', '120', 0],
] as const;
const items = ITEMS.map(([icon, count, stars], i) =>
  put(
    806 + (i % 5) * 139,
    562 + Math.floor(i / 5) * 142,
    item({ quality: i + 1, icon: `${ART}/${icon}`, count, stars }),
  ),
);

const portrait = (family: number) => ({ portrait: image(`ui/icon/hero_body/${family}`) });

/** the same head as a grey, a coloured and a brightened picture */
const head = 'ui/icon/hero_head/1';
const room = { size: [60, 60] } as const;
const [grey, coloured, bright] = [slot({ ...room, picture: head }), image(head, room), image(head, room)];
grey.with('GreyComponent');
coloured.set({ material: material('resources/shader/colour') }).with('HSVComp', { _hue: 0.5 });
bright.set({ material: material('resources/shader/blend') }).with('BlendComp', { _blend: 2 });
const looks = [slot({ ...room, picture: head }), grey, coloured, bright];

const question = dialog({ title: '提示', size: [420, 340] }, [
  label({ text: '确定重置该英雄吗?', fontSize: 26, at: [0, 88] }),
  label({ text: '返还全部升级材料', style: 'caption', at: [0, 44] }),
  cost({ text: '50', at: [-34, -8] }),
  button('blue', { text: '取消', width: 176, at: [-96, -94] }),
  button('yellow', { text: '确定', width: 176, at: [96, -94] }),
]);

export default node({ size: [1440, 1280] }, [
  image(`${ART}/page`),
  put(360, 311, window),
  caption(748, 20, 'normal'),
  caption(972, 20, 'pressed'),
  caption(1196, 20, 'disabled'),
  ...buttons,
  caption(748, 474, 'item frame 116 x 116 in nine qualities; locked'),
  ...items,
  put(1362, 704, item({ locked: true })),

  caption(24, 630, 'page tabs 156 x 100'),
  put(102, 718, pageTab(`${ART}/level`, '升级')),
  put(274, 718, pageTab(`${ART}/star`, '升星', { selected: true })),
  put(446, 718, pageTab(`${ART}/armour`, '装备')),
  put(618, 718, pageTab(`${ART}/stone`, '灵石')),

  caption(24, 806, 'small dialog 420 x 340'),
  put(234, 1024, question),
  caption(470, 806, 'tip'),
  put(582, 872, tip('金币不足', { width: 244 })),
  caption(470, 932, 'exp, health, enemy, power'),
  put(583, 974, bar('experience', { width: 224, progress: 0.7, text: '7/10' })),
  put(583, 1024, bar('health', { width: 224, progress: 0.86, text: '8600' })),
  put(583, 1074, bar('enemy', { width: 224, progress: 0.4, text: '3200' })),
  put(583, 1124, bar('power', { width: 224, progress: 0.55, text: '55%' })),
  caption(24, 1239, 'peoples: human, alien, orc, god, devil'),
  ...[2, 3, 1, 4, 5].map((people, i) => put(410 + i * 60, 1239, badge(people, { size: [44, 44] }))),

  caption(748, 799, 'avatar 112'),
  put(808, 878, avatar({ head: 'ui/icon/hero_head/1', level: 'Lv.58' })),
  caption(898, 799, 'currency chips'),
  put(998, 846, chip({ width: 200, text: '98.6万' })),
  put(998, 908, chip({ width: 200, text: '2680', icon: `${COMMON}/diamond` })),
  caption(1132, 799, 'red dot, lock'),
  put(1152, 846, redDot()),
  put(1196, 846, redDot({ text: '3' })),
  put(1245, 844, lock()),
  put(1155, 906, image(`${COMMON}/check_on`)),
  put(1215, 906, image(`${COMMON}/check_off`)),
  caption(1278, 799, 'round buttons'),
  put(1308, 854, closeButton()),
  put(1387, 854, roundButton('speed', { text: 'x2' })),
  put(1387, 934, helpButton(3140001)),

  caption(748, 967, 'hero card 162 x 206'),
  put(
    829,
    1094,
    card({ ...portrait(14), quality: 6, people: 4, level: 'Lv.60', stars: 5 }).add(redDot({ at: [73, 95] })),
  ),
  put(1007, 1094, card({ ...portrait(5), quality: 4, people: 3, level: 'Lv.45', stars: 3, flag: '驻守' })),
  caption(748, 1239, 'slot, grey, colours, light'),
  ...looks.map((look, i) => put(1040 + i * 72, 1239, look)),
  caption(1114, 967, 'colours'),
  put(1301, 1096, image(`${ART}/palette`)),
]);
