import { type Mover, movers } from '../clips/movers';
import { stepAt } from '../clips/Playhead';
import { Renderable } from '../drawing/Renderable';
import { Emitter } from '../scene/Emitter';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { FigureDrawing } from './FigureDrawing';
import { PoseCache } from './PoseCache';
import { Quads } from './Quads';
import type { SkeletonAnimation } from './SkeletonAnimation';
import type { Bone, SkeletonData } from './SkeletonData';
import type { Skin } from './Skin';
import { Slot } from './Slot';
import { type SkeletonEvents, Track } from './Track';
import type { TrackEntry } from './TrackEntry';

declare global {
  interface Components {
    Skeleton: Skeleton;
  }
}

/** Whose poses a figure keeps and uses again. */
export enum CacheMode {
  /** Works out each pose anew. */
  NONE,
  /** Its own. */
  PRIVATE,
  /** Those of all figures of the same data. */
  SHARED,
}

const NOTHING = new Quads(0);

/**
 * Shows a figure and its animations. A new animation takes over at once, without a mix; what it does not move is at
 * rest. Time goes on while the node is hidden: events come as ever, only the poses are left out. An animation that goes
 * round and is not listened to rests then.
 */
@component('Skeleton', { copies: ['cacheMode', 'timeScale'] })
export class Skeleton extends Renderable implements Mover {
  /** May come late and be changed; animations begin anew with it. */
  @watched data: SkeletonData | null = null;
  /** Set it before the first animation. */
  cacheMode = CacheMode.NONE;
  timeScale = 1;
  paused = false;

  readonly events = new Emitter<SkeletonEvents>();

  private tracks: Track[] = [];
  private slots: Slot[] = [];
  private wornSkin: Skin | null = null;
  private ownCache = new PoseCache();
  private drawing: FigureDrawing | null = null;
  /** Whether the drawing still holds. */
  private drawn = false;

  /** At once, instead of all that the track shows and has waiting. Null, and no change, without such an animation. */
  setAnimation(track: number, name: string, loop: boolean): TrackEntry | null {
    const animation = this.animation(name);
    if (animation === undefined) return null;
    const entry = this.track(track).set(animation, loop);
    this.changed();
    return entry;
  }

  /**
   * Waits for its turn on the track. A delay above 0 counts from the start of the animation before; else that one
   * first comes to the end of its round, earlier by the delay. On an empty track it begins in the next frame.
   */
  addAnimation(track: number, name: string, loop: boolean, delay = 0): TrackEntry | null {
    const animation = this.animation(name);
    return animation ? this.track(track).add(animation, loop, delay) : null;
  }

  clearTracks(): void {
    for (const track of this.tracks) track?.clear();
    this.changed();
  }

  /** The name of the animation on a track; one that has ended stays there until another comes. */
  animationOn(track = 0): string | null {
    return this.tracks[track]?.entry?.name ?? null;
  }

  get skin(): string {
    return this.wornSkin?.name ?? 'default';
  }

  /** False, and no change, when the data has no such skin. What was taken off a slot stays off. */
  setSkin(name: string): boolean {
    const skin = this.data?.skins.get(name);
    if (skin === undefined) return false;
    this.wornSkin = skin;
    for (const slot of this.slots) slot.dress(skin);
    this.changed();
    return true;
  }

  slot(name: string): Slot | null {
    return this.slots.find((slot) => slot.name === name) ?? null;
  }

  bone(name: string): Bone | null {
    return this.data?.bones.get(name) ?? null;
  }

  /** The poses that it keeps, to be cleared when nobody needs them; null without a cache. */
  get cache(): PoseCache | null {
    if (this.cacheMode === CacheMode.SHARED) return this.data?.poses ?? null;
    return this.cacheMode === CacheMode.PRIVATE ? this.ownCache : null;
  }

  /** For whoever draws, after a change of the node's look: its pictures, in the same rows each time. */
  get quads(): Quads {
    if (this.drawing === null || this.wornSkin === null) return NOTHING;
    if (!this.drawn) this.drawing.draw(this.tracks, this.slots, this.wornSkin, this.color, this.cache);
    this.drawn = true;
    return this.drawing.quads;
  }

  override changed(field?: string): void {
    super.changed(field);
    this.drawn = false;
    this.drawing?.refresh();
    if (field === 'data') this.begin();
  }

  /** The layer's own. */
  get mayRest(): boolean {
    const { events } = this;
    return !events.has('complete') && !events.has('event') && this.tracks.every((track) => track.goesRound);
  }

  /** The layer's own. */
  move(dt: number): void {
    if (!this.valid) this.end();
    else if (!this.paused) this.go(stepAt(this.timeScale, dt));
  }

  private go(dt: number): void {
    let moves = false;
    for (const track of this.tracks) if (track?.go(dt)) moves = true;
    if (!moves) return;
    super.changed(); // only the time: most of the drawing can stay
    this.drawn = false;
  }

  private end(): void {
    movers.delete(this);
    this.clearTracks();
  }

  private animation(name: string): SkeletonAnimation | undefined {
    return this.valid ? this.data?.animations.get(name) : undefined;
  }

  private track(index: number): Track {
    return (this.tracks[index] ??= new Track(index, this.events));
  }

  private begin(): void {
    const { data } = this;
    const before = this.tracks;
    this.tracks = [];
    this.ownCache.clear();
    const changed = (): void => this.changed();
    this.slots = (data?.slots ?? []).map(
      ({ name, attachment = null }) => new Slot(name, attachment, changed),
    );
    this.drawing = data && new FigureDrawing(data);
    this.setSkin('default');
    if (data === null) movers.delete(this);
    else movers.add(this);
    for (const track of before) track?.clear();
  }
}
