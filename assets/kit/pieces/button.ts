import type { Sprite } from '../../../src/engine';
import type { Handle } from '../../prefab';
import { type ButtonTone, buttonTones } from '../colours';
import { buttonHeights, type ButtonSize, lipOf } from '../measures';
import { COMMON, image, type ImageOptions, SCREENS } from './image';
import { label } from './text';

type Place = Pick<ImageOptions, 'at' | 'name' | 'scale' | 'hidden'>;

interface ButtonOptions extends Place {
  text?: string;
  width?: number;
  size?: ButtonSize;
  /** Before the text: the path of a picture, which is shown 44 high. */
  icon?: string;
}

/**
 * A button in its colour: yellow for the next action, blue for a choice beside it, green for a gain, danger for a loss.
 * Its text is the child "Label".
 */
export function button(
  tone: ButtonTone,
  { text = '', width = 200, size = 'medium', icon, ...place }: ButtonOptions = {},
): Handle<Sprite> {
  const height = buttonHeights[size];
  const { label: colour, rim } = buttonTones[tone];
  const face = image(`${COMMON}/btn_${tone}_${size}`, { ...place, size: [width, height] });
  const middle = lipOf(height) / 2;
  const style = { size: Math.round(height * 0.38), colour, font: 'number', twin: [rim, 2] } as const;
  if (icon) face.add(image(icon, { name: 'icon', at: [44 - width / 2, middle], size: [44, 44] }));
  return face.add(label({ name: 'Label', text, style, at: [icon ? 22 : 0, middle] }));
}

/** Closes a window. */
export const closeButton = (place: Place = {}) => image(`${COMMON}/close`, { name: 'close', ...place });

/** A round button on a picture: its sign is `round_` and that name in the screens' common pictures. */
export function roundButton(
  sign: 'back' | 'speed',
  { text, ...place }: Place & { text?: string } = {},
): Handle<Sprite> {
  const face = image(`${SCREENS}/round_${sign}`, place);
  return text ? face.add(label({ name: 'Label', text, style: 'round', at: [0, -16] })) : face;
}

/** The round entry of an activity, with its name below it: 72 wide. */
export const entry = (icon: string, text: string, place: Place = {}) =>
  image(`${SCREENS}/entry`, place).add(
    image(icon, { name: 'icon', at: [0, 2], size: [56, 56] }),
    label({ name: 'Label', text, style: 'entry', at: [0, -42] }),
  );
