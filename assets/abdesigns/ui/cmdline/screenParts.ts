import { avatar, chip, COMMON, image, label, menu, power, SCREENS } from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';

/** The pictures of this folder. */
export const ART = 'ui/cmdline/img';

/** Puts the middle of a piece at a place that counts from the upper left corner of a screen of 720 x 1280. */
export function put(x: number, y: number, piece: AnyHandle): AnyHandle {
  piece.source.fields.at = [x - 360, 640 - y];
  return piece;
}

/** The player, his power and his currencies, at the upper edge. */
export const playerBar = () =>
  node({}, [
    put(360, 75, image(`${SCREENS}/shade`)),
    put(212, 79, power({ text: '128.6万' })),
    put(128, 33, label({ text: '云海旅人', style: 'name', align: 'left' })),
    put(
      66,
      66,
      avatar({
        head: image('ui/icon/hero_head/1', { at: [0, 8], size: [78, 78] }),
        level: '58',
        scale: 1.035,
      }),
    ),
    put(433, 40, chip({ width: 174, text: '98.6万' })),
    put(622, 40, chip({ width: 176, text: '2680', icon: `${COMMON}/diamond` })),
  ]);

/** The menu with one of its places selected. */
export const mainMenu = (selected: number) =>
  put(
    360,
    1220,
    menu(
      [
        { icon: `${ART}/home`, text: '主城' },
        { icon: `${ART}/heroes`, text: '英雄' },
        { icon: `${ART}/campaign`, text: '征战' },
        { icon: `${ART}/bag`, text: '背包' },
        { icon: `${ART}/guild`, text: '公会' },
      ],
      selected,
    ),
  );
