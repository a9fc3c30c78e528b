import type { AnyHandle } from '../../prefab';
import { COMMON, image, type ImageOptions, SCREENS } from './image';
import { label } from './text';
import { touchable } from './touch';

interface AvatarOptions extends Pick<ImageOptions, 'at' | 'name' | 'scale'> {
  /** Drawn into the window, which is 82 wide. */
  head?: AnyHandle;
  level?: string;
}

/** A player's head in its golden ring, 112 wide. */
export function avatar({ head, level, ...place }: AvatarOptions = {}) {
  const ring = image(`${SCREENS}/avatar`, { ...place, size: [112, 112] });
  if (head) ring.add(head);
  ring.add(image(`${SCREENS}/avatar_ring`));
  if (level) {
    const number = label({ name: 'num', text: level, style: 'number', fontSize: 24 });
    ring.add(image(`${SCREENS}/level`, { at: [0, -42] }).add(number));
  }
  return ring;
}

interface ChipOptions extends Pick<ImageOptions, 'at' | 'name'> {
  width?: number;
  /** The path of a picture. */
  icon?: string;
  text?: string;
  /** With a plus that leads to more of it. */
  plus?: boolean;
}

/** How much the player has of a currency: icon, number and plus. All of it is one touch zone. */
export function chip({
  width = 176,
  icon = `${COMMON}/coin`,
  text = '0',
  plus = true,
  ...place
}: ChipOptions = {}) {
  const edge = width / 2;
  const number = label({
    name: 'num',
    text,
    style: 'amount',
    align: 'right',
    at: [edge - (plus ? 42 : 16), 0],
  });
  return touchable(
    { ...place, size: [width, 44] },
    image(`${SCREENS}/chip`, { at: [8, 0], size: [width - 16, 44] }),
    image(icon, { name: 'icon', at: [22 - edge, 0], size: [48, 48] }),
    number,
    ...(plus ? [image(`${COMMON}/plus`, { at: [edge - 19, 0] })] : []),
  );
}

/** The player's power on its wine-red ground, 46 high. */
export function power({ width = 208, text = '0', ...place }: Omit<ChipOptions, 'icon' | 'plus'> = {}) {
  const left = -width / 2;
  return image(`${SCREENS}/power`, { ...place, size: [width, 46] }).add(
    image(`${SCREENS}/swords`, { at: [left + 32, 0], size: [32, 32] }),
    label({ name: 'num', text, style: 'power', align: 'left', at: [left + 54, 0] }),
  );
}
