import { AnimationClip } from '../clips/AnimationClip';
import type { ClipData } from '../clips/ClipData';
import type { Asset } from '../assets/Asset';
import { AudioClip } from '../assets/AudioClip';
import { sounds } from '../audio/sounds';
import { Font } from '../assets/Font';
import { JsonAsset } from '../assets/JsonAsset';
import { Material, type Uniform } from '../assets/Material';
import { type FindAsset, Prefab } from '../assets/Prefab';
import type { Mark, PrefabData } from '../assets/PrefabData';
import { ShaderEffect } from '../assets/ShaderEffect';
import { TextAsset } from '../assets/TextAsset';
import { Color } from '../math/Color';
import { Vec2 } from '../math/Vec2';

/** Makes an asset from its built data, after everything that the data refers to was loaded. */
export type Maker = (data: never, find: FindAsset) => Asset;

/** Seconds from which a clip counts as a tune. */
const LONG = 4;

/** The makers by the registered name of the class. A new kind of asset needs a maker here. */
export const makers = new Map<string, Maker>();

makers.set('Prefab', (data: PrefabData, find) => new Prefab(data, find));
makers.set('JsonAsset', (data: unknown) => new JsonAsset(data));
makers.set('TextAsset', (data: string) => new TextAsset(data));
makers.set('Font', ({ family, weight }: Font) => new Font(family, weight));
makers.set('ShaderEffect', (source: string) => new ShaderEffect(source));
makers.set('AnimationClip', (data, find) => new AnimationClip(revive(data, find) as ClipData));
makers.set('AudioClip', ([plays, seconds]: [string, number]) => {
  const clip = new AudioClip(plays, seconds);
  // A tune takes long to make. Short sounds must be there when their moment comes.
  if (seconds < LONG) sounds.prepare(clip);
  return clip;
});
makers.set('Material', (data, find) => {
  const { effect, values } = revive(data, find) as {
    effect: ShaderEffect | null;
    values: Record<string, Uniform>;
  };
  if (effect === null) throw new Error('a material lacks its effect');
  const material = new Material(effect);
  for (const [name, value] of Object.entries(values)) material.set(name, value);
  return material;
});

/** Copies built data and replaces each mark by the colour, point or asset that it stands for. */
export function revive(data: unknown, find: FindAsset): unknown {
  if (typeof data !== 'object' || data === null) return data;
  if (Array.isArray(data)) return data.map((item) => revive(item, find));
  if (!('$' in data)) return Object.fromEntries(Object.entries(data).map(([k, v]) => [k, revive(v, find)]));
  const { $ } = data as Mark;
  if ($[0] === 'Color') return new Color($[1], $[2], $[3], $[4]);
  if ($[0] === 'Vec2') return new Vec2($[1], $[2]);
  return find($[0] as keyof Assets, $[1] as string);
}
