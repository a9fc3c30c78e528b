import { atBottom, atTop, avatar, chip, COMMON, image, label, menu, power, SCREENS } from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';

/** The pictures of this folder. */
export const ART = 'ui/cmdline/img';

/** Places the middle of a piece. x and y count from the upper left corner of a screen of 720 x 1280. */
export function put(x: number, y: number, piece: AnyHandle): AnyHandle {
  piece.source.fields.at = [x - 360, 640 - y];
  return piece;
}

/** The bar at the upper edge with the player's head, power and currencies. */
export function playerBar(): AnyHandle {
  const place = (x: number, y: number, piece: AnyHandle) => {
    piece.source.fields.at = [x - 360, 75 - y];
    return piece;
  };
  const bar = node({ size: [720, 150] }, [
    image(`${SCREENS}/shade`),
    place(212, 79, power({ text: '128.6万' })),
    place(128, 33, label({ text: '云海旅人', style: 'name', align: 'left' })),
    place(66, 66, avatar({ head: 'ui/icon/hero_head/1', level: 'Lv.58', scale: 1.035 })),
    place(433, 40, chip({ width: 174, text: '98.6万' })),
    place(622, 40, chip({ width: 176, text: '2680', icon: `${COMMON}/diamond` })),
  ]);
  return atTop(bar);
}

const PLACES = [
  { icon: `${ART}/home`, text: '主城' },
  { icon: `${ART}/heroes`, text: '英雄' },
  { icon: `${ART}/campaign`, text: '征战' },
  { icon: `${ART}/bag`, text: '背包' },
  { icon: `${ART}/guild`, text: '公会' },
];

/** The menu with one of its places selected. */
export const mainMenu = (selected: number) => atBottom(menu(PLACES, selected));
