import { box, disc, fade, glow, outline, picture } from '../../art';
import { ink, mix } from '../colours';
import { faint, goldWire, paperGround, shadow } from './fills';
import { icon } from './glyph';
import { rays } from './signs';

/*
 * Rows and tabs of the gift offers: each kind of gift has its own colours.
 */

type GiftTones = readonly [light: string, middle: string, dark: string];

export const GIFT_ROW = [680, 220] as const;

/** A card of paper whose left end has the colour of its gift. */
export function giftRow([light, middle, dark]: GiftTones) {
  const [width, height] = GIFT_ROW;
  return picture(
    GIFT_ROW,
    box(2, 8, width - 4, height - 6, 28, ink, shadow(0.4, 5)) +
      box(0, 0, width, height, 28, ink) +
      box(3.5, 3.5, width - 7, height - 7, 24.5, goldWire) +
      box(8, 8, width - 16, height - 16, 20, dark) +
      box(10, 10, width - 20, height - 20, 18, fade(light, middle)) +
      box(124, 10, width - 134, height - 20, 18, paperGround),
    { air: 8 },
  );
}

/** The ground behind a gift's name. */
export const giftTitle = ([, middle, dark]: GiftTones) =>
  picture(
    [380, 46],
    box(0, 0, 380, 46, 16, ink) +
      box(2.5, 2.5, 375, 41, 13.5, goldWire) +
      box(5.5, 5.5, 369, 35, 10.5, fade(middle, dark)),
  );

/** Light behind the picture of a gift. */
export const giftLight = ([light, middle]: GiftTones) =>
  picture(
    [132, 132],
    disc(66, 66, 62, glow({}, [0, light, 1], [0.6, middle, 0.5], [1, middle, 0])) +
      rays(66, 66, 62, 10, '#fff', 0.28),
  );

/** The large icon at the start of a gift's row. */
export const giftSign = (glyphName: string) =>
  picture([104, 104], icon(52, 50, 92, glyphName, 'gold', { rim: 34 }), { air: 6 });

/** A tab for a kind of gift, with its icon. Tabs overlap by 25. */
export const giftTab = (glyphName: string, [light, middle, dark]: GiftTones) =>
  picture(
    [204, 88],
    box(14, 4, 176, 84, 22, ink, faint(0.4)) +
      box(14, 0, 176, 84, 22, ink) +
      box(17, 3, 170, 78, 19, mix(light, middle, 0.5)) +
      box(20, 6, 164, 72, 16, fade(middle, dark)) +
      icon(52, 42, 50, glyphName, 'gold'),
  );

/** Light around the selected tab. */
export const giftTabLight = () =>
  picture([204, 88], box(16, 2, 172, 80, 20, 'none', outline('#FFF0A6', 6)), { air: 4 });
