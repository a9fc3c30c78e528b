import type { Uniform } from '../src/engine';
import type { Picture } from './art';

/*
 * The plain kinds of sources: `export default { ... } satisfies SoundSource`. Paths are written as in prefabs.
 */

/** `any.sound.ts`: the sounds of its folder by name, and which score of `assets/sound` each plays. */
export type SoundsSource = Readonly<Record<string, string>>;

/** `name.fnt.ts` */
export interface FontSource {
  /** As style sheets name it; several, separated by commas, stand in for each other. */
  readonly family: string;
  readonly weight?: number;
}

/** `name.mtl.ts` */
export interface MaterialSource {
  /** The path of its effect. */
  readonly effect: string;
  readonly values?: Readonly<Record<string, Uniform>>;
}

/** `any.skel.ts` exports several of them, by name. */
export interface SkeletonSource {
  /** Bones, slots, skins and animations in their common JSON form. */
  readonly skeleton: object;
  /** The JSON source of its animations, where several skeletons share them. */
  readonly animations?: string;
  /**
   * What the slots show, by the paths of its attachments: they lie below the source's folder. Skeletons may name the
   * same ones. Those of one folder share pages.
   */
  readonly parts: Readonly<Record<string, Picture>>;
}

/*
 * A `name.effect.ts` exports the text of a fragment shader, a `name.txt.ts` any text, a `name.json.ts` any JSON value.
 */
