import type { SceneNode } from '../../../../src/engine';
import { image } from '../../../kit';
import { clip, type Handle, node } from '../../../prefab';

const PLACES: readonly (readonly [x: number, y: number])[] = [
  [-26, 22],
  [28, 4],
  [-12, -28],
];

/** The head of a hero that breathes among sparks. It covers the still picture in a player's ring. */
export function movingHead(
  face: string,
  sparks: 'gold' | 'sky' | 'rose' | 'violet' | 'leaf',
): Handle<SceneNode> {
  const head = image(`ui/icon/hero_head/${face}`, { name: 'head', size: [78, 78] });
  const lights = PLACES.map((at, i) =>
    image(`animcell/role_head_effect/${sparks}`, { name: `spark${i}`, at, opacity: 0 }),
  );
  const whole = node({ size: [78, 78] }, [head, ...lights]);
  whole.with('ClipPlayer', { clips: [clip('animcell/role_head_effect/alive')] });
  return whole;
}
