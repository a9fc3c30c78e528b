import { Asset } from '../assets/Asset';
import { asset } from '../scene/registry';
import type { Parts } from './Attachment';
import { PoseCache } from './PoseCache';
import { RestPose } from './RestPose';
import { SkeletonAnimation } from './SkeletonAnimation';
import type { SkeletonJson, SlotJson } from './SkeletonJson';
import { Skin } from './Skin';

declare global {
  interface Assets {
    SkeletonData: SkeletonData;
  }
}

/** A bone at rest, in the space of its parent. */
export interface Bone {
  readonly name: string;
  readonly parent: Bone | null;
  readonly x: number;
  readonly y: number;
  readonly scaleX: number;
  readonly scaleY: number;
}

/** A figure that can move: its bones, the pictures on them, and its animations. */
@asset('SkeletonData')
export class SkeletonData extends Asset {
  readonly animations: ReadonlyMap<string, SkeletonAnimation>;
  readonly skins: ReadonlyMap<string, Skin>;
  /** The bones by name; when a name occurs twice, the first one. */
  readonly bones: ReadonlyMap<string, Bone>;

  /** This and the fields below are only for the engine. */
  readonly slots: readonly SlotJson[];
  /** The index of each slot's bone. */
  readonly slotBones: Int16Array;
  readonly rest: RestPose;
  /** The poses shared by figures with `CacheMode.SHARED`. */
  readonly poses = new PoseCache();

  /** `parts` holds the pictures by name; missing ones are not drawn. */
  constructor(json: SkeletonJson, parts: Parts) {
    super();
    this.slots = json.slots;
    this.rest = new RestPose(json.bones, json.slots);
    this.slotBones = Int16Array.from(json.slots, ({ bone }) => this.rest.boneIndex(bone));
    this.bones = bonesOf(json);
    this.skins = skinsOf(json, parts);
    this.animations = new Map(
      Object.entries(json.animations).map(([name, one]) => [
        name,
        new SkeletonAnimation(name, one, this.rest),
      ]),
    );
  }
}

function bonesOf({ bones }: SkeletonJson): Map<string, Bone> {
  const made = new Map<string, Bone>();
  for (const { name, parent = '', x = 0, y = 0, scaleX = 1, scaleY = 1 } of bones) {
    if (!made.has(name)) made.set(name, { name, parent: made.get(parent) ?? null, x, y, scaleX, scaleY });
  }
  return made;
}

function skinsOf({ skins }: SkeletonJson, parts: Parts): Map<string, Skin> {
  const first = skins.find(({ name }) => name === 'default') ?? { name: 'default', attachments: {} };
  const base = new Skin(first, parts, null);
  const others = skins.filter((skin) => skin !== first).map((skin) => new Skin(skin, parts, base));
  return new Map([base, ...others].map((skin) => [skin.name, skin]));
}
