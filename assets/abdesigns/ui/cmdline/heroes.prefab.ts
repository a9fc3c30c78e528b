import { button, card, chip, COMMON, image, label, redDot, screen, SCREENS, tab } from '../../../kit';
import { mainMenu, put } from './screenParts';

/* The list of a player's heroes. */

type Hero = readonly [
  quality: number,
  people: number,
  family: number,
  level: number,
  stars: number,
  flag?: string,
];
const TEAM: readonly Hero[] = [
  [6, 4, 16, 60, 5],
  [5, 2, 4, 58, 4],
  [5, 5, 20, 55, 4],
  [4, 3, 8, 52, 3],
];
const OTHERS: readonly Hero[] = [
  [5, 1, 12, 50, 4, '驻守'],
  [5, 3, 5, 48, 3],
  [4, 4, 13, 46, 3, '驻守'],
  [4, 5, 17, 45, 3],
  [4, 2, 3, 41, 2],
  [4, 1, 9, 40, 2],
  [3, 3, 6, 36, 2],
  [3, 5, 18, 30, 1],
  [3, 2, 1, 28, 1],
  [3, 4, 14, 22, 1],
  [3, 1, 10, 15, 0],
  [3, 3, 7, 10, 0],
  [3, 5, 19, 1, 0],
  [3, 2, 2, 1, 0],
  [3, 1, 11, 1, 0],
  [3, 4, 15, 1, 0],
];
const cards = (heroes: readonly Hero[], top: number) =>
  heroes.map(([quality, people, family, level, stars, flag], i) =>
    put(
      99 + (i % 4) * 174,
      top + 103 + Math.floor(i / 4) * 218,
      card({
        quality,
        people,
        level: `Lv.${level}`,
        stars,
        flag,
        portrait: image(`ui/icon/hero_body/${family}`),
      }),
    ),
  );

const PEOPLES = [
  [2, '人'],
  [3, '异'],
  [1, '兽'],
  [4, '神'],
  [5, '魔'],
] as const;

export default screen(
  image('resources/bg/cm_bg_kt'),
  put(360, 335, image(`${SCREENS}/shelf`)),
  put(20, 44, label({ text: '上阵英雄', style: 'page', align: 'left' })),
  put(487, 52, chip({ width: 146, text: '128万', icon: `${SCREENS}/swords`, plus: false })),
  put(642, 54, button('yellow', { text: '布阵', width: 136 })),
  ...cards(TEAM, 112),
  put(360, 823, image(`${COMMON}/paper`, { size: [720, 914] })),
  put(58, 430, tab('全部', { width: 84, height: 84, selected: true })),
  ...PEOPLES.map(([people, name], i) =>
    put(
      146 + i * 88,
      430,
      tab(name, { width: 84, height: 84, icon: `ui/icon/hero_country/icon_zhenying_${people}` }),
    ),
  ),
  put(702, 406, label({ text: '英雄数量', style: 'caption', align: 'right' })),
  put(658, 442, label({ text: '56/100', style: 'sum', align: 'right' })),
  put(682, 443, image(`${COMMON}/plus`)),
  ...cards(OTHERS, 506),
  put(346, 120, redDot()),
  mainMenu(1),
);
