import type { SceneNode } from '../scene/SceneNode';
import type { AnimationClip } from './AnimationClip';
import type { ClipData } from './ClipData';
import { bindTracks, type FieldTrack } from './FieldTrack';
import { Playhead, stepAt } from './Playhead';

/** How a player plays one of its clips. Speed and wrap stay until they are set anew. */
export class ClipState {
  speed = 1;
  /** As in the clip; counts from the next start on. */
  wrap: ClipData['wrap'];
  /** From its start to its end, pauses included. */
  playing = false;

  /** The layer's own. */
  head: Playhead;
  private tracks: FieldTrack[] = [];

  constructor(readonly clip: AnimationClip) {
    this.wrap = clip.data.wrap;
    this.head = this.newHead();
  }

  /** Seconds from the start of the clip. */
  get time(): number {
    const { length } = this.clip.data;
    const { place } = this.head;
    return place > length ? 2 * length - place : place;
  }

  /** The layer's own: takes up its first look on the node. */
  begin(node: SceneNode): void {
    this.playing = true;
    this.head = this.newHead();
    this.tracks = bindTracks(node, this.clip.data.tracks);
    this.write();
  }

  /** The layer's own. */
  go(dt: number): void {
    this.head.time += stepAt(this.speed, dt) * (this.clip.data.speed ?? 1);
    this.write();
  }

  private write(): void {
    const { time } = this;
    for (const track of this.tracks) track.write(time);
  }

  private newHead(): Playhead {
    const { length, events = [] } = this.clip.data;
    // Forth and back is one round.
    const round = this.wrap === 'swing' ? 2 * length : length;
    return new Playhead(
      round,
      events.map(([seconds]) => seconds),
      this.wrap !== undefined,
    );
  }
}
