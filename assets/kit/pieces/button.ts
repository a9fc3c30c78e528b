import type { Button, Label } from '../../../src/engine';
import type { HelpDescId } from '../../../src/base/HelpIdDefine';
import { type AnyHandle, color, frame, type Handle } from '../../prefab';
import { type ButtonTone, buttonTones } from '../colours';
import { buttonHeights, type ButtonSize, lipOf, PRESS_DEPTH } from '../measures';
import { COMMON, image, type ImageOptions, SCREENS } from './image';
import { label } from './text';
import { PRESS_SCALE, touchable } from './touch';

type Place = Pick<ImageOptions, 'at' | 'name' | 'scale' | 'hidden'>;

interface ButtonOptions extends Place {
  /** A text, or the id of one in the text tables. */
  text?: string | number;
  width?: number;
  size?: ButtonSize;
  /** The path of a picture, shown 44 high before the text. */
  icon?: string;
}

/**
 * A button. Its colour tells its purpose: yellow for the next action, blue for another choice, green for a gain,
 * danger for a loss, disabled for what is locked (a tap tells why).
 * Its text is the child "Label": `labelOf(button)`. While the button is not interactable, it is grey.
 */
export function button(
  tone: ButtonTone,
  { text = '', width = 200, size = 'medium', icon, ...place }: ButtonOptions = {},
): Handle<Button> {
  const height = buttonHeights[size];
  const { label: colour, rim } = buttonTones[tone];
  const picture = `${COMMON}/btn_${tone}_${size}`;
  const face = image(picture, { ...place, size: [width, height] });
  const middle = lipOf(height) / 2;
  const style = { size: Math.round(height * 0.38), colour, font: 'number', twin: [rim, 2] } as const;
  if (icon) face.add(image(icon, { name: 'icon', at: [44 - width / 2, middle], size: [44, 44] }));
  const room = [width - (icon ? 84 : 40), height / 2] as const;
  const words = label({ name: 'Label', text, style, at: [icon ? 22 : 0, middle], size: room });
  face.add(words);
  return face.with('Button', {
    label: words,
    disabledColor: color(buttonTones.disabled.label),
    pressScale: PRESS_SCALE,
    pressDepth: PRESS_DEPTH,
    ...(tone !== 'disabled' && {
      pressed: frame(`${picture}_down`),
      disabled: frame(`${COMMON}/btn_disabled_${size}`),
    }),
  });
}

/** Returns the label of a button, a tab or another piece with a text, for a field of your component. */
export const labelOf = (piece: AnyHandle): Handle<Label> => piece.child('Label').get('Label');

/** A button that closes its window. */
export const closeButton = (place: Place = {}) =>
  touchable({ name: 'close', ...place }, image(`${COMMON}/close`));

/** A button with a question mark. The screen explains itself when it is tapped. */
export const questionButton = (place: Place = {}): Handle<Button> =>
  touchable({ name: 'help', ...place }, image(`${SCREENS}/round_help`, { scale: 0.8 }));

/** A button that opens a help text, such as 3140001. On a window it stands in the title bar, on the left. */
export function helpButton(help: HelpDescId, place: Place = {}): Handle<Button> {
  const button = questionButton(place);
  button.with('HelpComonent', { sysId: help });
  return button;
}

/** A round button on a picture. Its icon is the picture `round_` + `sign` of the screens' common pictures. */
export const roundButton = (
  sign: 'back' | 'speed',
  { text = '', ...place }: Place & { text?: string } = {},
): Handle<Button> =>
  touchable(
    place,
    image(`${SCREENS}/round_${sign}`),
    label({ name: 'Label', text, style: 'round', at: [0, -16] }),
  );

/** The round button of an activity, 72 wide, with the activity's name below. */
export const entry = (icon: string, text: string, place: Place = {}): Handle<Button> =>
  touchable(
    place,
    image(`${SCREENS}/entry`),
    image(icon, { name: 'icon', at: [0, 2], size: [56, 56] }),
    label({ name: 'Label', text, style: 'entry', at: [0, -42] }),
  );
