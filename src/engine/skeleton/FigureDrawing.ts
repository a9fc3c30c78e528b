import type { Color } from '../math/Color';
import type { Attachment } from './Attachment';
import { Pose } from './Pose';
import type { PoseCache } from './PoseCache';
import { Quads } from './Quads';
import { type SkeletonAnimation, shownAt } from './SkeletonAnimation';
import type { SkeletonData } from './SkeletonData';
import type { Skin } from './Skin';
import type { Slot } from './Slot';
import type { Track } from './Track';

/** Puts the pictures of a figure where its animations want them. */
export class FigureDrawing {
  readonly quads: Quads;
  readonly #pose: Pose;
  /** The one animation that the pose shows. */
  #posed: SkeletonAnimation | null = null;
  readonly #shown: (Attachment | null)[] = [];

  constructor(private readonly data: SkeletonData) {
    this.quads = new Quads(data.slots.length);
    this.#pose = new Pose(data.rest);
  }

  draw(
    tracks: readonly Track[],
    slots: readonly Slot[],
    skin: Skin,
    tint: Color,
    cache: PoseCache | null,
  ): void {
    const { quads, data } = this;
    const shown = this.#shown;
    const pose = this.#choosePose(tracks, cache);
    this.#chooseAttachments(tracks, slots, skin);
    quads.count = 0;
    for (let i = 0; i < shown.length; i++) {
      const attachment = shown[i]!;
      if (attachment !== null) quads.add(attachment, pose, 6 * data.slotBones[i]!, data.rest.ofSlot(i), tint);
    }
  }

  #choosePose(tracks: readonly Track[], cache: PoseCache | null): Pose {
    const animation = tracks[0]?.entry?.animation;
    const isAlone = animation !== undefined && tracks.length === 1;
    // Several tracks rarely meet in the same way again.
    if (cache !== null && isAlone) return cache.pose(this.data.rest, animation, tracks[0]!.place);
    const pose = this.#pose;
    // An animation writes the same numbers each time.
    if (!isAlone || animation !== this.#posed) pose.reset();
    this.#posed = isAlone ? animation : null;
    for (const track of tracks) track?.entry?.animation.write(track.place, pose.numbers);
    pose.place();
    return pose;
  }

  /** What an animation shows in a slot counts more than what is there otherwise. */
  #chooseAttachments(tracks: readonly Track[], slots: readonly Slot[], skin: Skin): void {
    const shown = this.#shown;
    for (let i = 0; i < slots.length; i++) shown[i] = slots[i]!.attachment;
    for (const track of tracks) {
      for (const show of track?.entry?.animation.shows ?? []) {
        const name = shownAt(show, track.place);
        if (name !== undefined) shown[show.slot] = skin.find(slots[show.slot]!.name, name);
      }
    }
  }
}
