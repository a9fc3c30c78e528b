import type { Uniform } from '../src/engine';
import type { Picture } from './art';

/*
 * The types of simple sources: `export default { ... } satisfies SoundsSource`. Paths are written as in prefabs.
 */

/** `any.sound.ts`: the sounds of its folder by name, each with the name of its score in `assets/sound`. */
export type SoundsSource = Readonly<Record<string, string>>;

/** `name.fnt.ts` */
export interface FontSource {
  /** Names of fonts as in style sheets, separated by commas; later fonts replace missing letters of earlier ones. */
  readonly family: string;
  readonly weight?: number;
}

/** `name.mtl.ts` */
export interface MaterialSource {
  /** The path of the material's effect. */
  readonly effect: string;
  readonly values?: Readonly<Record<string, Uniform>>;
}

/** `any.skel.ts` exports several skeletons by name. */
export interface SkeletonSource {
  /** Bones, slots, skins and animations in their common JSON form. */
  readonly skeleton: object;
  /** The path of the JSON source with the animations, if several skeletons share them. */
  readonly animations?: string;
  /**
   * The pictures of the slots, by the paths of their attachments below the source's folder. Skeletons may use the
   * same pictures. All pictures of a folder share pages.
   */
  readonly parts: Readonly<Record<string, Picture>>;
}

/*
 * A `name.effect.ts` exports the text of a fragment shader, a `name.txt.ts` any text, a `name.json.ts` any JSON value.
 */
