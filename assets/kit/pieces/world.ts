import type { Sprite } from '../../../src/engine';
import type { Handle } from '../../prefab';
import { COMMON, image, type ImageOptions, SCREENS } from './image';
import { lock } from './marks';
import { label } from './text';

type Place = Pick<ImageOptions, 'at' | 'name' | 'scale'>;

/** The sign at the foot of a building. When closed, the sign keeps its colour and gets a lock. */
export function sign(
  text: string,
  { closed = false, ...place }: Place & { closed?: boolean } = {},
): Handle<Sprite> {
  const width = text.length * 25 + 34;
  const plate = image(`${COMMON}/sign`, { ...place, size: [width, 38] });
  plate.add(label({ name: 'Label', text, style: 'sign' }));
  return closed ? plate.add(lock({ name: 'lock', at: [width / 2, 8], size: [36, 36] })) : plate;
}

/** The number of a campaign's pass on its small ground; the next pass to fight is yellow. */
export const pill = (text: string, { next = false, ...place }: Place & { next?: boolean } = {}) =>
  image(`${SCREENS}/${next ? 'pill_next' : 'pill'}`, { ...place, size: [text.length * 14 + 28, 30] }).add(
    label({ name: 'Label', text, style: next ? 'pillNext' : 'pill' }),
  );

/** A dark plate with a golden wire, for notices on pictures. */
export const notice = (size: readonly [width: number, height: number], place: Place = {}) =>
  image(`${COMMON}/notice`, { ...place, size });
