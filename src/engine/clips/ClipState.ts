import type { SceneNode } from '../scene/SceneNode';
import type { AnimationClip } from './AnimationClip';
import type { ClipData } from './ClipData';
import { bindTracks, type FieldTrack } from './FieldTrack';
import { Playhead, stepAt } from './Playhead';

/** The state of one clip on its player. `speed` and `wrap` stay until they are set again. */
export class ClipState {
  speed = 1;
  /** Initially as in the clip. A change applies from the next start on. */
  wrap: ClipData['wrap'];
  /** True from the start of the clip to its end, pauses included. */
  playing = false;

  /** Only for the engine. */
  head: Playhead;
  private tracks: FieldTrack[] = [];

  constructor(readonly clip: AnimationClip) {
    this.wrap = clip.data.wrap;
    this.head = this.newHead();
  }

  /** The position in the clip, in seconds. */
  get time(): number {
    const { length } = this.clip.data;
    const { place } = this.head;
    return place > length ? 2 * length - place : place;
  }

  /** Only for the engine: starts the clip and sets its first values on the node. */
  begin(node: SceneNode): void {
    this.playing = true;
    this.head = this.newHead();
    this.tracks = bindTracks(node, this.clip.data.tracks);
    this.write();
  }

  /** Only for the engine. */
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
    // One round of "swing" is forwards and backwards.
    const round = this.wrap === 'swing' ? 2 * length : length;
    return new Playhead(
      round,
      events.map(([seconds]) => seconds),
      this.wrap !== undefined,
    );
  }
}
