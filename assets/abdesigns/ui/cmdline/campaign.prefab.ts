import {
  bar,
  button,
  entry,
  image,
  item,
  label,
  notice,
  pill,
  plaque,
  redDot,
  screen,
  SCREENS,
} from '../../../kit';
import { ART, mainMenu, playerBar, put } from './screenParts';

/* The sample map of the third chapter, with five passes won. */

type Pass = readonly [x: number, y: number, scale: number];
const WON: readonly Pass[] = [
  [392, 730, 0.95],
  [210, 774, 1],
  [160, 882, 1.06],
  [302, 970, 1.1],
  [404, 1064, 1.14],
];
const LOCKED: readonly Pass[] = [
  [256, 490, 0.84],
  [436, 542, 0.92],
];

const won = WON.map(([x, y, scale], i) =>
  put(x, y, image(`${SCREENS}/pass_won`, { scale }).add(pill(`3-${5 - i}`, { at: [0, -47] }))),
);
const locked = LOCKED.map(([x, y, scale], i) =>
  put(x, y, image(`${SCREENS}/pass_locked`, { scale }).add(pill(`3-${8 - i}`, { at: [0, -45] }))),
);

export default screen(
  image('ui/bigBG/chapter_3'),
  put(372, 330, image(`${SCREENS}/pass_last`)),
  put(372, 411, pill('3-9', { scale: 0.86 })),
  ...locked,
  put(550, 650, image(`${SCREENS}/pass_light`)),
  put(550, 650, image(`${SCREENS}/pass_next`)),
  put(550, 736, button('yellow', { text: '3-6 挑战', size: 'small', width: 164 })),
  ...won,
  playerBar(),
  put(360, 163, plaque('第三章 落霞谷', { width: 300 })),
  put(50, 250, entry(`${ART}/abyss`, '深渊').add(redDot({ at: [30, 26] }))),
  put(144, 250, entry(`${ART}/egg`, '砸蛋').add(redDot({ at: [30, 26], text: '2' }))),
  put(576, 250, entry(`${ART}/map`, '派遣').add(redDot({ at: [30, 26] }))),
  put(670, 250, entry(`${ART}/gift`, '首充')),
  put(104, 1022, image(`${SCREENS}/chest`)),
  put(176, 968, redDot()),
  put(104, 1120, bar('experience', { width: 180, progress: 0.68, text: '08:12:45' })),
  put(582, 1096, notice([260, 88])),
  put(512, 1094, item({ quality: 5, icon: image('ui/icon/hero_head/14'), scale: 0.86 })),
  put(574, 1078, label({ text: '再过 4 关获得', style: 'light', fontSize: 21, align: 'left' })),
  put(637, 1111, bar('health', { width: 126, size: 'small', progress: 0.55, text: '5/9' })),
  mainMenu(2),
);
