import { COMMON, image, label } from '../../../kit';
import { type ButtonTone, buttonTones } from '../../../kit/colours';
import type { ImageOptions } from '../../../kit/pieces/image';

interface FaceOptions extends Pick<ImageOptions, 'at' | 'name'> {
  text: string | number;
  width: number;
}

/** A picture that looks like a small button but is not one: the node below it receives the touch. */
export function buttonFace(tone: ButtonTone, { text, width, ...place }: FaceOptions) {
  const { label: colour, rim } = buttonTones[tone];
  const style = { size: 27, colour, font: 'number', twin: [rim, 2] } as const;
  return image(`${COMMON}/btn_${tone}_small`, { ...place, size: [width, 72] }).add(
    label({ name: 'Label', text, style, at: [0, 4], size: [width - 30, 38] }),
  );
}
